import { Observer } from '#core/host/Observer';
import { SceneMgr } from '#core/scene/SceneMgr';
import { UIMgr } from '#core/window/UIMgr';
import type { GameEvent } from '#platform/events/GameEvent';
import { onReset } from '#platform/reset';
import { GetTime } from '#platform/time/clock';
import { clearTimeOut, guarded, setTimeOut } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';
import type { MessageLayout } from '#wire/message';
import type { DataOf } from './EventData';
import type { Message } from './Message';

/** A request without an answer after this time will get none, provided that the link works. */
export const ANSWER_LIMIT_MS = 8000;

/** The priority of the guard's listeners. The guard is free before the windows get the answer and redraw. */
const BEFORE_WINDOWS = 1;

/** An event of `Observer`, an event together with the data that it must bring, or a message of the server from `src/wire/`. */
type Answer<Id extends Evt> = Id | readonly [event: Id, data: DataOf<Id>] | MessageLayout;

interface Wait {
  readonly onAnswer?: (data: never) => void;
  /** The timer of the time limit. */
  readonly limit: number;
  /** Whether the time limit has passed, or the link was lost. The answer may still come if the link has only been slow. */
  isOverdue: boolean;
  /** Whether a ping has followed the request. If not, nobody would notice a lost link, and the time limit has to be enough. */
  readonly isWatched: boolean;
  /** The ping after which the server owes this guard no answer, because it answers in order. */
  ping: number;
  isEchoed: boolean;
}

/** After a reconnection the server first delivers what the client has missed. So any ping proves that there is no more. */
const ANY_PING = 0;

/** The guards that wait for the answer to a request. */
const waiting = new Map<RequestGuard, Wait>();
let lastPing = ANY_PING;
/** What was last paid for. */
let lastPaid = '';
onReset(() => {
  waiting.clear();
  lastPing = ANY_PING;
  lastPaid = '';
});

/**
 * Allows only one request at a time, so that a double tap does not pay twice. Every request that spends something is sent through a guard.
 *
 * ```ts
 * private readonly guard = new RequestGuard(Evt.cardRankUpAnswered);
 *
 * this.guard.send(MsgCard2.CreateCardUpRank(id), (ok) => ok && successTip_strGet(RANK_RAISED));
 * ```
 *
 * Any of its answers, a relogin or the time limit frees the guard. While the link is silent the request may still be on its way, and a
 * second one would pay again, so the guard then waits until the link is back. The server first delivers what the client has missed, and
 * `onAnswer` is also called for an answer that comes then. If a refusal raises no event, name its message as well:
 * `new RequestGuard(Evt.friendOperationDone, wire.OnOperateRet)`. If the event is also raised for other reasons, name the data that tells
 * them apart: `new RequestGuard([Evt.userRecordArrived, UserRecord.diceGame])`.
 */
export class RequestGuard<out Id extends Evt = Evt> {
  /**
   * Called when the wait is over: the answer has come, or will not come any more. A window can use it if it disables a button while the
   * guard is `busy`.
   */
  onFree?: () => void;
  /** Called after each answer that a guard has waited for, before the windows hear it. */
  static onAnswered?: () => void;

  /** Whether the player pays for something. */
  protected readonly spends: boolean = true;
  /** The data that each event must bring; undefined if any will do. */
  private readonly events = new Map<number, unknown>();
  private readonly messages: MessageLayout[] = [];

  constructor(...answers: readonly Answer<Id>[]) {
    for (const answer of answers) {
      if (typeof answer === 'number') this.events.set(answer, undefined);
      else if ('type' in answer) this.messages.push(answer);
      else this.events.set(...answer);
    }
  }

  get busy(): boolean {
    const wait = waiting.get(this);
    return !!wait && !isLetThrough(wait);
  }

  /** Whether the player waits for any answer. It may also come late, after a reconnection. */
  static get isAnyWaiting(): boolean {
    return waiting.size > 0;
  }

  /**
   * Returns whether the request was sent. It is not sent while another one waits, while the link is down, or if the player cannot have seen
   * yet what he pays for. `onAnswer` is called only if one of the guard's events ends the wait, and gets the data of that event.
   */
  send(request: Message, onAnswer?: (data: DataOf<Id>) => void): boolean {
    if (this.busy || !this.isMeant(request)) return false;
    lastPing = ANY_PING;
    const content = contentOf(request);
    if (!request.send()) return false;
    if (this.spends) {
      lastPaid = content;
      UIMgr.Ins.OnPaid();
    }
    // No guard may take the answer to this request for one that it has missed.
    freeAll(isLetThrough);
    const limit = setTimeOut(this.OnLimit, this, ANSWER_LIMIT_MS);
    waiting.set(this, { onAnswer, limit, isOverdue: false, isWatched: lastPing !== ANY_PING, ping: lastPing, isEchoed: false });
    for (const event of this.events.keys()) Observer.addEventListener(event, this.answered, this, BEFORE_WINDOWS);
    Observer.addEventListener(Evt.linkLost, this.OnLinkLost, this);
    Observer.addEventListener(Evt.relogin, this.free, this);
    return true;
  }

  /**
   * Whether the player wants what he taps. While he goes on tapping one spot, an answer or a window may have put something else under his
   * finger: the next article, the next step, or a higher price. He may have the same again at once, but the rest only when he can have seen
   * it. When the window that covered the spot has just closed, nothing there is meant yet.
   */
  private isMeant(request: Message): boolean {
    const touch = SceneMgr.Ins.Stage?.touch;
    const isSame = !request.risesInPrice && contentOf(request) === lastPaid;
    return !this.spends || !touch || touch.hasSeen(isSame ? undefined : UIMgr.Ins.changedAt);
  }

  /** Ends the wait. Call this if the answer is neither an event nor a message, but for example a changed attribute. */
  free(): void {
    const wait = waiting.get(this);
    if (!wait) return;
    UIMgr.Ins.changedAt = GetTime();
    waiting.delete(this);
    clearTimeOut(wait.limit);
    Observer.removeEventListenerGroup([...this.events.keys()], this.answered, this);
    Observer.removeEventListener(Evt.linkLost, this.OnLinkLost, this);
    Observer.removeEventListener(Evt.relogin, this.free, this);
    guarded('request guard', () => this.onFree?.());
  }

  /** Called when a ping follows a request. */
  static OnPing(ping: number): void {
    lastPing = ping;
  }

  /** Called when the server has returned a ping. */
  static OnEcho(returned: number): void {
    for (const wait of waiting.values()) wait.isEchoed ||= wait.ping <= returned;
    freeAll(({ isOverdue, isEchoed }) => isOverdue && isEchoed);
  }

  /** Called for each message: lets `read` handle it, and then frees the guards that were waiting for it. */
  static whileReading(type: number, action: number, read: () => void): void {
    const answered = [...waiting].filter(([guard]) => guard.messages.some((one) => one.type === type && (one.action ?? action) === action));
    read();
    // If a guard has sent its next request meanwhile, it still has to wait.
    for (const [guard, wait] of answered) if (waiting.get(guard) === wait) guard.free();
    if (answered.length) RequestGuard.onAnswered?.();
  }

  private OnLimit(): void {
    const wait = waiting.get(this);
    if (!wait) return;
    wait.isOverdue = true;
    if (wait.isEchoed) this.free();
  }

  private OnLinkLost(): void {
    const wait = waiting.get(this);
    if (!wait) return;
    clearTimeOut(wait.limit);
    Object.assign(wait, { isOverdue: true, ping: ANY_PING, isEchoed: false });
  }

  private answered({ type, data }: GameEvent): void {
    const expected = this.events.get(Number(type));
    if (expected !== undefined && data !== expected) return;
    const onAnswer = waiting.get(this)?.onAnswer;
    this.free();
    RequestGuard.onAnswered?.();
    onAnswer?.(data as never);
  }
}

/** `send` changes the running number in it. */
const contentOf = ({ out, price }: Message): string => `${out.buffer} ${price}`;

/**
 * A guard for requests that only claim something or answer somebody. A quick player may go on with the next row at once, although the last
 * answer has only just moved it under his finger. What takes goods or cannot be undone, such as the end of a friendship, is no claim.
 */
export class ClaimGuard<out Id extends Evt = Evt> extends RequestGuard<Id> {
  protected override readonly spends = false;
}

/** Without a ping, a guard lets the next request through after its time limit, but still hears a late answer. */
const isLetThrough = ({ isOverdue, isWatched }: Wait): boolean => isOverdue && !isWatched;

function freeAll(isOver: (wait: Wait) => boolean): void {
  for (const [guard, wait] of [...waiting]) if (isOver(wait)) guard.free();
}
