import * as wire from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature } from '#world/game/Feature';

/** Settings and marks that the client stores on the server, as numbers under keys. */
export const rules = (): Feature => ({
  atLogin: (session) => {
    tellUserData(session);
    session.send(wire.parseUserDataInfoList);
  },
  answers: [
    answer(wire.CreateSetDIYDataReq, (session, { key, value }) => {
      session.player.userData[key] = value;
      session.send(wire.DiyRet, { key });
    }),
  ],
});

/** The client replaces all its data with this list. */
export function tellUserData(actor: Actor): void {
  const values = Object.entries(actor.player.userData).map(([key, value]) => ({ key: Number(key), value }));
  actor.send(wire.parseDiyData, values);
}
