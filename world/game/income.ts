import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import type { Actor } from './Actor';
import { Contributions } from './additions';
import { diceOf } from './dice';
import { amountOf, attributeOf, type Good, packageOf } from './goods';

/** Bonuses are hundredths of a percent. */
const WHOLE = 10_000;
/** On average, the heroes find a package of their chapter's drops in this time. A quick fight takes as long, so it always brings one. */
const MINUTES_PER_DROP = 120;

/** Whether the heroes find twice as much information now. Each feature that says so doubles it once more. */
export const moreInformation = new Contributions<(actor: Actor) => boolean>('doubled information');

/**
 * The idle income for this number of minutes on the map that the heroes run on: the next one or, after the last, that one. `bonusOf` returns
 * the bonus for an item type. Information has none, because the client works out without it whether some would be lost, and asks first.
 */
export function incomeOf(actor: Actor, minutes: number, types: readonly number[], bonusOf = (_itemType: number): number => 0): Good[] {
  const { server, player } = actor;
  const maps = server.tables.rows('s_offline');
  const map = maps.find(({ sk_id }) => sk_id > attributeOf(player, Attr.highestMap)) ?? maps.at(-1);
  if (!map || !minutes) return [];
  const doublings = moreInformation.all(server).filter((isDoubled) => isDoubled(actor)).length;
  const perMinute: Readonly<Record<number, number>> = {
    [Item.teamExperience]: map.sk_team_exp,
    [Item.gold]: map.sk_money,
    [Item.heroExperience]: map.sk_card_exp,
    [Item.information]: map.sk_info_val * 2 ** doublings,
  };
  // The information that a player can hold depends on his team level.
  const cap = server.tables.rows('s_team').find(({ sk_lev }) => sk_lev === attributeOf(player, Attr.teamLevel))?.sk_info_val_max ?? 0;
  const room = cap - amountOf(player, Item.information);
  return types
    .map((itemType) => {
      const plain = perMinute[itemType] * minutes;
      if (itemType === Item.information) return { itemType, amount: Math.min(plain, room) };
      return { itemType, amount: Math.floor((plain * (WHOLE + bonusOf(itemType))) / WHOLE) };
    })
    .filter(({ amount }) => amount > 0);
}

/** What the heroes find in this time: drops of the chapter of the last map that was passed, as the client lists them. */
export function dropsOf(actor: Actor, minutes: number): Good[] {
  const { server, player } = actor;
  const maps = server.tables.rows('s_offline');
  const reached = maps.findLast(({ sk_id }) => sk_id <= attributeOf(player, Attr.highestMap)) ?? maps[0];
  // The rest of the time is a chance, so it doesn't matter how often the chest is emptied.
  return packageOf(server, reached.sk_package, Math.floor(minutes / MINUTES_PER_DROP + diceOf(actor, 'drops').throw()));
}
