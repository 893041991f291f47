import { s_card } from '#game/data/tables/s_card';
import { s_card_clergy } from '#game/data/tables/s_card_clergy';
import { s_config } from '#game/data/tables/s_config';
import { s_godking } from '#game/data/tables/s_godking';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import type { CardInfo } from '#game/model/CardInfo';
import { Func } from '#wire/Func';
import { BagTab } from '../list/heroLists';

/** Which tabs and which page a hero has in his window. */

export enum HeroTab {
  cultivate = 0,
  talents = 1,
  starUp = 2,
  clergy = 3,
  saint = 4,
}

/** The prefix of a god king's page, by his type; all other types have "p2". */
const GOD_KING_PAGES: Readonly<Record<number, string>> = { 2: 'p3', 3: 'p4', 4: 'p5' };

export const clergyLevelNeeded = (): number => s_config.Ins.QueryVal('CARD_CLERGY_OPEN_NEED_LEV');

/** It depends on the tab of the bag, whoever has opened the window. */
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

/** The state of the window's skin. */
export function pageOf(cardType: number): string {
  const king = s_godking.Ins.QueryCard(cardType);
  return king ? (GOD_KING_PAGES[king.sk_godking_type] ?? 'p2') : 'p1';
}
