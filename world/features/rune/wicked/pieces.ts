import type { s_inscription_attr_item } from '#game/data/tables/s_inscription_attr';
import type { s_wicked_equip_item } from '#game/data/tables/s_wicked_equip';
import { ANY_LEVEL, WICKED_EQUIP_ATTR_TYPE_MAX_NUM, WICKED_EQUIP_INSCRIPTION_NUM_MAX } from '#game/ui/rune/wicked/WickedEquipInfo';
import { DAY_S } from '#platform/time/durations';
import { GainGroup } from '#wire/GainGroup';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgRoleAttr';
import type { Dice } from '#world/battle/Dice';
import type { Actor } from '#world/game/Actor';
import { diceOf, pickSome } from '#world/game/dice';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { inGroup } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { refreshHeroes } from '#world/game/power';
import { DARK, GOLD, pieceTypes, SKILLS, SUITS, WORDS } from './things';

/** A piece that is `onSale` stays in the bag but cannot be used. */
export type Piece = RecordOf<typeof wire.wickedEquip> & { onSale?: boolean };

/** The client shows every record of a piece that it receives as a gain, except those in this group. */
const UNSHOWN = GainGroup.unshown;
const LEVEL_REDUCTIONS = [0, 50, 100, 150, ANY_LEVEL];
const SUIT_PERCENT = 40;

export const piecesOf = playerPart('rune/wicked', (): Record<number, Piece> => ({}));

export const piecesOwnedBy = ({ player }: Actor): Piece[] => Object.values(piecesOf.of(player));

export function pieceRow({ tables }: GameServer, itemType: number): s_wicked_equip_item {
  const row = tables.row<s_wicked_equip_item>('s_wicked_equip', { sk_id: itemType });
  refuseUnless(row, `no wicked equipment ${itemType}`);
  return row;
}

/** Returns the player's piece with this id. Refuses the request if there is none, or if it is on sale or time-limited. */
export function usablePiece({ player }: Actor, idEquip: number): Piece {
  const piece = piecesOf.of(player)[idEquip];
  refuseUnless(piece && !piece.onSale && !piece.expireTime, `piece ${idEquip} cannot be used`);
  return piece;
}

/** Returns a piece that the player can also give away. Refuses the request if it is worn or bound. */
export function tradablePiece(actor: Actor, idEquip: number): Piece {
  const piece = usablePiece(actor, idEquip);
  refuseUnless(!piece.idOwner && !piece.bind, `piece ${idEquip} is worn or bound`);
  return piece;
}

export const inscriptionsOf = ({ tables }: GameServer, { arrInscriptio }: Piece): s_inscription_attr_item[] =>
  arrInscriptio.flatMap((sk_id) => tables.row<s_inscription_attr_item>('s_inscription_attr', { sk_id }) ?? []);

export function checkBagRoom(actor: Actor, count: number): void {
  const inBag = piecesOwnedBy(actor).filter(({ idOwner, expireTime }) => !idOwner && !expireTime);
  refuseUnless(inBag.length + count <= actor.server.tables.setting('WICKED_EQUIP_PACKAGE_NUM'), 'the bag is full');
}

/** Creates a piece without an owner. Gold pieces have one skill. Dark ones have two, and may belong to a suit. */
export function rollPiece(server: GameServer, dice: Dice, itemType: number): Piece {
  const row = pieceRow(server, itemType);
  const words = pickSome(dice, WORDS, dice.between(row.sk_word_min, row.sk_word_max));
  const [first, second] = pickSome(dice, SKILLS, 2);
  const isDark = row.sk_quality === DARK;
  const padded = (values: number[]) => Array.from({ length: WICKED_EQUIP_ATTR_TYPE_MAX_NUM }, (_, i) => values[i] ?? 0);
  return {
    idEquip: server.newId(),
    itemType,
    idOwner: 0,
    bind: 0,
    idSuit: isDark && dice.hits(SUIT_PERCENT) ? dice.pick(SUITS) : 0,
    arrType: padded(words.map(([effect]) => effect)),
    arrVal: padded(words.map(([, least, most]) => dice.between(least, most))),
    idMagic1: isDark ? second.id : 0,
    idMagic2: 0,
    idSkill1: row.sk_quality >= GOLD ? first.id : 0,
    idSkill2: 0,
    realLevDecay: dice.pick(LEVEL_REDUCTIONS),
    realScore: dice.between(row.sk_score_min, row.sk_score_max),
    expireTime: 0,
    arrInscriptio: new Array(WICKED_EQUIP_INSCRIPTION_NUM_MAX).fill(0),
  };
}

/** Gives the player a new piece with random attributes and skills. `given` replaces any of its values. */
export function addPiece(actor: Actor, itemType: number, given: Partial<Piece> = {}): Piece {
  return receivePiece(actor, { ...rollPiece(actor.server, diceOf(actor, 'wicked'), itemType), ...given });
}

/** Gives the player a time-limited piece, which is lost unless he claims it within a day. */
export const dropPiece = (actor: Actor, itemType: number): Piece => addPiece(actor, itemType, { expireTime: actor.now + DAY_S });

export const dropAnyPiece = (actor: Actor): Piece => dropPiece(actor, diceOf(actor, 'wicked drops').pick(pieceTypes));

function receivePiece(actor: Actor, piece: Piece): Piece {
  piecesOf.of(actor.player)[piece.idEquip] = piece;
  actor.send(wire.parseWickedEquipAdd, piece);
  return piece;
}

/** Changes a piece and sends it to the client, with the new values of the hero who wears it. */
export function changePiece(actor: Actor, piece: Piece, changes: Partial<Piece>): void {
  const wearer = changes.idOwner || piece.idOwner;
  inGroup(actor, UNSHOWN, () => receivePiece(actor, Object.assign(piece, changes)));
  if (wearer) refreshHeroes(actor, [wearer]);
}

export function removePiece(actor: Actor, { idEquip, itemType }: Piece): void {
  delete piecesOf.of(actor.player)[idEquip];
  actor.send(wire.parseItemDel, { ID: idEquip, TypeID: itemType });
}
