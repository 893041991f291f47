import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_godking, type s_godking_item } from '#game/data/tables/s_godking';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { ChoiceRow } from '../choose/ChoiceItemTbl';

/** God kings of this unlock type open with the server's first task, whose id follows. */
const [SERVER_TASK, FIRST_TASK] = [6, 1];

const parts = { cardHead: Component, txt_name: Label, imgSel: Image, g_confirm: Group, desc0: Label };

/** A god king who can be chosen, by his card type. If he is locked, the row says what unlocks him. */
export class WndGodKingTempleChoice_tbl extends BaseItemRenderer<typeof parts, ChoiceRow<number>> {
  private get row(): s_godking_item | undefined {
    return s_godking.Ins.Query(getWnd('WndGodKingTempleChoice').GodType, this.data.item);
  }

  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.touchChildren = false;
    this.tap(this, () => this.OnTap());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { item: cardType, chooser } = this.data;
    const lock = this.row?.LockDesc ?? '';
    item.SetParam(ui.cardHead, tmpItemParam.get().SetItemType(cardType).SetTipNone());
    ui.txt_name.text = item.GetName(cardType);
    ui.desc0.text = lock;
    visible(ui.imgSel, chooser.IsSel(cardType));
    visible(ui.g_confirm, !!lock || chooser.IsSel(cardType));
  }

  private OnTap(): void {
    const { row } = this;
    const unmet = [1, 2].find((n) => !row?.CheckOpen(n));
    if (!unmet) this.data.chooser.OnSel(this.data.item);
    else if (row?.GetUnlockType(unmet) === SERVER_TASK) getWnd('WndMineSuppress').Open(FIRST_TASK);
  }
}

registerView('WndGodKingTempleChoice_tbl', WndGodKingTempleChoice_tbl, parts, 'GodKingTemple_Choice_tblSkin');
