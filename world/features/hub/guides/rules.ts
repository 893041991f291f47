import { UserData } from '#wire/UserData';
import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';

/** By the key under which the client keeps the last guide that a track has begun: the highest id that the track can have. */
const ALL_BEGUN = { [UserData.guideLevelTrack]: 999, [UserData.guideMapTrack]: 1999, [UserData.guideTowerTrack]: 2999 };

/** The guides are the client's business. The server only knows who needs none. */
export const rules = (): Feature => ({
  newPlayer: (actor) => {
    if (actor.server.settings.withoutGuides) passGuides(actor);
    // Guides begin when the popups of a victory have closed, and battles that follow each other by themselves have none.
    else actor.player.userData[UserData.autoNextOff] = 1;
  },
  longTimePlayer: passGuides,
});

function passGuides({ player }: Actor): void {
  Object.assign(player.userData, ALL_BEGUN);
}
