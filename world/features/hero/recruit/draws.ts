/** Draws of all kinds in `s_lottery`: the payment, the weighted draw itself, and the counts. */

import { IsCard } from '#game/data/itemKinds';
import type { s_lottery_item } from '#game/data/tables/s_lottery';
import type { s_lottery_probability_item } from '#game/data/tables/s_lottery_probability';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import { type CreatePickCard, parseLotteryNum, parsePickCard } from '#wire/MsgLottery';
import type { Actor } from '#world/game/Actor';
import { diceOf, pickWeighted } from '#world/game/dice';
import { type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf, type Good, give, take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';

export type DrawRequest = RequestOf<typeof CreatePickCard>;

/** A row of `s_lottery_probability`. */
export type Chance = Pick<s_lottery_probability_item, 'itemType' | 'itemNum' | 'probability'>;

/** A privilege of the growth VIP. */
const MORE_HERO_PLACES = 501;

/** The number of the player's draws by kind. */
const counts = playerPart('hero/draws', (): Record<number, { total: number; today: number }> => ({}));

function drawRowOf({ server }: Actor, kind: number): s_lottery_item {
  const row = server.tables.row<s_lottery_item>('s_lottery', { sk_id: kind });
  refuseUnless(row, `no draws of kind ${kind}`);
  return row;
}

export const chancesOf = ({ server }: Actor, kind: number): Chance[] =>
  server.tables.rows<s_lottery_probability_item>('s_lottery_probability').filter(({ sk_lottery }) => sk_lottery === kind);

/**
 * Takes the row's price, or `share` of it, or its replacement items. Returns the number of draws for that. The caller handles free draws.
 */
export function payForDraw(actor: Actor, { kind, ten, free, replace }: DrawRequest, share = 1): number {
  const row = drawRowOf(actor, kind);
  refuseUnless(!free, 'no free draw');
  refuseUnless(!ten || row.sk_multi_num, 'no multi draw of this kind');
  refuseUnless(!replace || row.sk_replace_cost_itemtype, 'no replacement item');
  const price = replace
    ? { itemType: row.sk_replace_cost_itemtype, amount: ten ? row.sk_multi_replace_cost_num : 1 }
    : { itemType: row.sk_cost_itemtype, amount: share * (ten ? row.sk_multi_cost_itemnum : row.sk_cost_itemnum) };
  take(actor, [price]);
  return ten ? row.sk_multi_num : 1;
}

/** Returns what is drawn, without giving it. `favour` multiplies the chance of an item; 0 excludes it. */
export function drawGoods(actor: Actor, chances: readonly Chance[], times: number, favour = (_itemType: number) => 1): Good[] {
  const dice = diceOf(actor, 'draws');
  return Array.from({ length: times }, () => {
    const { itemType, itemNum } = pickWeighted(dice, chances, (chance) => chance.probability * favour(chance.itemType));
    return { itemType, amount: itemNum };
  });
}

/** Gives the drawn goods in a gain group, counts the draws and answers the request. `extras` come with them, but are not drawn. */
export function deliverDraw(actor: Actor, kind: number, goods: readonly Good[], group: number, extras: readonly Good[] = []): void {
  const count = (counts.of(actor.player)[kind] ??= { total: 0, today: 0 });
  count.total += goods.length;
  count.today += goods.length;
  give(actor, [...goods, ...extras], group);
  actor.send(parseLotteryNum, { kind, ...count });
  const items = goods.map(({ itemType, amount }) => {
    const isHero = Number(IsCard(itemType));
    return { itemType, itemNum: amount, bIsCard: isHero, bOrgIsCard: isHero };
  });
  actor.send(parsePickCard, { kind, show: 1, items });
}

export const drawsSoFar = ({ player }: Actor, kind: number): number => counts.of(player)[kind]?.total ?? 0;

export const drawsToday = ({ player }: Actor, kind: number): number => counts.of(player)[kind]?.today ?? 0;

/** Resets the counts of a kind, for an activity in which they begin again each time. */
export function forgetDraws(actor: Actor, kind: number): void {
  if (!drawsSoFar(actor, kind)) return;
  delete counts.of(actor.player)[kind];
  actor.send(parseLotteryNum, { kind, total: 0, today: 0 });
}

export function tellDrawCounts(actor: Actor): void {
  for (const [kind, count] of Object.entries(counts.of(actor.player))) actor.send(parseLotteryNum, { kind: Number(kind), ...count });
}

export function beginDayOfDraws(actor: Actor): void {
  for (const count of Object.values(counts.of(actor.player))) count.today = 0;
  tellDrawCounts(actor);
}

/** Refuses the request unless the hero bag has this number of free places. */
export function needHeroPlaces({ player, server }: Actor, heroes: number): void {
  const { BAG_HERO_DEF_NUM, BAG_HERO_ADD_NUM, BAG_HERO_MAX_NUM } = ZX_GLOBAL;
  const granted = server.tables.privilege(MORE_HERO_PLACES, attributeOf(player, Attr.growthVipLevel));
  const places = BAG_HERO_DEF_NUM + granted + BAG_HERO_ADD_NUM * attributeOf(player, Attr.heroBagExpansions);
  refuseUnless(Object.keys(player.heroes).length + heroes <= Math.min(places, BAG_HERO_MAX_NUM), 'the hero bag is full');
}
