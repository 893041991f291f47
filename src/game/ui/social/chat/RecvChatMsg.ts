import { IsMe } from '#game/ui/common/main/players';
import { LINE_KINDS } from './channels';
import type { CodedKind } from './coded/codedLines';
import { E_CHAT_TYPE } from './E_CHAT_TYPE';

/** What a coded line can hold, in the order of the slots. */
export const PARAM_NAMES = [
  'pMapID',
  'pMapType',
  'pEventID',
  'pPkName1',
  'pPkName2',
  'pReportID',
  'pTopType',
  'pGuildHelpID',
  'pGuildHelpItem',
  'pGuildName',
  'pGuildID',
  'pGuildLev',
  'pGuildNeedPower',
  'pGuildBossHP',
  'pMineName',
  'pMineIndex',
  'pEudWeight',
  'pEudName',
  'pEudQua',
  'pEudScore',
  'pEudemonID',
  'pOwnerID',
] as const;

/** The parameters that are text; all others are whole numbers. */
export const TEXT_PARAMS = ['pPkName1', 'pPkName2', 'pGuildName', 'pMineName', 'pEudWeight', 'pEudName'] as const;

export type ParamName = (typeof PARAM_NAMES)[number];
type Params = { readonly [N in ParamName]: N extends (typeof TEXT_PARAMS)[number] ? string | 0 : number };

/** Each slot can be read by its name: `line.pMapID` is `line.GetParam(0)`. */
const WithNamedParams = class {} as new () => Params;

/** One line of chat. */
export class RecvChatMsg extends WithNamedParams {
  /** A copy keeps the channel of the line that it copies. */
  type: number = E_CHAT_TYPE.eCT_NONE;
  /** 0 for a line of the system. */
  idSender = 0;
  /** The private partner, or the guild. */
  idReceiver = 0;
  name = '';
  lev = 0;
  vip = 0;
  lookface = 0;
  growthVip = 0;
  /** In seconds. */
  nTime = 0;
  headFrame = 0;
  nNameFrame = 0;
  nChatBubble = 0;
  /** The sender's server, for a line between servers. */
  gs?: number;
  /** The line as received. */
  msg = '';
  /** Marked-up text to show; empty until the line is decoded. */
  traneStr = '';
  /** The function that a tap leads to. */
  transGetway = 0;
  /** Once it is decoded: which of the coded lines it is, if any. */
  coded?: CodedKind;
  paramObj: Record<number, number | string> = {};

  /** `RecvChatMsg.of({ type: E_CHAT_TYPE.eCT_GUILD, idSender, name, nTime, msg })` */
  static of(fields: Partial<RecvChatMsg>): RecvChatMsg {
    return Object.assign(new RecvChatMsg(), fields);
  }

  get isMe(): boolean {
    return !!this.idSender && IsMe(this.idSender);
  }

  get otherID(): number {
    return this.isMe ? this.idReceiver : this.idSender;
  }

  /** The channel. The world's lines are told apart by whether a player wrote them. */
  get kind(): number {
    if (this.type !== E_CHAT_TYPE.eCT_WORLD) return this.type;
    return this.idSender ? E_CHAT_TYPE.eCT_WORLD_chat : E_CHAT_TYPE.eCT_WORLD_sys;
  }

  get ChatMsgTypeImg(): string | undefined {
    return LINE_KINDS[this.kind]?.icon;
  }

  SetParam(slot: number, value: number | string): void {
    this.paramObj[slot] = value;
  }

  GetParam(slot: number): number | string {
    return this.paramObj[slot] || 0;
  }

  /** Copies all but the receiver and the server. */
  Clone(into = new RecvChatMsg()): RecvChatMsg {
    const { idReceiver, gs } = into;
    return Object.assign(into, this, { idReceiver, gs, paramObj: { ...this.paramObj } });
  }
}

for (const [slot, name] of PARAM_NAMES.entries())
  Object.defineProperty(WithNamedParams.prototype, name, {
    get(this: RecvChatMsg) {
      return this.GetParam(slot);
    },
  });
