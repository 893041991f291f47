/*
 * Draws heroes of a run in two places with the same parts and skin: as a fixed slot on the map,
 * and as a list row that can be chosen in the station's window. The selection lives in that
 * window, not in the row.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { getWnd } from '#game/ui/getWnd';
import { runCardParts, showRunCard } from '../mazeViews';
import type { RoguelikeCardInfo } from '../records';

const SKIN = 'Roguelike_Formation_tblSkin';
const station = () => getWnd('WndRoguelikeEvent');

/** A hero in the formation panel of the map. */
export class RunCard extends ComponentEx<typeof runCardParts> {
  Show(card: RoguelikeCardInfo | undefined): void {
    // An empty slot is hidden, and its old contents stay untouched until the next card.
    visible(this, !!card);
    if (card) showRunCard(this.ui, card);
  }
}

/** A hero who can be chosen for the help of a station. */
export class WndRoguelikeEvent_tbl extends BaseItemRenderer<typeof runCardParts, RoguelikeCardInfo> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    // The row takes the touch as a whole, so a tap on a picture inside it counts as a tap on the
    // row.
    this.touchChildren = false;
    this.tap(this, () => station().SetSel(this.data));
  }

  OnDataChg(): void {
    showRunCard(this.ui, this.data, station().CheckSel(this.data));
  }
}

registerView('RunCard', RunCard, runCardParts, SKIN);
registerView('WndRoguelikeEvent_tbl', WndRoguelikeEvent_tbl, runCardParts, SKIN);
