import { registerView } from '#core/ui/views';
import { getWnd } from '#game/ui/getWnd';
import { type HeroPicker, SailorRow, sailorParts } from '../voyage/heroPicker';
import type { WndVoidVoyageDetail } from './WndVoidVoyageDetail';

/** A hero who can go into the void. */
export class WndVoidVoyageDetailTbl extends SailorRow {
  protected get picker(): HeroPicker {
    return getWnd<WndVoidVoyageDetail>('WndVoidVoyageDetail');
  }
}

registerView('WndVoidVoyageDetailTbl', WndVoidVoyageDetailTbl, sailorParts, 'VoyageDetails_tblSkin');
