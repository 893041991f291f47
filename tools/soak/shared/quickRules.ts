import type { Actor } from '#world/game/Actor';
import { type FeatureFile, Rulebook } from '#world/game/Rulebook';
import { remembered } from '#world/game/remembered';
import { isResident } from '#world/game/residents';

/** The same rules, but residents take no notice of new days. They are most of the players, and would take most of the time. */
export const quickRules = remembered(({ features }: Rulebook) => {
  const forPlayers = (run?: (actor: Actor) => void) => run && ((actor: Actor) => isResident(actor.player) || run(actor));
  const quick = ({ file, feature }: FeatureFile) => ({
    file,
    feature: { ...feature, newDay: forPlayers(feature.newDay), newWeek: forPlayers(feature.newWeek) },
  });
  return new Rulebook(features.map(quick));
});
