import * as wire from '#wire/MsgTimeSyn';
import { answer, type Feature } from '../Feature';
import type { Session } from '../Session';

const tell = (session: Session) => session.send(wire.SetTimeDifValve, { seconds: session.now });

/** The server's time: asked for every 15 seconds, and told unasked at the login. */
export const clock: Feature = { atLogin: tell, answers: [answer(wire.CreateGetTime, tell)] };
