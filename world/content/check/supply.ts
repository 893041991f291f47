import { heroOfChip, IsGodGem } from '#game/data/itemKinds';
import { Item } from '#wire/Item';
import { shops } from '#world/features/shop/goods/Shop';
import { newPlayer } from '#world/game/newPlayer';
import { Tables } from '#world/game/Tables';
import { openServer } from '#world/game/testing/smallWorld';
import { type Documents, rowsOf } from '../tables/table';

/** The columns that hold what the player gets. The packages of `s_gift` include the wares that shops add later. */
const GAINS = [
  ['s_gift', 'sk_itemtype'],
  ['s_lottery_probability', 'itemType'],
  ['s_skin_lottery_award', 'sk_item_type'],
  ['s_super_flop_award', 'sk_item_type'],
  ['s_wish_lottery_award', 'sk_item_type'],
  ['s_item_sell', 'sk_item_type'],
  ['s_item_sell', 'sk_item_type2'],
  ['s_item_sell', 'sk_item_type3'],
] as const;

/** What no table gives, but a rule. */
const GIVEN_BY_RULES: readonly number[] = [Item.friendshipPoints];

/** Pieces become the hero, and gems become better ones of their kind. */
const kindOf = (itemType: number): number => (IsGodGem(itemType) ? Math.floor(itemType / 100) : heroOfChip(itemType));

/** Returns a function that tells whether something can be had in a gift, a draw, a shop or a sale. */
export function supplyOf(documents: Documents): (itemType: number) => boolean {
  const server = openServer({ tables: new Tables(documents) });
  const newcomer = server.actor(newPlayer(server, { id: 1, uid: 1, name: 'newcomer', lookFace: 0, avatarUrl: '' }));
  const wares = shops.all(server).flatMap((shop) => (typeof shop.wares === 'function' ? shop.wares(newcomer) : shop.wares));
  const supply = new Set(
    [
      ...GAINS.flatMap(([table, column]) => rowsOf(documents, table).map((row) => Number(row[column]))),
      ...wares.flatMap(({ items }) => items.map(([itemType]) => itemType)),
      ...GIVEN_BY_RULES,
    ].map(kindOf),
  );
  return (itemType) => supply.has(kindOf(itemType));
}
