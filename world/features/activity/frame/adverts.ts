import { UserData } from '#wire/UserData';
import type { Actor } from '#world/game/Actor';
import { activitiesOf, editionOf } from './calendar/state';

/** Marks the pages that advertise today's activities, or one of them, as declined, as if the player had ticked "do not show again". */
export function declineAdverts(actor: Actor, only?: number): void {
  for (const activity of activitiesOf(actor.server)) {
    if (only && activity.id !== only) continue;
    const edition = activity.push && editionOf(actor.server, activity, actor);
    if (activity.push && edition) actor.player.userData[UserData.activityPushFirst + activity.push.order - 1] = edition.start;
  }
}
