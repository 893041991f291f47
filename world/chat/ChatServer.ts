import md5 from 'blueimp-md5';
import type { Peer } from '#world/game/Peer';
import { type After, type Body, ChatLink, type ChatRoute } from './ChatLink';

/** What other players see of the author of a line. */
export interface Speaker {
  readonly userid: string;
  /** The name in UTF-8. */
  readonly name: readonly number[];
  readonly vip: number;
  readonly gs: number;
  readonly lookface: number;
  readonly lookfaceframe: number;
  readonly namframe: number;
  readonly chatbuble: number;
  readonly growthvip: number;
  readonly lev: number;
}

interface Line extends Speaker {
  /** The line's id, which increases with each line. */
  readonly id: number;
  readonly time: number;
  readonly content: string;
}

/** A group of game servers with a common chat. */
interface Group {
  readonly lines: Line[];
  readonly listeners: Set<ChatLink>;
}

/** The saved data of the chat. */
export interface ChatState {
  lastId: number;
  /** The latest lines of each group. */
  readonly lines: Record<number, Line[]>;
}

export const newChatState = (): ChatState => ({ lastId: 0, lines: {} });

export interface ChatServerSettings {
  /** The address of the connector to which the gate redirects clients. It is on the same server. */
  readonly connector: { readonly host: string; readonly port: string | number };
  /** Whether a token is valid for the account. */
  readonly check: (uid: number, token: string) => boolean;
  /** Milliseconds since 1970. */
  readonly clock: () => number;
  readonly after: After;
}

const OK = { code: 200 };
const REFUSED = { code: 500 };
const KEPT_LINES = 100;
const LONGEST_LINE = 200;
/** The first channel that does not belong to the game server. */
const FIRST_CHANNEL = 100;

/** The chat between game servers. It has a gate, which returns the address of the connector, and the connector for the chat itself. */
export class ChatServer {
  private readonly groups = new Map<number, Group>();

  constructor(
    private readonly settings: ChatServerSettings,
    private readonly state = newChatState(),
  ) {}

  connectGate(peer: Peer): ChatLink {
    return new ChatLink(peer, { 'gate.gateHandler.queryEntry': () => ({ ...OK, ...this.settings.connector }) }, this.settings.after);
  }

  connect(peer: Peer): ChatLink {
    const routes: Record<string, ChatRoute> = {
      'connector.entryHandler.entry': (body) => {
        const entry = this.admit(body);
        if (!entry) return REFUSED;
        Object.assign(routes, this.talkRoutes(link, entry.speaker, entry.group));
        return OK;
      },
    };
    const link = new ChatLink(peer, routes, this.settings.after);
    return link;
  }

  /** Posts a line by a player without a connection to all groups with listeners. `who` is only called for those. */
  sayToListeners(who: () => Speaker, content: string): void {
    for (const group of this.groups.values()) if (group.listeners.size) this.post(group, who(), content);
  }

  /** Checks a client. The signature shows that the values are unchanged, and the token that the account is correct. */
  private admit(body: Body): { speaker: Speaker; group: number } | undefined {
    const number = (key: string) => Number(body[key]) || 0;
    const [uid, group, gs, vip] = ['uid', 'group', 'gs', 'vip'].map(number);
    if (body.sign !== md5(`${uid}${group}${gs}${vip}`) || !this.settings.check(uid, String(body.token))) return undefined;
    const speaker = {
      userid: String(body.userid),
      name: Array.isArray(body.name) ? body.name.map(Number).slice(0, 32) : [],
      vip,
      gs,
      lookface: number('lookface'),
      lookfaceframe: number('lookfaceframe'),
      namframe: number('nameframe'),
      chatbuble: number('chatbuble'),
      growthvip: number('growthvip'),
      lev: number('lev'),
    };
    return { speaker, group };
  }

  private talkRoutes(link: ChatLink, speaker: Speaker, groupId: number): Record<string, ChatRoute> {
    const group = this.groupOf(groupId);
    link.onEnd = () => void group.listeners.delete(link);
    return {
      'chat.chatHandler.startRecv': ({ id }) => {
        group.listeners.add(link);
        link.push('msgList', { msgs: group.lines.filter((line) => line.id > Number(id)) });
        return OK;
      },
      'chat.chatHandler.stopRecv': () => {
        group.listeners.delete(link);
        return OK;
      },
      'chat.chatHandler.update': () => ({ ...OK, id: group.lines.at(-1)?.id ?? 0 }),
      'chat.chatHandler.send': ({ content, channel }) => {
        if (typeof content !== 'string' || !content.trim() || content.length > LONGEST_LINE || !(Number(channel) >= FIRST_CHANNEL))
          return REFUSED;
        this.post(group, speaker, content);
        return OK;
      },
    };
  }

  private post(group: Group, speaker: Speaker, content: string): void {
    const line = { ...speaker, id: ++this.state.lastId, time: Math.floor(this.settings.clock() / 1000), content };
    group.lines.push(line);
    group.lines.splice(0, group.lines.length - KEPT_LINES);
    for (const listener of group.listeners) listener.push('onChat', line);
  }

  private groupOf(id: number): Group {
    let group = this.groups.get(id);
    if (!group) this.groups.set(id, (group = { lines: (this.state.lines[id] ??= []), listeners: new Set() }));
    return group;
  }
}
