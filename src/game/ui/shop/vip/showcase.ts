import { getWnd } from '#game/ui/getWnd';
import { HeroInfo } from '#game/ui/hero/list/HeroInfo';

const SHOWN_STAR = 13;

/** Shows what a hero from an offer can become, in the hero window. */
export function showHeroAtHisBest(idCardType: number): void {
  getWnd('WndHeroMain').Open({ card: HeroInfo.preview(idCardType, SHOWN_STAR), bSingle: true });
}
