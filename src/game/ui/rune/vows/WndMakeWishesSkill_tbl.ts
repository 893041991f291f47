import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_item_type } from '#game/data/tables/s_item_type';
import { TeamLev } from '#game/flag/check';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { plainParam } from '../talents/talentViews';

const FROM_LEVEL = 10000088;
export const CHIPS_OWNED = 22000425;

const parts = { g_opLev: Group, item: Component, itemName: Label, imgSel: Image, opLev: Label, g_itemNum: Group, itemNum: Label };

/** A talent for which vows can be made, or a chip that can be plundered. */
export interface WantedLine {
  readonly itemType: number;
  readonly isCurrent: boolean;
  /** The team level that the player needs for it. */
  readonly level?: number;
  /** How many the player has. Undefined if that is not shown. */
  readonly owned?: number;
  onTap(): void;
}

export class WndMakeWishesSkill_tbl extends BaseItemRenderer<typeof parts, WantedLine> {
  override OnCreateTbl(): void {
    for (const control of [this.ui.item, this.ui.imgSel]) this.tap(control, () => this.data.onTap());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { itemType, isCurrent, level = 0, owned } = this.data;
    const isLocked = !TeamLev(level).bOpen;
    item.SetParam(ui.item, plainParam(itemType));
    ui.itemName.text = s_item_type.Ins.QueryName(itemType);
    ui.imgSel.visible = isCurrent;
    ui.opLev.visible = isLocked;
    ui.opLev.text = strFormat(FROM_LEVEL, level);
    MainCommon.setComponentGray(ui.g_opLev, isLocked);
    visible(ui.g_itemNum, owned !== undefined);
    ui.itemNum.text = strFormat(CHIPS_OWNED, owned ?? 0);
  }
}

registerView('WndMakeWishesSkill_tbl', WndMakeWishesSkill_tbl, parts, 'MakeWishes_Skill_tblSkin');
