import type { BattleCard } from '#game/battle/report/BattleCard';
import type { BattleInfoUnit } from '#game/battle/report/BattleInfoUnit';
import type { BattleEudemon } from '#game/battle/report/sides';

/** What somebody has done in a fight: damage dealt, healing, and for heroes damage taken. */
interface Totals {
  readonly values: readonly number[];
  readonly sum: number;
}

export interface CardTotals extends Totals {
  readonly card: BattleCard;
  readonly hasFallen: boolean;
}

export interface EudemonTotals extends Totals {
  readonly eudemon: BattleEudemon;
}

/** Windows have room for this many fighters on each side. */
const SHOWN = 5;

const totals = (...values: number[]): Totals => ({
  values: values.map(Math.abs),
  sum: values.reduce((sum, value) => sum + Math.abs(value), 0),
});
const byWorth = (a: Totals, b: Totals) => b.sum - a.sum || b.values[0] - a.values[0];

/** The totals of each hero. Fighters summoned during the battle do not count. */
export function cardTotals({ mCamps, mResItem: result }: BattleInfoUnit, camp: number): CardTotals[] {
  return Object.values(mCamps[camp] ?? {})
    .filter(({ isCallee }) => !isCallee)
    .map((card) => ({
      card,
      hasFallen: result.GetEndHP(camp, card.pos) <= 0,
      ...totals(result.GetCastDmg(camp, card.pos), result.GetCastHeal(camp, card.pos), result.GetCastBear(camp, card.pos)),
    }))
    .sort((a, b) => byWorth(a, b) || a.card.mCardType - b.card.mCardType)
    .slice(0, SHOWN);
}

export function eudemonTotals({ mECamps, mResItem: result }: BattleInfoUnit, camp: number): EudemonTotals[] {
  return Object.values(mECamps[camp] ?? {})
    .filter(({ nEudemonType }) => nEudemonType)
    .map((eudemon) => ({ eudemon, ...totals(result.GetCastDmg(camp, eudemon.Pos), result.GetCastHeal(camp, eudemon.Pos)) }))
    .sort((a, b) => byWorth(a, b) || a.values[1] - b.values[1])
    .slice(0, SHOWN);
}

/** The highest of each value, among all entries. */
export const bestOf = (entries: readonly Totals[]): number[] =>
  (entries[0]?.values ?? []).map((_, i) => Math.max(...entries.map(({ values }) => values[i])));

export const percentOf = (value: number, most: number): number => (most ? (100 * value) / most : 0);
