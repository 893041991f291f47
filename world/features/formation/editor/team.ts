import { FormType } from '#wire/FormType';
import type { Actor } from '#world/game/Actor';
import type { Hero } from '#world/game/Player';

/** The heroes of the main formation. */
export const teamOf = ({ player: { formations, heroes } }: Actor): Hero[] =>
  (formations[FormType.main]?.posObj ?? []).flatMap((id) => heroes[id] ?? []);
