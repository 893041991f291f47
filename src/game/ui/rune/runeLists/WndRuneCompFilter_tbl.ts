/*
 * A row whose ticks and marks are decided by the WndRuneCompFilter window, which is looked up at
 * each use; drawing and taps are inherited from RunePickTbl.
 */
import { registerView } from '#core/ui/views';
import { getWnd } from '#game/ui/getWnd';
import { type RunePicker, RunePickTbl } from './RunePickTbl';

/** A rune of the picker. */
export class WndRuneCompFilter_tbl extends RunePickTbl {
  protected get picker(): RunePicker {
    return getWnd('WndRuneCompFilter');
  }
}

registerView('WndRuneCompFilter_tbl', WndRuneCompFilter_tbl, {}, 'Equip_CompoundFilter_tblSkin');
