import md5 from 'blueimp-md5';
import { strHtmlParse } from '#core/base/strings';
import { KFBattleMgr } from '#game/ui/pvp/crossArena/KFBattleMgr';
import type { RecvChatMsg } from '#game/ui/social/chat/RecvChatMsg';
import { ChatMessageType, PackageType, packMessage, packPackage, unpackMessage, unpackPackages } from '#wire/pomelo';
import { unicodeToUtf8 } from '#wire/utf8';
import type { Gamer } from '#world/game/testing/Gamer';

type Tab = 'btnWorld' | 'btnChat' | 'btnSys' | 'btnGuild' | 'btnPriChat' | 'btnCs';

export const CHAT = 'WndBarrageTalk2';

/** Opens the chat from the map or the city. */
export async function openChat(player: Gamer, tab?: Tab): Promise<void> {
  await player.tap('WndTalkButton', 'btnTalk');
  await (tab ? player.tap(CHAT, tab) : player.sees(CHAT));
}

export async function say(player: Gamer, text: string): Promise<void> {
  await player.type(text, CHAT, 'EditStr');
  await player.tap(CHAT, 'btnSend');
  await player.wait(500);
}

/** The lines of the open channel as "name: words", the oldest first. */
export function chatLines(player: Gamer): string[] {
  const words = ({ traneStr }: RecvChatMsg) => strHtmlParse(traneStr).map(({ text }) => text);
  return (player.items(CHAT, 'DataList') as RecvChatMsg[]).map((line) => `${line.name}: ${words(line).join('')}`);
}

/** Connects a player of another server to the chat between servers. */
export function visitorFrom(player: Gamer, gs: number, name: string) {
  const heard: string[] = [];
  const hear = (frame: Uint8Array) => {
    const messages = unpackPackages(frame).flatMap(({ type, body }) => (type === PackageType.data && unpackMessage(body)) || []);
    for (const { route, body } of messages) if (route === 'onChat') heard.push((body as { content: string }).content);
  };
  const link = player.world.chat.connect({ send: hear, close: () => {} });
  const ask = (route: string, body: object) =>
    link.receive(packPackage(PackageType.data, packMessage({ type: ChatMessageType.request, id: 1, route, body })));
  const { uid, token } = player.world.launcher.accounts.enter(name);
  const group = KFBattleMgr.Ins.pkgroup2;
  link.receive(packPackage(PackageType.handshakeAck));
  const looks = { userid: gs * 1_000_000 + uid, name: unicodeToUtf8(name), lookface: 101000, lev: 55 };
  ask('connector.entryHandler.entry', { uid, token, group, gs, vip: 0, sign: md5(`${uid}${group}${gs}0`), ...looks });
  ask('chat.chatHandler.startRecv', { id: 0 });
  return { heard, say: (content: string) => ask('chat.chatHandler.send', { content, channel: 100 }) };
}
