import * as wire from '#wire/MsgCommon';
import { answer, type Feature } from '../Feature';

/** The dragons that guilds fight: the city asks for them, and none is awake. */
export const dragons: Feature = {
  answers: [answer(wire.CreateQueryEvilDragonInfo, (session) => session.send(wire.parseEvilDragonInfoList, []))],
};
