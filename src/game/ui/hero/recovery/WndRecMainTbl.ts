import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import { IsCard, IsRune, IsTalent } from '#game/data/itemKinds';
import { type ItemParam, SlotAttr, tmpItemParam } from '#game/ui/common/ItemParam';
import { ItemTip } from '#game/ui/common/ItemTip';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { ZxTalentMgr } from '../talents/ZxTalentMgr';

const parts = { item: Component, item_num: Label };

/** An item, hero, rune or talent that the player gets back. */
export class WndRecMainTbl extends BaseItemRenderer<typeof parts, ItemBase> {
  OnDataChg(): void {
    const { ui } = this;
    const shown = slotOf(this.data);
    ui.item.visible = !!shown;
    ui.item_num.text = shown ? MainCommon.NumValFormate(this.data.itemNum) : '';
    if (shown) item.SetParam(ui.item, shown);
  }
}

/** Undefined if the rune or talent no longer exists. Runes and talents without a group are shown as plain items. */
function slotOf({ itemType, groupIndex: group }: ItemBase): ItemParam | undefined {
  if (group && IsRune(itemType)) {
    const rune = ZXRuneMgr.Ins.GetRuneInfo(group);
    return rune && tmpItemParam.get().SetRuneInfo(rune);
  }
  const param = tmpItemParam.get().SetItemType(itemType);
  if (group && IsTalent(itemType)) {
    const talent = ZxTalentMgr.Ins.GetUTInfo(group);
    return (
      talent &&
      param
        .SetLev(talent.u16Lev)
        .SetTalentQua(talent.u8Quality)
        .SetStarLev(talent.u8Star)
        .SetTip(ItemTip.talent)
        .SetAttr(SlotAttr.id, group)
    );
  }
  return group && IsCard(itemType) ? param.SetStarLev(group) : param;
}

registerView('WndRecMainTbl', WndRecMainTbl, parts, 'Recovery_Get_tblSkin');
