import { registerView } from '#core/ui/views';
import { getWnd } from '#game/ui/getWnd';
import { type HeroPicker, SailorRow, sailorParts } from './heroPicker';
import type { WndVoyageDetail } from './WndVoyageDetail';

/** A hero who can go on a voyage. */
export class WndVoyageDetailTbl extends SailorRow {
  protected get picker(): HeroPicker {
    return getWnd<WndVoyageDetail>('WndVoyageDetail');
  }
}

registerView('WndVoyageDetailTbl', WndVoyageDetailTbl, sailorParts, 'VoyageDetails_tblSkin');
