import { UserData } from '#wire/UserData';
import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';

/** The highest guide id of each track, by the key under which the client stores the last guide that has begun. */
const ALL_BEGUN = { [UserData.guideLevelTrack]: 999, [UserData.guideMapTrack]: 1999, [UserData.guideTowerTrack]: 2999 };

/** The client manages the guides. The server only knows which players need none. */
export const rules = (): Feature => ({
  newPlayer: (actor) => {
    if (actor.server.settings.withoutGuides) passGuides(actor);
    // Guides begin when the popups after a victory are closed. With automatic battles there are no popups.
    else actor.player.userData[UserData.autoNextOff] = 1;
  },
  longTimePlayer: passGuides,
});

function passGuides({ player }: Actor): void {
  Object.assign(player.userData, ALL_BEGUN);
}
