/*
 * Keeps the cards of each player as one list for the equipped positions and one for the bag.
 * Reading goes through `cardsIn` and `cardAt`, and writing through `put`, which changes the list
 * and tells the client in the same step. The length of a list is the number of open positions, so
 * it must grow one by one.
 */
import { BitSet, BitTest } from '#game/model/bits';
import { E_KATA_PKG_TYPE } from '#game/ui/kata/cards/KataInfo';
import { Attr } from '#wire/Attr';
import { parseKataPkgInfo, parseKataPkgInfoList } from '#wire/MsgCommon';
import { PlayerFlag } from '#wire/PlayerFlag';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import { attributeOf, setAttribute } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { FIRST_PLACES } from './content';

const { inpos, bag } = E_KATA_PKG_TYPE;

/**
 * Positions count from 1, so the entry of a list is at `pos - 1`.
 */
export interface Place {
  readonly pkgType: number;
  readonly pos: number;
}

/** The cards by package. Each list has an entry for every open position; 0 is an empty one. */
const packages = playerPart('kata/cards', (): Record<number, number[] | undefined> => ({ [inpos]: [], [bag]: [] }));

export const cardsIn = ({ player }: Actor, pkgType: number): readonly number[] => packages.of(player)[pkgType] ?? [];

export const areKataOpen = ({ player }: Actor): boolean => BitTest(attributeOf(player, Attr.flags), PlayerFlag.kataOpen);

export function openKata(actor: Actor): void {
  // The shift by 0 makes the flags an unsigned number, as bit operations in JavaScript give signed
  // ones.
  setAttribute(actor, Attr.flags, BitSet(attributeOf(actor.player, Attr.flags), PlayerFlag.kataOpen, true) >>> 0);
  for (let pos = 1; pos <= FIRST_PLACES; pos++) put(actor, { pkgType: bag, pos }, 0);
}

/** Refuses a position that is not open. */
export function cardAt(actor: Actor, { pkgType, pos }: Place): number {
  // Position 0 or one past the end reads as undefined, which sets it apart from an open position
  // with card 0.
  const card: number | undefined = cardsIn(actor, pkgType)[pos - 1];
  refuseUnless(card !== undefined, `position ${pos} of package ${pkgType} is not opened`);
  return card;
}

/** Puts a card into a position. This can also open the position after the last one. */
export function put(actor: Actor, { pkgType, pos }: Place, kataCard: number): void {
  (packages.of(actor.player)[pkgType] ??= [])[pos - 1] = kataCard;
  actor.send(parseKataPkgInfo, { pkgType, pos, kataCard });
}

export function addToBag(actor: Actor, kataCard: number): void {
  // Takes the first empty place. Without one, `indexOf` gives -1 and `pos` becomes 0, which is
  // refused.
  const pos = cardsIn(actor, bag).indexOf(0) + 1;
  refuseUnless(pos, 'the kata bag is full');
  put(actor, { pkgType: bag, pos }, kataCard);
}

export function tellPackages(actor: Actor): void {
  // Empty positions are sent too, since they show the client how many are open.
  const slots = [inpos, bag].flatMap((pkgType) => cardsIn(actor, pkgType).map((kataCard, i) => ({ pkgType, pos: i + 1, kataCard })));
  actor.send(parseKataPkgInfoList, slots);
}
