import { Attr } from '#wire/Attr';
import type { Actor } from './Actor';
import { amountOf, attributeOf, type Good } from './goods';

/** The item type of hero experience. */
export const HERO_EXP = 300;
/** The item type that voyages cost. The player can only hold a limited amount, which depends on his team level. */
export const INFORMATION = 24;

/** The idle income for this number of minutes on the player's highest map. */
export function incomeOf({ server, player }: Actor, minutes: number, types: readonly number[]): Good[] {
  const maps = server.tables.rows('s_offline');
  const map = maps.findLast(({ sk_id }) => sk_id <= attributeOf(player, Attr.highestMap)) ?? maps[0];
  if (!map || !minutes) return [];
  const perMinute: Readonly<Record<number, number>> = {
    [Attr.teamExp]: map.sk_team_exp,
    [Attr.gold]: map.sk_money,
    [HERO_EXP]: map.sk_card_exp,
  };
  const cap = server.tables.rows('s_team').find(({ sk_lev }) => sk_lev === attributeOf(player, Attr.teamLevel))?.sk_info_val_max ?? 0;
  const information = Math.min(map.sk_info_val * minutes, cap - amountOf(player, INFORMATION));
  return types
    .map((itemType) => ({ itemType, amount: itemType === INFORMATION ? information : perMinute[itemType] * minutes }))
    .filter(({ amount }) => amount > 0);
}
