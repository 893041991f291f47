import type { s_equip_item } from '#game/data/tables/s_equip';
import { equipType } from '#world/content/tables/equipment';
import type { Actor } from '#world/game/Actor';
import { diceOf, pickSome } from '#world/game/dice';
import { refuseUnless } from '#world/game/Feature';
import { addEquipment, removeEquipment } from '#world/game/goods';
import type { Equipment } from '#world/game/Player';
import { FIRST_CAMP_STAR } from './content';

/** The camps that a piece can have; 8 is that of the god kings. */
export const PIECE_CAMPS = [1, 2, 3, 4, 5, 6, 8];

export function rowOfPiece({ server }: Actor, piece: Equipment | undefined): s_equip_item {
  const row = piece && server.tables.row<s_equip_item>('s_equip', { sk_id: piece.TypeID });
  refuseUnless(row, 'no such piece');
  return row;
}

/** Removes `count` free pieces of the same position and star, and returns the row of the first one. */
export function consumePieces(actor: Actor, ids: readonly number[], count: number): s_equip_item {
  refuseUnless(ids.length === count && new Set(ids).size === count, `it takes ${count} different pieces`);
  const kinds = ids.map((id) => rowOfPiece(actor, actor.player.equipment[id]));
  const [first] = kinds;
  refuseUnless(
    kinds.every(({ sk_pos, sk_star }) => sk_pos === first.sk_pos && sk_star === first.sk_star),
    'pieces of several kinds',
  );
  refuseUnless(
    ids.every((id) => !actor.player.equipment[id].owner),
    'a piece is worn',
  );
  removeEquipment(actor, ids);
  return first;
}

/** Adds a piece with a random profession. A good one also gets a random camp. */
export function makePiece(actor: Actor, star: number, position: number): void {
  const dice = diceOf(actor, 'forge/pieces');
  const [[profession], [camp]] = [pickSome(dice, [1, 2, 3, 4], 1), pickSome(dice, PIECE_CAMPS, 1)];
  addEquipment(actor, equipType(star, profession, position), star >= FIRST_CAMP_STAR ? camp : 0);
}
