import { errorTip_strGet } from '#core/base/tips';
import { checkInput } from '#game/check/checkInput';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MsgVD } from '#game/msg/MsgVD';
import { MsgWob } from '#game/msg/MsgWob';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { E_CHAT_TYPE } from './E_CHAT_TYPE';
import { ZXChatMgr } from './ZXChatMgr';

const NOTHING_TYPED = 105;
const TOO_FAST = 310000105;
const SAID_ALREADY = 510000347;

/** What the player has typed, as one line. If that is nothing, he is told so. */
export function typedLine(input: string): string {
  const line = input.replace(/[\r\n]/g, '');
  if (!line) errorTip_strGet(NOTHING_TYPED);
  return line;
}

/**
 * The way of a typed line to its channel, for the chat window and the barrage: the pause between two lines, the test for repeats,
 * the word check, and the route. Each window has one of its own, and so its own pauses.
 */
export class LineSender {
  /** From the word check until `Done`; further lines are to be ignored meanwhile. */
  mSending = false;
  /** When the player last wrote, by channel, in seconds. */
  private readonly mSendTime = new Map<number, number>();

  /** `refusesAtZero`: the second in which the pause runs out still belongs to it. */
  constructor(private readonly refusesAtZero = false) {}

  /** Seconds until the player may write again; negative once he may. */
  SecondsLeft(channel: number): number {
    return s_config.Ins.QueryVal('SEND_TIME_INTERVAL') + (this.mSendTime.get(channel) ?? 0) - TimeSeviceGet.Ins.NowSec;
  }

  /** Whether a line comes neither too soon nor a second time; if it does, the player is told. Another private partner may hear it again. */
  MaySend(channel: number, text: string, idPartner = 0): boolean {
    const { mLastSendStr, mLastSendID } = ZXChatMgr.Ins;
    const isEarly = this.SecondsLeft(channel) >= (this.refusesAtZero ? 0 : 1);
    const isRepeat = !!mLastSendStr && text.trim() === mLastSendStr.trim() && (!idPartner || idPartner === mLastSendID);
    if (isEarly || isRepeat) errorTip_strGet(isEarly ? TOO_FAST : SAID_ALREADY);
    return !isEarly && !isRepeat;
  }

  /** Has the words checked. Unless the text is refused at once, `checked` gets it with the offending words masked, and calls `Done`. */
  Check(text: string, checked: (accepted: boolean, masked: string) => void): void {
    this.mSending = true;
    if (!checkInput(text, ZX_GLOBAL.BARRAGE_MAX_LENGTH, this, (accepted, masked = '') => checked(accepted, masked), true)) this.Done();
  }

  /** Begins the pause, and remembers the line for the test of repeats. */
  Note(channel: number, typed: string): void {
    this.mSendTime.set(channel, TimeSeviceGet.Ins.NowSec);
    ZXChatMgr.Ins.mLastSendStr = typed;
  }

  /** The player sees his line when the server has sent it back. */
  Send(channel: number, text: string, idTarget = 0): void {
    if (channel >= E_CHAT_TYPE.CS_NORMAL) MsgWob.Send(text, channel);
    else MsgVD.CreateChatMsg(channel, text, idTarget).send();
  }

  Done(): void {
    this.mSending = false;
  }
}
