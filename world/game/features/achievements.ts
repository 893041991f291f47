import * as wire from '#wire/MsgAchieve2';
import type { Feature } from '../Feature';

export const achievements: Feature = {
  atLogin: (session) => session.send(wire.parseAcieveUserValList, []),
};
