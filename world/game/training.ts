import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import type { Actor } from './Actor';
import { attributeOf } from './goods';
import { refreshFormations, renewHero } from './power';

/** Whoever fights for a team learns as it does: no hero of the main formation stays below the team's level. */
export function trainHeroes(actor: Actor): void {
  const { formations, heroes } = actor.player;
  const u8Lev = attributeOf(actor.player, Attr.teamLevel);
  for (const id of formations[FormType.main].posObj)
    if (heroes[id] && (heroes[id].u8Lev ?? 1) < u8Lev) renewHero(actor, heroes[id], { u8Lev });
  refreshFormations(actor);
}
