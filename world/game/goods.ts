import { IsCard, IsEquip } from '#game/data/itemKinds';
import { RoleAttrMap } from '#game/msg/RoleAttrMap';
import { Attr } from '#wire/Attr';
import { LockGroup, parseCardInfoAdd } from '#wire/MsgCard2';
import * as wire from '#wire/MsgRoleAttr';
import { refuseUnless } from './Feature';
import { heroOf } from './heroOf';
import type { Player } from './Player';
import type { Session } from './Session';

/** An amount of an item type. Currencies, experience and heroes are item types, too. */
export interface Good {
  readonly itemType: number;
  readonly amount: number;
}

/** By which key a change speaks of an attribute. */
const keys = new Map<number, number>();
for (const [key, attribute] of Object.entries(RoleAttrMap)) if (attribute && !keys.has(attribute)) keys.set(attribute, Number(key));

/** What is counted among the player's attributes, not in the bag. */
export const isAttribute = (itemType: number): boolean => keys.has(itemType);

const MOST_U32 = 0xffffffff;
const MOST_AT_ONCE = 1000;
/** The attribute that holds an object's amount. */
const AMOUNT = 1;

export const attributeOf = (player: Player, id: number): number => player.attributes[id] ?? 0;

/** Changes an attribute and tells the client. */
export function setAttribute(session: Session, id: number, value: number): void {
  const { player } = session;
  const key = keys.get(id);
  if (key === undefined) throw new Error(`no message can change attribute ${id}`);
  player.attributes[id] = value;
  if (value > MOST_U32) session.send(wire.OnAttr64, { value, key });
  else session.send(wire.OnAttr, { idRole: player.id, value, key });
}

export function amountOf(player: Player, itemType: number): number {
  if (keys.has(itemType)) return attributeOf(player, itemType);
  return itemsOf(player, itemType).reduce((sum, { amount }) => sum + amount, 0);
}

const itemsOf = ({ items }: Player, itemType: number) => Object.values(items).filter(({ TypeID }) => TypeID === itemType);

/**
 * Hands things over. With a group (`GainGroup`) the client shows them together, in the way of that group;
 * without one each is told as it comes.
 */
export function give(session: Session, goods: readonly Good[], group = 0): void {
  if (group) session.send(LockGroup, { group });
  for (const { itemType, amount } of goods) {
    if (itemType === Attr.teamExp) gainExperience(session, amount);
    else if (keys.has(itemType)) setAttribute(session, itemType, attributeOf(session.player, itemType) + amount);
    else if (IsCard(itemType)) times(amount, () => addHero(session, itemType));
    else if (IsEquip(itemType)) times(amount, () => addEquipment(session, itemType));
    else putIntoBag(session, itemType, amount);
  }
  if (group) session.send(LockGroup, { group: 0 });
}

/** Takes the price of something, all of it or nothing. */
export function take(session: Session, goods: readonly Good[]): void {
  const price = new Map<number, number>();
  for (const { itemType, amount } of goods) price.set(itemType, (price.get(itemType) ?? 0) + amount);
  for (const [itemType, amount] of price) refuseUnless(amountOf(session.player, itemType) >= amount, `not enough of ${itemType}`);
  for (const [itemType, amount] of price) {
    if (keys.has(itemType)) setAttribute(session, itemType, attributeOf(session.player, itemType) - amount);
    else takeFromBag(session, itemType, amount);
  }
}

/** Experience past the end of a level counts for the next one. */
function gainExperience(session: Session, amount: number): void {
  const levels = new Map(session.server.tables.rows('s_team').map(({ sk_lev, sk_exp }) => [sk_lev, sk_exp]));
  let level = attributeOf(session.player, Attr.teamLevel);
  let experience = attributeOf(session.player, Attr.teamExp) + amount;
  for (let needed = levels.get(level); needed && experience >= needed && levels.has(level + 1); needed = levels.get(++level)) {
    experience -= needed;
  }
  if (level !== attributeOf(session.player, Attr.teamLevel)) setAttribute(session, Attr.teamLevel, level);
  setAttribute(session, Attr.teamExp, experience);
}

/** For what does not stack. */
function times(amount: number, add: () => void): void {
  refuseUnless(amount <= MOST_AT_ONCE, `${amount} at once`);
  for (let i = 0; i < amount; i++) add();
}

export function addHero(session: Session, idCardType: number, u8Lev = 1): void {
  const { player, server } = session;
  const hero = heroOf(server.tables, { idCard: ++player.lastObject, idCardType, u8Lev });
  player.heroes[hero.idCard] = hero;
  session.send(parseCardInfoAdd, hero);
}

/** Each piece of equipment is an object of its own. */
function addEquipment(session: Session, TypeID: number): void {
  const { player } = session;
  const piece = { ID: ++player.lastObject, TypeID, owner: 0, camp: 0 };
  player.equipment[piece.ID] = piece;
  session.send(wire.parseEquipAdd, piece);
}

function putIntoBag(session: Session, itemType: number, amount: number): void {
  const { player } = session;
  const [held] = itemsOf(session.player, itemType);
  if (held) {
    setAmount(session, held.ID, held.amount + amount);
    return;
  }
  const item = { ID: ++player.lastObject, TypeID: itemType, amount, gainTime: session.now };
  player.items[item.ID] = item;
  session.send(wire.parseItemAdd, item);
}

function takeFromBag(session: Session, itemType: number, amount: number): void {
  let due = amount;
  for (const { ID, amount: held } of itemsOf(session.player, itemType)) {
    setAmount(session, ID, Math.max(0, held - due));
    due = Math.max(0, due - held);
  }
}

function setAmount(session: Session, id: number, amount: number): void {
  const { items } = session.player;
  const { TypeID } = items[id];
  items[id].amount = amount;
  session.send(wire.parseItemUpdate, { ID: id, attrType: AMOUNT, newValue: amount, TypeID });
  if (amount) return;
  delete items[id];
  session.send(wire.parseItemDel, { ID: id, TypeID });
}
