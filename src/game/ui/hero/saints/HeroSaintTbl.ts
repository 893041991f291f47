/*
 * Ties the saint card to the hero window: the choice is read from that window's saint panel and a
 * tap writes it back there, while the base class draws the card.
 */
import { registerView } from '#core/ui/views';
import { HeroSaintFlag } from '#game/flag/hero/HeroSaintFlag';
import { getWnd } from '#game/ui/getWnd';
import type { WndHeroMain } from '../main/WndHeroMain';
import { SaintCardTbl } from './SaintCardTbl';

/** A saint that the hero could wear. */
export class HeroSaintTbl extends SaintCardTbl {
  private get wnd(): WndHeroMain {
    return getWnd('WndHeroMain');
  }

  protected get isChosen(): boolean {
    return this.wnd.ui.saintPanel.CurSid === this.data.sk_id;
  }

  /**
   * The answer depends on the hero whose card is open, not on this row's saint, so all cards of
   * the window agree.
   */
  protected get hasDot(): boolean {
    return HeroSaintFlag.Ins.GetSetFlagById(this.wnd.mCard.idCard);
  }

  protected choose(): void {
    this.wnd.ui.saintPanel.SelSaintInfo(this.data.sk_id);
  }
}

registerView('HeroSaintTbl', HeroSaintTbl, {});
