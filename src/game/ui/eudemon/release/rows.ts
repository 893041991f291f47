/*
 * Draws the rows of the two release windows: the items that come back, and the eudemons on offer.
 * The first kind only displays its item. The second reports a tap to the selling window and asks
 * that window whether its eudemon is chosen, so the mark is right only after a redraw that follows
 * the change.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { NumValFormate } from '#game/data/text/numberTexts';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { showHead } from '../store/display';
import type { EudemonInfo } from '../store/EudemonInfo';

const returnParts = { item: Component };

/** Something that comes back for a eudemon. */
export class WndRecGetEudemonsTbl extends BaseItemRenderer<typeof returnParts, ItemBase> {
  OnDataChg(): void {
    item.SetBase(this.ui.item, this.data);
  }
}
registerView('WndRecGetEudemonsTbl', WndRecGetEudemonsTbl, returnParts, 'EudemonsRecovery_tblSkin');

const offerParts = { head: Component, eName: Label, score: Label, gSel: Group };

/** A eudemon that could be released. A tap chooses it, or takes it back. */
export class WndEudemonsSell_tbl extends BaseItemRenderer<typeof offerParts, EudemonInfo> {
  override OnCreateTbl(): void {
    // With touches on the children switched off, the row itself is the target wherever the tap
    // lands, and it counts as one control.
    this.touchChildren = false;
    this.tap(this, () => getWnd('WndEudemonsSell').OnSel(this.data));
  }

  OnDataChg(): void {
    const { ui, data: eudemon } = this;
    showHead(ui.head, eudemon);
    ui.eName.text = eudemon.GetName();
    ui.score.text = NumValFormate(eudemon.GetScore());
    visible(ui.gSel, getWnd('WndEudemonsSell').IsSel(eudemon));
  }
}
registerView('WndEudemonsSell_tbl', WndEudemonsSell_tbl, offerParts, 'EudemonsSell_tblSkin');
