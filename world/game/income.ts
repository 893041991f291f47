import { Attr } from '#wire/Attr';
import type { Actor } from './Actor';
import { attributeOf, type Good } from './goods';

/** What heroes learn from; a thing like any other. */
export const HERO_EXP = 300;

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
  return types.map((itemType) => ({ itemType, amount: perMinute[itemType] * minutes }));
}
