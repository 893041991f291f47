import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { CreateQueryHeadUrl, OnHeadUrlRet } from '#wire/Msgh5new';
import { CreateChatMsg } from '#wire/MsgVD';
import { appearanceOf } from '#world/game/appearance';
import { countDeed } from '#world/game/deeds';
import { realmDice } from '#world/game/dice';
import { answer, answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { addToAttribute, clearAttributes } from '#world/game/goods';
import { isOnline, isResident, residentsOf } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { Alarm } from '#world/game/schedule';
import { areFriends } from '../friends/relations';
import { announce, broadcast, highlighted, speak, tellLatestLines, withJump } from './lines';
import { meanwhile } from './meanwhile';
import { PRIVATE_ANSWERS, SMALL_TALK } from './phrases';

const { eCT_WORLD, eCT_GUILD, eCT_PRIVATE } = E_CHAT_TYPE;

/** The attributes that count the lines which the player has typed today. */
const LINES_TODAY: Readonly<Record<number, number>> = {
  [eCT_WORLD]: Attr.worldChatLines,
  [eCT_GUILD]: Attr.guildChatLines,
  [eCT_PRIVATE]: Attr.privateChatLines,
};
const ANSWER_AFTER_S = 3;
/** The broadcast level of unimportant news. */
const GOSSIP = 1;

const answerDue = new Alarm<{ idResident: number; idPlayer: number }>('social/private answer');

/** The chat channels of a game server. Residents write in them too. The channel between servers is in `world/chat/`. */
export const rules = (): Feature => ({
  afterLogin: tellLatestLines,
  newDay: (actor) => clearAttributes(actor, ...Object.values(LINES_TODAY)),
  schedule: [meanwhile(79, letResidentTalk), meanwhile(419, praiseResident)],
  answers: [
    answerCase(CreateChatMsg, 'channel', [eCT_WORLD, eCT_GUILD, eCT_PRIVATE], say),
    answer(CreateQueryHeadUrl, (session, { idUser, key }) => {
      const owner = session.server.world.servers.flatMap(({ realm }) => realm.players[idUser] ?? []).at(0);
      session.send(OnHeadUrlRet, { idUser, key, url: owner?.avatarUrl });
    }),
  ],
  adds: [answerDue.on(answerPrivately)],
  commands: { gossip: ({ server }) => praiseResident(server) },
});

/** Sends a typed line. `flag` marks lines that a feature of the client has written; they do not count for the day's limit. */
function say(session: Session, { channel, idTarget, flag, text }: RequestOf<typeof CreateChatMsg>): void {
  const { server, player, now } = session;
  refuseUnless(text.trim(), 'an empty line');
  if (channel === eCT_GUILD) refuseUnless(idTarget && idTarget === appearanceOf(session).idGuild, `not in guild ${idTarget}`);
  if (channel === eCT_PRIVATE) refuseUnless(areFriends(player, idTarget), `${idTarget} is no friend`);
  speak(session, channel, text, channel === eCT_WORLD ? 0 : idTarget);
  if (flag) return;
  addToAttribute(session, LINES_TODAY[channel]);
  countDeed(session, 'chatLine', 1, channel);
  const partner = channel === eCT_PRIVATE && server.actorOf(idTarget);
  if (partner && isResident(partner.player) && isOnline(partner))
    answerDue.set(server, player.id, now + ANSWER_AFTER_S, { idResident: idTarget, idPlayer: player.id });
}

// ---- residents

function answerPrivately(server: GameServer, { idResident, idPlayer }: { idResident: number; idPlayer: number }): void {
  const resident = server.actorOf(idResident);
  if (resident && areFriends(resident.player, idPlayer))
    speak(resident, eCT_PRIVATE, realmDice(server, 'chat').pick(PRIVATE_ANSWERS), idPlayer);
}

const somebodyOn = (server: GameServer) => realmDice(server, 'chat').pick(residentsOf(server).filter(isOnline));

/** Makes a resident write a line: in the world channel or, every other time, in his guild's channel if he has one. */
function letResidentTalk(server: GameServer): void {
  const resident = somebodyOn(server);
  const dice = realmDice(server, 'chat');
  const idGuild = dice.pick([0, appearanceOf(resident).idGuild]);
  speak(resident, idGuild ? eCT_GUILD : eCT_WORLD, dice.pick(SMALL_TALK), idGuild);
}

function praiseResident(server: GameServer): void {
  const news = `${highlighted(somebodyOn(server).player.name)} has called a legendary hero!`;
  broadcast(server, news, GOSSIP);
  announce(server, withJump(news, Func.recruitment));
}
