import { isAttribute } from '#world/game/goods';
import type { Player } from '#world/game/Player';
import type { Tables } from '#world/game/Tables';

/** Amounts by item type. */
export type Goods = Readonly<Record<number, number>>;

/** Returns a function that counts what a player owns: currencies, items, equipment and heroes. */
export function goodsCounter(tables: Tables): (player: Player) => Goods {
  const types = tables.rows('s_item_type').map(({ sk_id }) => sk_id);
  const currencies = types.filter(isAttribute);
  return ({ attributes, items, equipment, heroes }) => {
    const goods: Record<number, number> = Object.fromEntries(currencies.map((type) => [type, attributes[type] ?? 0]));
    const add = (type: number, amount = 1) => (goods[type] = (goods[type] ?? 0) + amount);
    for (const { TypeID, amount } of Object.values(items)) add(TypeID, amount);
    for (const { TypeID } of Object.values(equipment)) add(TypeID);
    for (const { idCardType } of Object.values(heroes)) add(idCardType);
    return goods;
  };
}

/** What was given (above 0) and taken (below 0) between two counts. */
export function gainsBetween(before: Goods, now: Goods): Goods {
  const changes = Object.keys({ ...before, ...now }).map((type) => [type, (now[Number(type)] ?? 0) - (before[Number(type)] ?? 0)]);
  return Object.fromEntries(changes.filter(([, change]) => change));
}
