import { MOST_STARS } from '#game/ui/pve/biography/biography';
import { MapType } from '#wire/MapType';
import { packedDate } from '#world/game/calendar';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { mapOf } from '#world/game/mapModes';
import { rulesOfModes } from '../progress/modes';
import { progressOn } from '../progress/progress';
import { earnStars, starsOf } from './stars';

/** The heroic biography. A map can be fought until it has three stars. Some chapters open only a day after the one before. */
export const rules = (): Feature =>
  rulesOfModes({
    type: MapType.heroicBiography,
    canRepeat: true,
    check(actor, map) {
      refuseUnless(progressOn(actor, map.sk_id).stars < MOST_STARS, `map ${map.sk_id} has all its stars`);
      const before = mapOf(actor.server, map.sk_id - 1);
      const mustWait = before && before.sk_chapter !== map.sk_chapter && progressOn(actor, before.sk_id).passDate === packedDate(actor.now);
      refuseUnless(!mustWait, `chapter ${map.sk_chapter} opens tomorrow`);
    },
    canBeRecord: (victory) => starsOf(victory) === MOST_STARS,
    onWon: (actor, map, victory) => earnStars(actor, map.sk_id, starsOf(victory)),
  });
