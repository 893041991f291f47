import * as wire from '#wire/MsgRoleAttr';
import type { Feature } from '../Feature';

export const bag: Feature = {
  atLogin: (session) => {
    session.send(wire.parseItemAddList, Object.values(session.player.items));
    session.send(wire.parseEquipAddList, Object.values(session.player.equipment));
  },
};
