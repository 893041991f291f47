import { s_pk_daypos_award, type s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { Ranking } from '#wire/Ranking';
import { ActRanking } from './ActRanking';

const TEN = 10;
/** The conditions of these rankings are stored in tens. */
const IN_TENS: readonly number[] = [ActRanking.power, Ranking.heroHarm];

/** The recharge ranking counts money, and names its conditions in diamonds. */
export const shownCondition = ({ sk_rank_type, sk_cond }: s_pk_daypos_award_item): number =>
  sk_rank_type === ActRanking.recharge || IN_TENS.includes(sk_rank_type) ? TEN * sk_cond : sk_cond;

/** A ranked value in the unit of the conditions of its rank type. */
export const testedValue = (rankType: number, value: number): number => (IN_TENS.includes(rankType) ? value / TEN : value);

/** Whether no reward is meant for this place, or the value is below what its reward asks for. */
export function fallsShort(rankType: number, place: number, value: number): boolean {
  const row = s_pk_daypos_award.Ins.FilterAward(rankType, place);
  return !row || testedValue(rankType, value) < row.sk_cond;
}

/** The player's own place, or the best one of the first lower range whose condition he meets; 0 for no reward. */
export function rewardedPlace(rankType: number, place: number, value: number): number {
  if (!s_pk_daypos_award.Ins.FilterAward(rankType, place)) return 0;
  if (!fallsShort(rankType, place, value)) return place;
  return s_pk_daypos_award.Ins.FilterCond(rankType, place, testedValue(rankType, value))?.sk_high_pos ?? 0;
}
