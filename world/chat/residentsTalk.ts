import { unicodeToUtf8 } from '#wire/utf8';
import { SMALL_TALK } from '#world/features/social/chat/phrases';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { residentsOf } from '#world/game/residents';
import type { World } from '#world/game/World';
import type { ChatServer, Speaker } from './ChatServer';

/** How many residents of a server use the chat. Only the strongest ones have the required level. */
const TALKERS = 7;

/** Returns a function that posts the next phrase by the next resident. The servers take turns. */
export function residentsTalk(chat: ChatServer, { servers }: World): () => void {
  let turn = 0;
  const next = () => speakerOf(residentsOf(servers[turn % servers.length]).reverse()[turn % TALKERS]);
  return () => chat.sayToListeners(next, SMALL_TALK[++turn % SMALL_TALK.length]);
}

function speakerOf(resident: Actor): Speaker {
  const { id, idServer, name, level, vipLevel, growthVip, lookFace, headFrame, nameFrame, chatFrame } = appearanceOf(resident);
  const frames = { lookfaceframe: headFrame, namframe: nameFrame, chatbuble: chatFrame };
  return {
    userid: String(id),
    gs: idServer,
    name: unicodeToUtf8(name),
    lev: level,
    vip: vipLevel,
    growthvip: growthVip,
    lookface: lookFace,
    ...frames,
  };
}
