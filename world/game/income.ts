import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import type { Actor } from './Actor';
import { amountOf, attributeOf, type Good } from './goods';

/** The idle income for this number of minutes on the player's highest map. */
export function incomeOf({ server, player }: Actor, minutes: number, types: readonly number[]): Good[] {
  const maps = server.tables.rows('s_offline');
  const map = maps.findLast(({ sk_id }) => sk_id <= attributeOf(player, Attr.highestMap)) ?? maps[0];
  if (!map || !minutes) return [];
  const perMinute: Readonly<Record<number, number>> = {
    [Item.teamExperience]: map.sk_team_exp,
    [Item.gold]: map.sk_money,
    [Item.heroExperience]: map.sk_card_exp,
  };
  // The information that a player can hold depends on his team level.
  const cap = server.tables.rows('s_team').find(({ sk_lev }) => sk_lev === attributeOf(player, Attr.teamLevel))?.sk_info_val_max ?? 0;
  const information = Math.min(map.sk_info_val * minutes, cap - amountOf(player, Item.information));
  return types
    .map((itemType) => ({ itemType, amount: itemType === Item.information ? information : perMinute[itemType] * minutes }))
    .filter(({ amount }) => amount > 0);
}
