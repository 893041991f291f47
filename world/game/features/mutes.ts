import * as wire from '#wire/MsgT7VQ2';
import { answer, type Feature } from '../Feature';

const MOST = 50;

/** Players whose lines this one does not want to read, and whether he may write any. Nobody here is ever banned. */
export const mutes: Feature = {
  atLogin: (session) => {
    session.send(wire.parseForbitList, { idUsers: session.player.muted });
    session.send(wire.SetUserTipOff);
  },
  answers: [
    answer(wire.CreateForbitPlayer, (session, { idUser, add }) => {
      const { player } = session;
      const others = player.muted.filter((id) => id !== idUser);
      const ok = !add || (idUser !== player.id && others.length < MOST);
      if (ok) player.muted = add ? [...others, idUser] : others;
      session.send(wire.parseForbitRet, { ok, idUser });
    }),
  ],
};
