import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { s_wicked_equip_suit_item } from '#game/data/tables/s_wicked_equip_suit';
import { showSuit, suitParts } from './wickedViews';

/** A suit with all its tiers. */
export class WndWickedEquipWordTbl_Suit extends BaseItemRenderer<typeof suitParts, s_wicked_equip_suit_item[]> {
  OnDataChg(): void {
    showSuit(this.ui, this.data);
  }
}

registerView('WndWickedEquipWordTbl_Suit', WndWickedEquipWordTbl_Suit, suitParts, 'Equip_Word_2tblSkin');
