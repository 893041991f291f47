import * as wire from '#wire/MsgCard2';
import type { Feature } from '../Feature';

/** Activities: none runs yet, and an empty list of their versions says so. */
export const activities: Feature = {
  atLogin: (session) => session.send(wire.parseVersion, []),
};
