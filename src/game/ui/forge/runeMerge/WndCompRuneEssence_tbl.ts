import { registerView } from '#core/ui/views';
import { getWnd } from '#game/ui/getWnd';
import { type RunePicker, RunePickTbl } from '#game/ui/rune/runeLists/RunePickTbl';

/** A red rune that can go into an essence. */
export class WndCompRuneEssence_tbl extends RunePickTbl {
  protected get picker(): RunePicker {
    return getWnd('WndCompRuneEssence');
  }
}

registerView('WndCompRuneEssence_tbl', WndCompRuneEssence_tbl, {}, 'Compound_RuneEssence_tblSkin');
