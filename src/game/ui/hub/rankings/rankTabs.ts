/** Which rankings the tabs of the hall offer, each in the order of its buttons. */

import { s_card } from '#game/data/tables/s_card';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';

export enum RankTab {
  players = 0,
  heroes = 1,
  eudemons = 2,
}

export const playerRankings = (): number[] => ZX_GLOBAL.TOPTENZ_INIT_SHOW.filter(({ getway }) => FuncOpen(getway)).map(({ rank }) => rank);

/** A hero has a ranking when its places are rewarded. */
export const hasRanking = (cardType: number): boolean => s_pk_daypos_award.Ins.QueryAll(cardType).length > 0;

/** The heroes of a camp that have a ranking, in the order of their ids. */
export const rankedHeroes = (camp: number) =>
  Object.values(s_card.Ins.QueryAll()).filter(({ sk_id, sk_camp }) => sk_camp === camp && hasRanking(sk_id));

export const heroRankings = (camp: number): number[] =>
  rankedHeroes(camp)
    .sort((a, b) => b.sk_sort - a.sk_sort)
    .map(({ sk_id }) => sk_id);

export function eudemonRankings(type: number): number[] {
  const kinds = Object.values(s_eudemon.Ins.QueryAll()).filter(({ sk_type, sk_toptenz_type }) => sk_type === type && sk_toptenz_type);
  kinds.sort((a, b) => b.sk_quality - a.sk_quality || b.sk_toptenz_type - a.sk_toptenz_type);
  return [...new Set(kinds.map(({ sk_toptenz_type }) => sk_toptenz_type))];
}
