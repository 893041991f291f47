import * as wire from '#wire/MsgCard2';
import { CreateQueryMsDesitnyTowerToptenz } from '#wire/MsgT7VQ2';
import { answer, type Feature } from '#world/game/Feature';

/** Contests with other players. Nobody has fought in one yet. */
export const rules = (): Feature => ({
  answers: [
    answer(wire.CreatePKEventReq, (session, { kind }) => {
      session.send(wire.parseEventList, { kind });
      session.send(wire.parseEventListEnd);
    }),
    // Tells of those who are in the tower, one by one, and there is nobody.
    answer(CreateQueryMsDesitnyTowerToptenz, () => {}),
  ],
});
