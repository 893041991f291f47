import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import * as naming from '#wire/Msgdbthread';
import * as wire from '#wire/MsgNewbie';
import * as MsgReconnect from '#wire/MsgReconnect';
import { NameAnswer } from '#wire/NameAnswer';
import { _MAX_NAMESIZE } from '#wire/sizes';
import { getUtf8ByteLen } from '#wire/utf8';
import type { Actor } from '#world/game/Actor';
import { countDeed, deedsOf } from '#world/game/deeds';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { newPlayer } from '#world/game/newPlayer';
import type { Session } from '#world/game/Session';

/** The roles of accounts. A new account gets one when it has found a name. */
export const rules = (): Feature => ({
  // A day is counted after all other features have begun it.
  order: 100,
  upToDate: countDay,
  afterLogin: countDay,
  newDay: (actor) => actor.server.sessionOf(actor.player) && countDay(actor),
  answers: [answer(wire.create, createRole)],
});

function countDay(actor: Actor): void {
  if (!deedsOf(actor, 'dayPlayed').today) countDeed(actor, 'dayPlayed');
}

function createRole(session: Session, { name, lookFace, avatarUrl }: RequestOf<typeof wire.create>): void {
  const { server, uid } = session;
  refuseUnless(!session.hasPlayer, 'has a role already');
  refuseUnless(ZX_GLOBAL.COMMON_HEAD.includes(lookFace), `nobody begins with head ${lookFace}`);
  const code = judgeName(server, name);
  session.send(naming.OnNameRet, { code });
  if (code !== NameAnswer.accepted) return;
  const player = newPlayer(server, { id: server.newRoleId(), uid, name, lookFace, avatarUrl });
  session.send(MsgReconnect.OnBtn_AfterNameLogin);
  session.enter(player);
}

export function judgeName(server: GameServer, name: string): NameAnswer {
  if (!isReadable(name) || getUtf8ByteLen(name) > _MAX_NAMESIZE) return NameAnswer.impossible;
  return server.everybody.some(({ player }) => player.name === name) ? NameAnswer.taken : NameAnswer.accepted;
}

/** Matches an emoji that is put together from others by invisible joiners, such as a family. */
const EMOJI = /\p{Extended_Pictographic}\p{Emoji_Modifier}?\ufe0f?(\u200d\p{Extended_Pictographic}\p{Emoji_Modifier}?\ufe0f?)*/gu;
/** Matches characters that show nothing, break the line or turn the text around. U+2800 is an empty sign of Braille. */
const HIDDEN = /[\p{Cc}\p{Cs}\p{Zl}\p{Zp}\p{Default_Ignorable_Code_Point}\u2800]/u;

/** Whether a name shows all that it consists of. Otherwise it could look like somebody else's, or like none. */
export const isReadable = (name: string): boolean => !!name.trim() && !HIDDEN.test(name.replace(EMOJI, ''));
