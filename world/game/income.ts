import { Attr } from '#wire/Attr';
import type { Actor } from './Actor';
import { amountOf, attributeOf, type Good } from './goods';

/** What heroes learn from; a thing like any other. */
export const HERO_EXP = 300;
/** What voyages cost. It gathers only up to the cap of the team level. */
export const INFORMATION = 24;

/** What so many minutes on the road bring, on the map that the player has reached. */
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
