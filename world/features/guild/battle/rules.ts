import * as wire from '#wire/MsgCommon';
import { answer, type Feature } from '#world/game/Feature';

/** The dragons that guilds fight: the city asks for them, and none is awake. */
export const rules = (): Feature => ({
  answers: [answer(wire.CreateQueryEvilDragonInfo, (session) => session.send(wire.parseEvilDragonInfoList, []))],
});
