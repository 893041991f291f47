/*
 * Keeps track of who wears which piece of equipment. The `owner` of a piece is the only record of
 * that, 0 for nobody, so a hero's pieces are found by searching all of the player's. A change of
 * owner is also sent to the client, but it does not touch attributes: those follow when the heroes
 * are refreshed.
 */
import type { s_equip_item } from '#game/data/tables/s_equip';
import { ItemAttr } from '#game/model/ZXItemInfo';
import { parseItemUpdate } from '#wire/MsgRoleAttr';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import { ownHero } from '#world/game/heroes';
import type { Equipment, Hero } from '#world/game/Player';
import { refreshHeroes, type Share, valuesOfEffects } from '#world/game/power';

export const wornBy = ({ player }: Actor, { idCard }: Hero): Equipment[] =>
  Object.values(player.equipment).filter(({ owner }) => owner === idCard);

const rowOf = ({ server }: Actor, { TypeID }: Equipment) => server.tables.row<s_equip_item>('s_equip', { sk_id: TypeID });

/** The attributes of the pieces themselves. */
export const shareOfEquipment = (actor: Actor, hero: Hero): Share => ({
  values: wornBy(actor, hero).flatMap((piece) => valuesOfEffects(rowOf(actor, piece))),
});

/** Takes off the pieces that the hero wears already. Any other piece replaces his own in that position, and its former wearer loses it. */
export function setEquipment(actor: Actor, idCard: number, ids: readonly number[]): void {
  const hero = ownHero(actor, idCard);
  const profession = actor.server.tables.row('s_card', { sk_id: hero.idCardType })?.sk_profession;
  const changed = new Set([idCard]);
  const positions = new Set<number>();
  for (const id of ids) {
    const piece = actor.player.equipment[id];
    const row = piece && rowOf(actor, piece);
    refuseUnless(row && row.sk_profession === profession, `piece ${id} is not for him`);
    // Without this, the second piece would push out the first. An id given twice is refused here
    // too.
    refuseUnless(!positions.has(row.sk_pos), 'two pieces for one position');
    positions.add(row.sk_pos);
    // The former wearer has to be noted before `handTo` overwrites him, or he would keep the
    // attributes of the piece.
    changed.add(piece.owner);
    const old = wornBy(actor, hero).find((worn) => rowOf(actor, worn)?.sk_pos === row.sk_pos);
    if (old) handTo(actor, old, 0);
    // If he wore this very piece, the line above has just taken it off, and it stays off.
    if (old !== piece) handTo(actor, piece, idCard);
  }
  refreshHeroes(actor, [...changed]);
}

/** The caller has to refresh the hero, unless he is removed. */
export function takeEquipmentOff(actor: Actor, hero: Hero): void {
  for (const piece of wornBy(actor, hero)) handTo(actor, piece, 0);
}

function handTo(actor: Actor, piece: Equipment, owner: number): void {
  piece.owner = owner;
  actor.send(parseItemUpdate, { ID: piece.ID, attrType: ItemAttr.owner, newValue: owner, TypeID: piece.TypeID });
}
