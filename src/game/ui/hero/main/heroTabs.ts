/** The tabs and the background page of a hero's window. */

import { s_card } from '#game/data/tables/s_card';
import { s_card_clergy } from '#game/data/tables/s_card_clergy';
import { s_config } from '#game/data/tables/s_config';
import { s_godking } from '#game/data/tables/s_godking';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import type { CardInfo } from '#game/model/CardInfo';
import { Func } from '#wire/Func';
import { BagTab } from '../list/heroLists';

export enum HeroTab {
  cultivate = 0,
  talents = 1,
  starUp = 2,
  clergy = 3,
  saint = 4,
}

/** God king type → the state of the hero window's skin. Other types have "p2". */
const GOD_KING_PAGES: Readonly<Record<number, string>> = { 2: 'p3', 3: 'p4', 4: 'p5' };

export const clergyLevelNeeded = (): number => s_config.Ins.QueryVal('CARD_CLERGY_OPEN_NEED_LEV');

/** Which tabs there are depends on the tab that is chosen in the hero bag, even if another window has opened the hero. */
export function hasTab(tab: HeroTab, hero: CardInfo, bagTab: BagTab): boolean {
  if (tab === HeroTab.cultivate) return true;
  if (bagTab !== BagTab.heroes) return false;
  if (tab === HeroTab.talents) return FuncPreShow(Func.heroTalents, hero);
  if (tab === HeroTab.starUp) return FuncOpen(Func.fusionTemple) && FuncOpen(Func.heroStarUp, false, hero);
  return tab === HeroTab.saint || !!hero.u16ClergyLev || canJoinClergy(hero);
}

function canJoinClergy({ CrystalLev, idCardType }: CardInfo): boolean {
  const firstStar = s_card.Ins.Query(idCardType)?.sk_star ?? 0;
  const isGoodEnough = CrystalLev >= clergyLevelNeeded() && firstStar >= s_config.Ins.QueryVal('CARD_CLERGY_OPEN_NEED_STAR');
  return isGoodEnough && !!s_card_clergy.Ins.QueryCard(idCardType);
}

/** The state of the hero window's skin: "p1" for all but god kings. */
export function pageOf(cardType: number): string {
  const king = s_godking.Ins.QueryCard(cardType);
  return king ? (GOD_KING_PAGES[king.sk_godking_type] ?? 'p2') : 'p1';
}
