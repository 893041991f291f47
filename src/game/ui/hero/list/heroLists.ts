/** What the hero bag lists, and in which order. */

import { s_card } from '#game/data/tables/s_card';
import { s_card_star } from '#game/data/tables/s_card_star';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { ALL_CAMPS, LIGHT_AND_DARK, passesCampFilter } from '../common/CampBar';
import { HeroInfo } from './HeroInfo';

/** The tabs of the hero bag. */
export enum BagTab {
  heroes = 0,
  handbook = 1,
  totems = 2,
  saints = 3,
  godWeapons = 4,
}

/** Besides the star at which a hero is found, the handbook shows him at these. */
const PREVIEW_STARS = [9, 13];
const LIGHT = 5;
const DARK = 6;

const numbered = (heroes: HeroInfo[]) => heroes.map((hero, index) => Object.assign(hero, { index }));

/** The player's heroes, in this order: those in battle, those with a watched red dot, then by star and power. */
export function ownedHeroes(camp: number, isSelCrystal: (idCard: number) => boolean): HeroInfo[] {
  const heroes = [...ZxCardMgr.Ins.GetCInfoAll().values()].flatMap((card) => {
    const row = s_card.Ins.Query(card.idCardType);
    if (!row || !passesCampFilter(camp, row.sk_camp)) return [];
    const marks = { sort: row.sk_sort, isBattle: ZxFormMgr.Ins.CheckInForm(card.idCard), isSelCrystal: isSelCrystal(card.idCard) };
    return [Object.assign(new HeroInfo().SetCInfo(card).SetLev(card.CrystalLev), marks)];
  });
  heroes.sort(
    (a, b) =>
      Number(b.isBattle) - Number(a.isBattle) ||
      Number(b.isSelCrystal) - Number(a.isSelCrystal) ||
      b.u32Star - a.u32Star ||
      b.nBattlePower - a.nBattlePower ||
      a.idCardType - b.idCardType,
  );
  return numbered(heroes);
}

/** Every type of hero at its first star and at `PREVIEW_STARS`, the lowest star first. */
export function handbookHeroes(camp: number): HeroInfo[] {
  const isListed = (own: number) => (camp === LIGHT_AND_DARK ? own === LIGHT || own === DARK : passesCampFilter(camp, own));
  const heroes = Object.values(s_card.Ins.QueryAll())
    .filter(({ sk_sort, sk_camp }) => sk_sort && isListed(sk_camp))
    .flatMap(({ sk_id, sk_star, sk_sort }) =>
      [...new Set([...PREVIEW_STARS, sk_star])]
        .filter((star) => star === sk_star || s_card_star.Ins.Query(sk_id, star))
        .map((star) => Object.assign(HeroInfo.preview(sk_id, star), { sort: sk_sort })),
    );
  // Among all camps, light and dark go before the others.
  const placeOf = (hero: HeroInfo) => (camp !== ALL_CAMPS ? 0 : hero.camp === LIGHT ? -2 : hero.camp === DARK ? -1 : hero.camp);
  return numbered(heroes.sort((a, b) => a.u32Star - b.u32Star || placeOf(a) - placeOf(b) || a.sort - b.sort));
}
