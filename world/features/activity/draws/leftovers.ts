import type { Actor } from '#world/game/Actor';
import { withhold } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { isResident } from '#world/game/residents';
import { activityOf } from '../frame/calendar/state';
import type { ActHooks } from '../frame/server';

/**
 * Mails what players have won in an activity and left there. `take` gives it to a player, or nothing if there is none:
 *
 * ```ts
 * actHooks.add(PUZZLE, { ends: mailLeftovers(takeAll) })
 * ```
 */
export const mailLeftovers =
  (take: (actor: Actor) => void): ActHooks['ends'] =>
  (server, actId) => {
    const title = activityOf(server, actId)?.title ?? '';
    for (const actor of server.everybody.filter(({ player }) => !isResident(player))) {
      const goods = withhold(actor, () => take(actor));
      if (goods.length) sendMail(actor, { title, text: 'You have won this and left it behind.', goods });
    }
  };
