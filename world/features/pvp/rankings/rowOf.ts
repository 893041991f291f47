import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';

/** A player's details under the names that the messages of rankings and of the arena's opponents use. */
export function rowOf(actor: Actor) {
  const { id, idServer, level, lookFace, vipLevel, nameFrame, ...sameNames } = appearanceOf(actor);
  return { ...sameNames, idRole: id, GsId: idServer, lev: level, lookface: lookFace, vipLev: vipLevel, nNameFrame: nameFrame };
}
