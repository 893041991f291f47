import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgUserInfo';
import type { Feature } from '../Feature';

/** The record that opens the game: who the player is, and all of his attributes. */
export const loginRecord: Feature = {
  atLogin: (session) => {
    const { id, name, lookFace, attributes } = session.player;
    const values = Object.entries(attributes).map(([key, value]): [number, number | string] => [Number(key), value]);
    session.send(wire.processLoginSuc, new Map([...values, [Attr.roleId, id], [Attr.roleName, name], [Attr.lookFace, lookFace]]));
  },
};
