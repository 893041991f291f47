import * as wire from '#wire/MsgT7VQ2';
import { answer, type Feature } from '#world/game/Feature';
import { playerPart } from '#world/game/parts';

const MOST = 50;

export const muted = playerPart('social/mutes', () => ({ ids: [] as number[] }));

/** The players whose lines a player does not want to see. */
export const rules = (): Feature => ({
  atLogin: (session) => {
    session.send(wire.parseForbitList, { idUsers: muted.of(session.player).ids });
  },
  answers: [
    answer(wire.CreateForbitPlayer, (session, { idUser, add }) => {
      const { player } = session;
      const others = muted.of(player).ids.filter((id) => id !== idUser);
      const ok = !add || (idUser !== player.id && others.length < MOST);
      if (ok) muted.of(player).ids = add ? [...others, idUser] : others;
      session.send(wire.parseForbitRet, { ok, idUser });
    }),
  ],
});
