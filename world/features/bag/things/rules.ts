import { IsEquip, IsEudemon } from '#game/data/itemKinds';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgRoleAttr';
import { pieceOf } from '#world/content/ids';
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

/** What a long-time player who is up to date has saved. There is too little of most things to do something with them, so few have red dots. */
const SAVED: readonly (readonly [itemType: number, amount: number])[] = [
  // Enough to recruit ten heroes at once, to raise the crystal twice, and to send a ship.
  [Item.recruitmentScroll, 10],
  [Item.breakthroughStone, 230],
  [Item.heroExperience, 350_000],
  [Item.information, 520],

  [Item.heroChest, 2],
  [Item.chestOfChoice, 2],
  [Item.royalSummons, 3],
  [Item.swapStone, 40],
  [Item.harbourTicket, 2],
  [Item.bottledWind, 1],
  [Item.arenaTicket, 5],
  [Item.duelTicket, 2],
  [Item.bossTicket, 1],
  [Item.warHorn, 2],
  [Item.plunderToken, 3],
  [Item.phoenixFeather, 4],
  [Item.envelopeKey, 2],
  [Item.skinVoucher, 15],
  [Item.smithsHammer, 2],
  [Item.frostHammer, 1],
  [Item.washingSand, 25],
  [Item.recastStone, 6],
  [Item.renameCard, 1],
  ...[105100, 106100, 100402, 104102, 103102].map((hero, i) => [pieceOf(hero), 9 + 4 * i] as const),

  // For shops.
  [Item.heroSoul, 1250],
  [Item.arenaLaurel, 860],
  [Item.contribution, 940],
  [Item.familyCrest, 700],
  [Item.championsCoin, 310],
  [Item.warToken, 420],
  [Item.templeOffering, 560],
  [Item.voidShard, 380],
  [Item.voidCoins, 1900],
  [Item.contractSeal, 90],
  [Item.voucher, 120],
  [Item.luckPoints, 640],
];

/** Currencies, stacks and equipment. */
export const rules = (): Feature => ({
  order: -40,
  newPlayer: (actor) => {
    Object.assign(actor.player.attributes, { [Item.gold]: 10_000, [Item.diamonds]: 1000 });
    for (const [itemType, amount] of THINGS) addStack(actor, itemType, amount);
    for (const itemType of EQUIPMENT) addEquipment(actor, itemType);
  },
  longTimePlayer: giveEverything,
  upToDate: (actor) => {
    actor.player.items = {};
    for (const [itemType, amount] of SAVED) addStack(actor, itemType, amount);
  },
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
