/** Sends lines to their readers. The chat's own rules use this, and features that announce something. */
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { escapeMarkup } from '#platform/text/markup';
import type { RecordOf } from '#wire/layout';
import { OnTalk } from '#wire/MsgTalk';
import { parseRecvChatMsg } from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import type { GameServer } from '#world/game/GameServer';
import { playerPart, realmPart } from '#world/game/parts';
import texts from './texts.json' with { type: 'json' };

type Line = Partial<RecordOf<typeof parseRecvChatMsg.body>>;

const KEPT_LINES = 20;
/** The text attribute of lines that scroll across the screen. */
const BROADCAST = 2106;

/** The latest lines, the oldest first: those for everybody by channel, and those for guilds by guild. */
const said = realmPart('social/chat', () => ({ channels: {} as Record<number, Line[]>, guilds: {} as Record<number, Line[]> }));
const whispered = playerPart('social/chat', () => ({ lines: [] as Line[] }));

/**
 * Sends a line of a player. `idReceiver` is his guild, or the receiver of a private line. The sender's details come from the server, not
 * from his client.
 */
export function speak(actor: Actor, type: E_CHAT_TYPE, text: string, idReceiver = 0): void {
  const { id, name, level, vipLevel, lookFace, growthVip, headFrame, nameFrame, chatFrame } = appearanceOf(actor);
  const looks = { lev: level, vip: vipLevel, lookface: lookFace, growthVip, headFrame, nameFrame, chatBubble: chatFrame };
  deliver(actor.server, { type, idSender: id, idReceiver, name, ...looks, text, time: actor.now });
}

/**
 * Sends a system message to all players, or to a guild. The text is markup of at most 255 bytes: put players' names in with `highlighted`.
 */
export function announce(server: GameServer, text: string, idGuild = 0): void {
  deliver(server, { type: idGuild ? E_CHAT_TYPE.eCT_GUILD : E_CHAT_TYPE.eCT_WORLD, idReceiver: idGuild, text, time: server.now });
}

/** Scrolls a text across the screens of all online players. It is markup too. Texts with a lower level are shown first. */
export function broadcast(server: GameServer, text: string, level = 0): void {
  server.tellAll(OnTalk, { unTxtAttribute: BROADCAST, szTalk: level ? `${texts[320000225]}${level}】${text}` : text });
}

/** A player's name in gold, for the texts of `announce` and `broadcast`. */
export const highlighted = (name: string): string => `<font color=0xFFD23C stroke=2 strokeColor=0x3A2008>${escapeMarkup(name)}</font>`;

/** Adds a button to an announcement that leads to a function. */
export const withJump = (text: string, func: number): string => `${text}${texts[320000215]}${func}】`;

/** Sends the latest lines from before the login. */
export function tellLatestLines(actor: Actor): void {
  const { channels, guilds } = said.of(actor.server);
  const lines = [...Object.values(channels).flat(), ...(guilds[appearanceOf(actor).idGuild] ?? []), ...whispered.of(actor.player).lines];
  for (const line of lines) actor.send(parseRecvChatMsg, line);
}

function deliver(server: GameServer, line: Line): void {
  const { type = 0, idSender = 0, idReceiver = 0 } = line;
  const { channels, guilds } = said.of(server);
  if (type === E_CHAT_TYPE.eCT_PRIVATE) {
    for (const party of [idSender, idReceiver].flatMap((id) => server.actorOf(id) ?? [])) {
      keep(whispered.of(party.player).lines, line);
      party.send(parseRecvChatMsg, line);
    }
  } else if (type === E_CHAT_TYPE.eCT_GUILD) {
    keep((guilds[idReceiver] ??= []), line);
    server.tellAll(parseRecvChatMsg, line, (session) => appearanceOf(session).idGuild === idReceiver);
  } else {
    keep((channels[type] ??= []), line);
    server.tellAll(parseRecvChatMsg, line);
  }
}

function keep(lines: Line[], line: Line): void {
  lines.push(line);
  lines.splice(0, lines.length - KEPT_LINES);
}
