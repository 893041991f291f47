/*
 * Draws a candidate of `WndChoiceEquip` in the `cardHead` slot through `showPiece`, so the slot
 * opens no tip while the player is choosing.
 */
import { registerView } from '#core/ui/views';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { ChoiceItemTbl } from '#game/ui/hero/choose/ChoiceItemTbl';
import { showPiece } from './pieces';

/** A piece that forging could consume. */
export class WndChoiceEquip_tbl extends ChoiceItemTbl<ZXItemInfo> {
  protected override draw(piece: ZXItemInfo): void {
    showPiece(this.ui.cardHead, piece);
  }
}

registerView('WndChoiceEquip_tbl', WndChoiceEquip_tbl, {}, 'ChoiceItem_tblSkin');
