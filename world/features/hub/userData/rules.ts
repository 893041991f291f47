import * as wire from '#wire/Msgh5new';
import { answer, type Feature } from '#world/game/Feature';

/** What the client keeps here: settings and marks, as numbers under keys. */
export const rules = (): Feature => ({
  atLogin: (session) => {
    const values = Object.entries(session.player.userData).map(([key, value]) => ({ key: Number(key), value }));
    session.send(wire.parseDiyData, values);
    session.send(wire.parseUserDataInfoList);
  },
  answers: [
    answer(wire.CreateSetDIYDataReq, (session, { key, value }) => {
      session.player.userData[key] = value;
      session.send(wire.DiyRet, { key });
    }),
  ],
});
