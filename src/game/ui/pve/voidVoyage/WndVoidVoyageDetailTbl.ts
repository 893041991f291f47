import { registerView } from '#core/ui/views';
import { getWnd } from '#game/ui/getWnd';
import { type HeroPicker, SailorRow, sailorParts } from '../voyage/heroPicker';

/** A hero who can go into the void. */
export class WndVoidVoyageDetailTbl extends SailorRow {
  protected get picker(): HeroPicker {
    return getWnd('WndVoidVoyageDetail');
  }
}

registerView('WndVoidVoyageDetailTbl', WndVoidVoyageDetailTbl, sailorParts, 'VoyageDetails_tblSkin');
