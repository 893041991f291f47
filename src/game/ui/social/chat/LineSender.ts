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
const NO_NETWORK = 200;
const TOO_FAST = 310000105;
const SAID_ALREADY = 510000347;

/** The text without its line breaks. If it is empty, the player is told so. */
export function typedLine(input: string): string {
  const line = input.replace(/[\r\n]/g, '');
  if (!line) errorTip_strGet(NOTHING_TYPED);
  return line;
}

/**
 * Sends what the player types, for the chat window and the barrage. It checks the pause between two lines, repetitions and forbidden
 * words. The pause is counted for each instance.
 */
export class LineSender {
  /** True from `Check` until `Done`. The owner ignores further lines during this time. */
  mSending = false;
  /** Channel → when the player last wrote there, in seconds. */
  private readonly mSendTime = new Map<number, number>();

  /** `refusesAtZero`: whether a line is still refused when `SecondsLeft` is 0. */
  constructor(private readonly refusesAtZero = false) {}

  /** In how many seconds the player may write again. Negative if he already may. */
  SecondsLeft(channel: number): number {
    return s_config.Ins.QueryVal('SEND_TIME_INTERVAL') + (this.mSendTime.get(channel) ?? 0) - TimeSeviceGet.Ins.NowSec;
  }

  /** Refuses lines that come too soon or repeat the last one, and tells the player. Private lines may be repeated to another partner. */
  MaySend(channel: number, text: string, idPartner = 0): boolean {
    const { mLastSendStr, mLastSendID } = ZXChatMgr.Ins;
    const isEarly = this.SecondsLeft(channel) >= (this.refusesAtZero ? 0 : 1);
    const isRepeat = !!mLastSendStr && text.trim() === mLastSendStr.trim() && (!idPartner || idPartner === mLastSendID);
    if (isEarly || isRepeat) errorTip_strGet(isEarly ? TOO_FAST : SAID_ALREADY);
    return !isEarly && !isRepeat;
  }

  /** Masks forbidden words. `checked` gets the result, and must call `Done`. It is not called if the text is refused at once. */
  Check(text: string, checked: (accepted: boolean, masked: string) => void): void {
    this.mSending = true;
    if (!checkInput(text, ZX_GLOBAL.BARRAGE_MAX_LENGTH, this, (accepted, masked = '') => checked(accepted, masked), true)) this.Done();
  }

  /** Starts the pause, and remembers the line, so that a repetition is recognised. */
  Note(channel: number, typed: string): void {
    this.mSendTime.set(channel, TimeSeviceGet.Ins.NowSec);
    ZXChatMgr.Ins.mLastSendStr = typed;
  }

  /**
   * The line appears in the chat only when the server has sent it back. Returns false if the connection is down. Then the player is told, and
   * the line should stay in its field.
   */
  Send(channel: number, text: string, idTarget = 0): boolean {
    const sent = channel >= E_CHAT_TYPE.CS_NORMAL ? MsgWob.Send(text, channel) : MsgVD.CreateChatMsg(channel, text, idTarget).send();
    if (!sent) errorTip_strGet(NO_NETWORK);
    return sent;
  }

  Done(): void {
    this.mSending = false;
  }
}
