import { registerView } from '#core/ui/views';
import { getWnd } from '#game/ui/getWnd';
import { type HeroPicker, SailorRow, sailorParts } from './heroPicker';

/** A hero who can go on a voyage. */
export class WndVoyageDetailTbl extends SailorRow {
  protected get picker(): HeroPicker {
    return getWnd('WndVoyageDetail');
  }
}

registerView('WndVoyageDetailTbl', WndVoyageDetailTbl, sailorParts, 'VoyageDetails_tblSkin');
