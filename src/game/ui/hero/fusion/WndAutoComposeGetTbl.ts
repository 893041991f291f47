/*
 * Draws one proposed star-up as three heroes, the resulting hero and a check box. The row receives
 * a group object from the confirming window, draws it in OnDataChg, and writes the tick back into
 * that same object, so the window needs no event to learn the choice.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { CardInfo } from '#game/model/CardInfo';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { CheckBox } from '#platform/ui/controls/CheckBox';

/** `c1` gains a star, for which the other two are given. */
export interface ItemCardTypeGroup {
  readonly c1: CardInfo;
  readonly c2: CardInfo;
  readonly c3: CardInfo;
  sel: boolean;
}

const parts = { item: Component, item1: Component, item2: Component, item3: Component, checkBox: CheckBox };

/** One of the automatic star-ups: three heroes, and the one that they become. */
export class WndAutoComposeGetTbl extends BaseItemRenderer<typeof parts, ItemCardTypeGroup> {
  override OnCreateTbl(): void {
    this.AddCtrlLsn(this.ui.checkBox, this.OnCheck, Events.CHANGE);
  }

  OnDataChg(): void {
    const { ui } = this;
    const { c1, c2, c3, sel } = this.data;
    // The star defaults to that of `c1` for all three heroes, so a group at star 3 shows three
    // heads at 3 and the result at 4.
    const head = ({ idCardType }: CardInfo, star = c1.u32Star) => tmpItemParam.get().SetItemType(idCardType).SetStarLev(star).SetTipNone();
    item.SetParam(ui.item, head(c1));
    item.SetParam(ui.item1, head(c2));
    item.SetParam(ui.item2, head(c3));
    // The result keeps the type and level of `c1`; only the star changes.
    item.SetParam(ui.item3, head(c1, c1.u32Star + 1).SetLev(c1.u8Lev));
    ui.checkBox.selected = sel;
  }

  private OnCheck(): void {
    // Storing the tick in the data also keeps it when the row is drawn again.
    this.data.sel = this.ui.checkBox.selected;
  }
}

registerView('WndAutoComposeGetTbl', WndAutoComposeGetTbl, parts, 'Auto_compose_Get_tblSkin');
