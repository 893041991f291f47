/*
 * Creates the role of an account that has none. `createRole` refuses a second role or an unknown
 * head, has `judgeName` rate the name and sends the verdict. Only an accepted name leads on to a
 * new player, who is stored under the account's `uid` before the session enters the game with him.
 * After a rejected name nothing has changed, so the client can try another.
 */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { RecordOf } from '#wire/layout';
import * as naming from '#wire/Msgdbthread';
import * as wire from '#wire/MsgNewbie';
import * as MsgReconnect from '#wire/MsgReconnect';
import { _MAX_NAMESIZE } from '#wire/sizes';
import { getUtf8ByteLen } from '#wire/utf8';
import { answer, type Feature, refuseUnless } from '../Feature';
import type { GameServer } from '../GameServer';
import { newPlayer } from '../newPlayer';
import type { Session } from '../Session';

export enum NameAnswer {
  accepted = 0,
  taken = 1,
  /** Empty, too long, or with characters that no name has. */
  impossible = 3,
}

/** A new account has no role until it has found a name. */
export const roles: Feature = { answers: [answer(wire.create, createRole)] };

/**
 * Answers a bad name with a code but refuses the other two conditions outright, before the name is
 * looked at. The player is registered in `server.players` before `enter`, and from then on
 * `judgeName` finds his name taken.
 */
function createRole(session: Session, { name, lookFace, avatarUrl }: RecordOf<(typeof wire.create)['body']>): void {
  const { server, uid, now } = session;
  refuseUnless(!session.hasPlayer, 'has a role already');
  refuseUnless(ZX_GLOBAL.COMMON_HEAD.includes(lookFace), `nobody begins with head ${lookFace}`);
  const result = judgeName(server, name);
  session.send(naming.OnNameRet, { result });
  if (result !== NameAnswer.accepted) return;
  const player = newPlayer({ id: server.newRoleId(), uid, name, lookFace, avatarUrl }, server.tables, now, server.openedAt);
  server.players.set(uid, player);
  session.send(MsgReconnect.OnBtn_AfterNameLogin);
  session.enter(player);
}

/**
 * Length is measured in UTF-8 bytes, not characters: a name of four "é" counts as 8. A name of
 * nothing but spaces is impossible, yet outer spaces are otherwise kept and compared.
 */
export function judgeName(server: GameServer, name: string): NameAnswer {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: those are what it looks for
  if (!name.trim() || /[\u0000-\u001f\u007f]/.test(name) || getUtf8ByteLen(name) > _MAX_NAMESIZE) return NameAnswer.impossible;
  // The comparison is exact, so "Ada" and "ada" are two names. It walks through all players of
  // this server.
  return [...server.players.values()].some((player) => player.name === name) ? NameAnswer.taken : NameAnswer.accepted;
}
