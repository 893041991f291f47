import { IsMe } from '#game/ui/common/main/players';
import { LINE_KINDS } from './channels';
import type { CodedKind } from './coded/codedLines';
import { E_CHAT_TYPE } from './E_CHAT_TYPE';

/** The parameters that a coded line can have (see `codedLines`). Their places in this list are their slots. */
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

/** These parameters are texts; all others are whole numbers. */
export const TEXT_PARAMS = ['pPkName1', 'pPkName2', 'pGuildName', 'pMineName', 'pEudWeight', 'pEudName'] as const;

export type ParamName = (typeof PARAM_NAMES)[number];
type Params = { readonly [N in ParamName]: N extends (typeof TEXT_PARAMS)[number] ? string | 0 : number };

/** Gives each parameter a getter with its name: `line.pMapID` is `line.GetParam(0)`. */
const WithNamedParams = class {} as new () => Params;

/** One line of chat. */
export class RecvChatMsg extends WithNamedParams {
  /** One of `E_CHAT_TYPE`. It does not change if the line is copied to the list of another channel. */
  type: number = E_CHAT_TYPE.eCT_NONE;
  /** The id of the sender; 0 for a line of the system. */
  idSender = 0;
  /** The partner of a private line, or the guild. */
  idReceiver = 0;
  name = '';
  lev = 0;
  vip = 0;
  lookface = 0;
  growthVip = 0;
  /** When it was written, in seconds of server time. */
  nTime = 0;
  headFrame = 0;
  nNameFrame = 0;
  nChatBubble = 0;
  /** The sender's server. Only lines between servers have it. */
  gs?: number;
  /** The text as it was received. */
  msg = '';
  /** The text that is shown, with markup. Empty until the line is decoded. */
  traneStr = '';
  /** The function that a tap on the line opens. */
  transGetway = 0;
  /** The kind of a coded line. Undefined for other lines, and until the line is decoded. */
  coded?: CodedKind;
  paramObj: Record<number, number | string> = {};

  /** For example `RecvChatMsg.of({ type: E_CHAT_TYPE.eCT_GUILD, idSender, name, nTime, msg })`. */
  static of(fields: Partial<RecvChatMsg>): RecvChatMsg {
    return Object.assign(new RecvChatMsg(), fields);
  }

  get isMe(): boolean {
    return !!this.idSender && IsMe(this.idSender);
  }

  get otherID(): number {
    return this.isMe ? this.idReceiver : this.idSender;
  }

  /** The channel. For the world channel, it differs between lines of players and those of the system. */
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

  /** Copies everything except the receiver and the server. */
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
