import { IsCard, IsEquip } from '#game/data/itemKinds';
import { RoleAttrMap } from '#game/msg/RoleAttrMap';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { LockGroup, parseCardInfoAdd } from '#wire/MsgCard2';
import { parseEquipDel, SetAttrPlain } from '#wire/Msgh5new';
import * as wire from '#wire/MsgRoleAttr';
import type { Actor } from './Actor';
import { Cases, Signal } from './additions';
import { countDeed } from './deeds';
import { refuseUnless } from './Feature';
import type { GameServer } from './GameServer';
import type { Equipment, Hero, Player } from './Player';
import { withShares } from './power';
import { sendInParts } from './sendInParts';

/** An amount of an item type. Currencies, experience and heroes are item types, too. */
export interface Good {
  readonly itemType: number;
  readonly amount: number;
}

/** A kind of items that do not stack. Each item has its own id from `server.newId()`. */
export interface ObjectKind {
  /** Adds an item and tells the client. */
  add(actor: Actor, itemType: number): void;
  /** The ids of items that can be used as payment, because they are neither worn nor locked. Without this function, there are none. */
  spare?(actor: Actor, itemType: number): number[];
  /** Removes items and tells the client. */
  remove?(actor: Actor, ids: readonly number[]): void;
}

/**
 * Lets features define kinds of items that do not stack: `adds: [objectKinds.add(IsRune, { add, spare, remove })]`. Heroes and equipment
 * have defaults, which can be replaced.
 */
export const objectKinds = new Cases<ObjectKind>('kind of object for item');

export const attributeChanged = new Signal<[id: number, value: number, before: number]>('attribute');
export const heroAdded = new Signal<[hero: Hero]>('new hero');

/** The keys of attributes in messages about changes. */
const keys = new Map<number, number>();
for (const [key, attribute] of Object.entries(RoleAttrMap)) if (attribute && !keys.has(attribute)) keys.set(attribute, Number(key));

const MOST_U32 = 0xffffffff;
const MOST_AT_ONCE = 1000;
/** The attribute type of a stack's amount. */
const AMOUNT = 1;

// ---- attributes

/** Whether an item type is an attribute of the player and not in the bag. */
export const isAttribute = (itemType: number): boolean => keys.has(itemType);

export const attributeOf = (player: Player, id: number): number => player.attributes[id] ?? 0;

export const battlePowerOf = ({ player }: Actor): number => attributeOf(player, Attr.battlePower);

/** Changes an attribute and tells the client. The client sends no event for attributes that are not in `RoleAttrMap`. */
export function setAttribute(actor: Actor, id: number, value: number): void {
  const { player } = actor;
  const key = keys.get(id);
  const before = attributeOf(player, id);
  player.attributes[id] = value;
  if (key === undefined) actor.send(SetAttrPlain, { attributeId: id, value });
  else if (value > MOST_U32) actor.send(wire.OnAttr64, { value, key });
  else actor.send(wire.OnAttr, { idRole: player.id, value, key });
  if (value !== before) attributeChanged.raise(actor, id, value, before);
}

export const addToAttribute = (actor: Actor, id: number, amount = 1): void =>
  setAttribute(actor, id, attributeOf(actor.player, id) + amount);

/** Resets daily counts: `newDay: (actor) => clearAttributes(actor, Attr.quickFights)`. */
export function clearAttributes(actor: Actor, ...ids: number[]): void {
  for (const id of ids) if (attributeOf(actor.player, id)) setAttribute(actor, id, 0);
}

// ---- giving and taking

/** How much a player has of a currency or of a stacked item. */
export function amountOf(player: Player, itemType: number): number {
  if (isAttribute(itemType)) return attributeOf(player, itemType);
  return stacksOf(player, itemType).reduce((sum, { amount }) => sum + amount, 0);
}

/** The content of a package in `s_gift`, multiplied by `times`. */
export function packageOf({ tables }: GameServer, idPackage: number, times = 1): Good[] {
  const rows = idPackage ? tables.rowsWith('s_gift', 'sk_package_id', idPackage) : [];
  return rows.map(({ sk_itemtype, sk_item_data }) => ({ itemType: sk_itemtype, amount: sk_item_data * times }));
}

/** The goods with a single entry for each item type, without empty ones. */
export function joined(goods: readonly Good[]): Good[] {
  const amounts = new Map<number, number>();
  for (const { itemType, amount } of goods) if (itemType && amount) amounts.set(itemType, (amounts.get(itemType) ?? 0) + amount);
  return [...amounts].flatMap(([itemType, amount]) => (amount ? [{ itemType, amount }] : []));
}

/**
 * Gives goods to a player. With a group (`GainGroup`), the client shows them together in the way of this group. Without one, it
 * shows nothing: a window does that, or nobody.
 */
export function give(actor: Actor, goods: readonly Good[], group = 0): void {
  checkAmounts(goods);
  const given = goods.filter(({ itemType, amount }) => itemType && amount);
  const list = withheld.get(actor.player);
  if (list) {
    list.push(...given);
    return;
  }
  inGroup(actor, group, () => {
    for (const good of given) giveOne(actor, good);
  });
  for (const { itemType, amount } of given) countDeed(actor, 'goodsGained', amount, itemType);
}

/** The lists of goods that players do not get now. */
const withheld = new WeakMap<Player, Good[]>();

/** Runs a function, and returns the goods that it would have given to the player. This is for goods that he gets by mail. */
export function withhold({ player }: Actor, gain: () => void): Good[] {
  const goods: Good[] = [];
  withheld.set(player, goods);
  try {
    gain();
  } finally {
    withheld.delete(player);
  }
  return joined(goods);
}

/** The players for whom a group is open. */
const inOpenGroup = new WeakSet<Player>();

/**
 * Runs a function that gives goods itself, such as a hero of a certain level, so that the client shows them in this group. The client
 * knows only one group at a time, so a group within another one becomes part of it.
 */
export function inGroup(actor: Actor, group: number, gain: () => void): void {
  if (!group || inOpenGroup.has(actor.player)) {
    gain();
    return;
  }
  inOpenGroup.add(actor.player);
  actor.send(LockGroup, { group });
  try {
    gain();
  } finally {
    inOpenGroup.delete(actor.player);
    actor.send(LockGroup, { group: 0 });
  }
}

/** Whether `take` would succeed. */
export const canPay = (actor: Actor, price: readonly Good[]): boolean => !lacking(actor, dueFor(actor.player, price));

/**
 * Takes the complete price, or refuses with `code`. A price in bound diamonds takes those first and ordinary diamonds for the rest. Of
 * items that do not stack, it takes spare ones.
 */
export function take(actor: Actor, price: readonly Good[], code?: number): void {
  checkAmounts(price);
  const due = dueFor(actor.player, price);
  const missing = lacking(actor, due);
  refuseUnless(!missing, `not enough of ${missing?.itemType}`, code);
  for (const good of due) takeOne(actor, good);
  for (const { itemType, amount } of due) {
    countDeed(actor, 'goodsSpent', amount, itemType);
    if (itemType === Item.diamonds || itemType === Item.boundDiamonds) countDeed(actor, 'diamondsSpent', amount);
  }
}

/** Refuses invalid amounts. A negative price would be a gift. */
function checkAmounts(goods: readonly Good[]): void {
  for (const { itemType, amount } of goods) refuseUnless(Number.isSafeInteger(amount) && amount >= 0, `${amount} of ${itemType}`);
}

function dueFor(player: Player, price: readonly Good[]): Good[] {
  const bound = joined(price).find(({ itemType }) => itemType === Item.boundDiamonds)?.amount ?? 0;
  const short = Math.max(0, bound - attributeOf(player, Attr.boundDiamonds));
  return joined([...price, { itemType: Item.boundDiamonds, amount: -short }, { itemType: Item.diamonds, amount: short }]);
}

function lacking(actor: Actor, due: readonly Good[]): Good | undefined {
  return due.find(({ itemType, amount }) => {
    const kind = kindOf(actor.server, itemType);
    return amount > (kind ? (kind.spare?.(actor, itemType).length ?? 0) : amountOf(actor.player, itemType));
  });
}

function giveOne(actor: Actor, { itemType, amount }: Good): void {
  const kind = kindOf(actor.server, itemType);
  if (kind) {
    refuseUnless(amount <= MOST_AT_ONCE, `${amount} at once`);
    for (let i = 0; i < amount; i++) kind.add(actor, itemType);
  } else if (itemType === Item.teamExperience) gainExperience(actor, amount);
  else if (isAttribute(itemType)) addToAttribute(actor, itemType, amount);
  else putIntoBag(actor, itemType, amount);
}

function takeOne(actor: Actor, { itemType, amount }: Good): void {
  const kind = kindOf(actor.server, itemType);
  if (kind) kind.remove?.(actor, kind.spare?.(actor, itemType).slice(0, amount) ?? []);
  else if (isAttribute(itemType)) addToAttribute(actor, itemType, -amount);
  else takeFromBag(actor, itemType, amount);
}

/** Adds team experience. The surplus at the end of a level counts for the next one. */
function gainExperience(actor: Actor, amount: number): void {
  const levels = new Map(actor.server.tables.rows('s_team').map(({ sk_lev, sk_exp }) => [sk_lev, sk_exp]));
  let level = attributeOf(actor.player, Attr.teamLevel);
  let experience = attributeOf(actor.player, Attr.teamExp) + amount;
  for (let needed = levels.get(level); needed && experience >= needed && levels.has(level + 1); needed = levels.get(++level)) {
    experience -= needed;
  }
  if (level !== attributeOf(actor.player, Attr.teamLevel)) setAttribute(actor, Attr.teamLevel, level);
  setAttribute(actor, Attr.teamExp, experience);
}

// ---- objects

/** The kind of an item that does not stack; undefined for currencies and stacked items. */
export function kindOf(server: GameServer, itemType: number): ObjectKind | undefined {
  const added = objectKinds.find(server, itemType);
  if (added) return added;
  if (IsCard(itemType)) return { add: addHero };
  return IsEquip(itemType) ? { add: addEquipment, spare: spareEquipment, remove: removeEquipment } : undefined;
}

/** Adds a hero. If the star is 0, he gets the initial star of his card. */
export function addHero(actor: Actor, idCardType: number, u8Lev = 1, u32Star = 0): Hero {
  const hero = withShares(actor, { idCard: actor.server.newId(), idCardType, u8Lev, u32Star });
  actor.player.heroes[hero.idCard] = hero;
  actor.send(parseCardInfoAdd, hero);
  heroAdded.raise(actor, hero);
  return hero;
}

export function addEquipment(actor: Actor, TypeID: number, camp = 0): Equipment {
  const piece = { ID: actor.server.newId(), TypeID, owner: 0, camp };
  actor.player.equipment[piece.ID] = piece;
  actor.send(wire.parseEquipAdd, piece);
  return piece;
}

const spareEquipment = ({ player }: Actor, itemType: number) =>
  Object.values(player.equipment).flatMap(({ ID, TypeID, owner }) => (TypeID === itemType && !owner ? [ID] : []));

export function removeEquipment(actor: Actor, ids: readonly number[]): void {
  const { equipment } = actor.player;
  const gone = ids.map((ID) => ({ ID, TypeID: equipment[ID].TypeID }));
  for (const id of ids) delete equipment[id];
  sendInParts(actor, parseEquipDel, gone);
}

// ---- stacks

const stacksOf = ({ items }: Player, itemType: number) => Object.values(items).filter(({ TypeID }) => TypeID === itemType);

function putIntoBag(actor: Actor, itemType: number, amount: number): void {
  const [held] = stacksOf(actor.player, itemType);
  if (held) {
    setAmount(actor, held.ID, held.amount + amount);
    return;
  }
  const item = { ID: actor.server.newId(), TypeID: itemType, amount, gainTime: actor.now };
  actor.player.items[item.ID] = item;
  actor.send(wire.parseItemAdd, item);
}

function takeFromBag(actor: Actor, itemType: number, amount: number): void {
  let due = amount;
  for (const { ID, amount: held } of stacksOf(actor.player, itemType)) {
    setAmount(actor, ID, Math.max(0, held - due));
    due = Math.max(0, due - held);
  }
}

function setAmount(actor: Actor, id: number, amount: number): void {
  const { items } = actor.player;
  const { TypeID } = items[id];
  items[id].amount = amount;
  actor.send(wire.parseItemUpdate, { ID: id, attrType: AMOUNT, newValue: amount, TypeID });
  if (amount) return;
  delete items[id];
  actor.send(wire.parseItemDel, { ID: id, TypeID });
}
