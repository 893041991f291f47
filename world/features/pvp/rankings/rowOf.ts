import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';

/** A player as the rows of rankings and the arena's opponents have him. */
export function rowOf(actor: Actor) {
  const { id, idServer, level, lookFace, vipLevel, nameFrame, ...sameNames } = appearanceOf(actor);
  return { ...sameNames, idRole: id, GsId: idServer, lev: level, lookface: lookFace, vipLev: vipLevel, nNameFrame: nameFrame };
}
