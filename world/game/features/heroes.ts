import * as wire from '#wire/MsgCard2';
import type { Feature } from '../Feature';

/** The count of a list is one byte. */
const A_LIST = 255;

export const heroes: Feature = {
  atLogin: (session) => {
    const all = Object.values(session.player.heroes);
    for (let i = 0; i < all.length; i += A_LIST) session.send(wire.parseCardInfoList, all.slice(i, i + A_LIST));
  },
};
