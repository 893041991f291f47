import { getWnd } from '#game/ui/getWnd';
import { HeroInfo } from '#game/ui/hero/list/HeroInfo';
import type { WndHeroMain } from '#game/ui/hero/main/WndHeroMain';

const SHOWN_STAR = 13;

/** Opens the hero window on what a hero who is on offer can become. */
export function showHeroAtHisBest(idCardType: number): void {
  getWnd<WndHeroMain>('WndHeroMain').Open({ card: HeroInfo.preview(idCardType, SHOWN_STAR), bSingle: true });
}
