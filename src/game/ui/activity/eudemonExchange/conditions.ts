import type { s_eudemon_exchange_item } from '#game/data/tables/s_eudemon_exchange';

/** What an exchange looks at in a eudemon. */
export interface Merits {
  /** The grades of strength, mana, guard, recovery and dexterity, and the overall one. */
  readonly weights: readonly number[];
  readonly totalWeight: number;
  readonly u8PowerLev?: number;
  readonly u8PassiveLev?: number;
  /** The skill's type × 1000 plus its level. */
  readonly u32ActiveSkill?: number;
}

export function meetsConditions(merits: Merits, row: s_eudemon_exchange_item): boolean {
  const { weights, totalWeight, u8PowerLev = 0, u8PassiveLev = 0, u32ActiveSkill = 0 } = merits;
  const weight = row.sk_attr_type ? (weights[row.sk_attr_type - 1] ?? 0) : Math.max(...weights);
  return (
    weight >= row.sk_attr_weight &&
    totalWeight >= row.sk_total_weight &&
    u8PowerLev >= row.sk_power_lev &&
    u8PassiveLev >= row.sk_passive_lev &&
    u32ActiveSkill % 1000 >= row.sk_active_lev
  );
}
