import { IsEquip, IsEudemon } from '#game/data/itemKinds';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgRoleAttr';
import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';
import { addEquipment, isAttribute, kindOf } from '#world/game/goods';

/** The items of a beginner. */
const THINGS: readonly (readonly [itemType: number, amount: number])[] = [
  [Item.recruitmentScroll, 5],
  [Item.friendshipMedal, 20],
  [Item.breakthroughStone, 30],
  [Item.twoHoursOfGold, 3],
  [Item.twoHoursOfLearning, 3],
  [Item.chestOfTheRoad, 1],
  [Item.heroChest, 1],
  [Item.smithsCrate, 2],
  [Item.chestOfChoice, 2],
  [Item.bagOfWonders, 5],
  [Item.smithsHammer, 2],
  [Item.emberEgg, 1],
  [600102, 3],
  [2100110, 70],
  [2102100, 12],
];
const EQUIPMENT = [21001, 21002, 21003, 21004, 21005, 21101, 21102, 21201];
/** How much a long-time player has of each item and currency. */
const EACH_ITEM = 500;
const EACH_CURRENCY = 20_000_000;
/** The number of his pieces of equipment. More would fill his bag. */
const MOST_PIECES = 64;

/** Currencies, stacks and equipment. */
export const rules = (): Feature => ({
  order: -40,
  newPlayer: (actor) => {
    Object.assign(actor.player.attributes, { [Item.gold]: 10_000, [Item.diamonds]: 1000 });
    for (const [itemType, amount] of THINGS) addStack(actor, itemType, amount);
    for (const itemType of EQUIPMENT) addEquipment(actor, itemType);
  },
  longTimePlayer: giveEverything,
  atLogin: (session) => {
    session.send(wire.parseItemAddList, Object.values(session.player.items));
    session.send(wire.parseEquipAddList, Object.values(session.player.equipment));
  },
});

/** Other kinds of objects are given by their own features. */
function giveEverything(actor: Actor): void {
  const { player, server } = actor;
  const types = server.tables.rows('s_item_type').map(({ sk_id }) => sk_id);
  Object.assign(player, { items: {}, equipment: {} });
  for (const itemType of types.filter(IsEquip).slice(0, MOST_PIECES)) addEquipment(actor, itemType);
  for (const itemType of types) {
    if (isAttribute(itemType)) player.attributes[itemType] = EACH_CURRENCY;
    else if (!kindOf(server, itemType) && !IsEudemon(itemType)) addStack(actor, itemType, EACH_ITEM);
  }
  player.attributes[Attr.teamExp] = 0;
}

/** Unlike with `give`, this does not count as a deed. */
function addStack({ player, server, now }: Actor, TypeID: number, amount: number): void {
  const ID = server.newId();
  player.items[ID] = { ID, TypeID, amount, gainTime: now };
}
