/*
 * Moves lines across the screen in a fixed number of lanes, each with one reused label. Open
 * stores the channel, and OnInit then builds the lanes and starts a timer. On each tick, fill
 * hands lines to the free lanes; start places a line at the right edge and waits, and fly moves
 * it, frees the lane and calls fill again. stop undoes all of this, and runs both when the window
 * hides and at the start of OnInit.
 */
import { RandRange } from '#core/base/random';
import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { getScreenWidth } from '#core/scene/screenSize';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { BarrageItem } from '#game/ui/social/barrage/BarrageItem';
import { ZXBarrageMgr } from '#game/ui/social/barrage/ZXBarrageMgr';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import type { RecvChatMsg } from '#game/ui/social/chat/RecvChatMsg';
import { ZXChatMgr } from '#game/ui/social/chat/ZXChatMgr';
import { ZXCSChatMgr } from '#game/ui/social/chat/ZXCSChatMgr';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { callLater, clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import { BarrageSkin, LINE_SKIN } from './BarrageSkin';

/**
 * A lane that finishes a line refills at once, so this interval matters for lanes that found
 * nothing to show.
 */
const FILL_MS = 500;
const LONGEST_DELAY_MS = 2000;

interface Lane {
  readonly number: number;
  /** The delay before its next line starts. */
  delayMs: number;
  /**
   * True from the moment a line is assigned, so also during the delay, until its flight ends.
   */
  isBusy: boolean;
  /** The id of the time-out that starts the next line. */
  start: number;
}

/**
 * Lets the lines of a chat channel fly from right to left, each once while the window is open. When none is left, the lines of the server's
 * barrage follow, each as often as the server wants.
 */
export class WndPKMasterBarrage extends UIBase {
  static get Ins(): WndPKMasterBarrage {
    return singleton(this);
  }

  private mChat: number = E_CHAT_TYPE.eCT_NONE;
  private mshow = true;
  private isConnected = false;
  private lanes: Lane[] = [];
  /** Lane → the control that shows its lines. */
  private readonly mLab = new Map<number, BarrageSkin>();
  /**
   * Holds the message objects themselves, so two messages with equal text both fly. It is emptied
   * in stop, so lines that the chat still holds fly again after reopening.
   */
  private readonly mPlayLog = new Set<RecvChatMsg>();
  private readonly mTimer = new ZXTimer(FILL_MS);
  private readonly subscriptions = new Subscriptions(this);

  Open(channel: number): void {
    this.mChat = channel;
    UIMgr.Ins.OpenWindow(WND.WndPKMasterBarrage);
  }

  /** While they are hidden, the lines continue to fly, and they are not shown again later. */
  Show(isShown: boolean): void {
    this.mshow = isShown;
    if (this.curSkin) this.curSkin.visible = isShown;
    for (const label of this.mLab.values()) label.SetVisible(isShown);
  }

  getShow(): boolean {
    return this.mshow;
  }

  override OnInit(): void {
    // Clears what an earlier OnInit left if no hide came between; otherwise the chat connection
    // and the running time-outs would be doubled.
    this.stop();
    // Remembered so that stop disconnects only what was connected here, even if Open has changed
    // mChat since.
    this.isConnected = this.mChat >= E_CHAT_TYPE.CS_NORMAL;
    if (this.isConnected) ZXCSChatMgr.Ins.Connect(this);
    const newLane = (number: number): Lane => ({ number, delayMs: RandRange(0, LONGEST_DELAY_MS), isBusy: false, start: 0 });
    this.lanes = Array.from({ length: ZX_GLOBAL.PKMSTAR_BARRAGE.amount }, (_, n) => newLane(n));
    this.subscriptions.on(this.mTimer, Events.TIMER, this.fill);
    this.mTimer.start();
    this.fill();
    this.Show(this.mshow);
  }

  override OnHideWindow(): void {
    this.stop();
  }

  ReloginClearData(): void {
    this.mLab.clear();
    this.mChat = E_CHAT_TYPE.eCT_NONE;
    this.mshow = true;
  }

  private fill(): void {
    if (!this.curSkin) return;
    // Collected once per call; shift then gives each free lane a different line. The server's
    // barrage is asked only when no chat line is left, and a lane that gets neither stays free
    // until the next call.
    const waiting = ZXChatMgr.Ins.GetMsgChat(this.mChat).filter((line) => !this.mPlayLog.has(line));
    for (const lane of this.lanes.filter(({ isBusy }) => !isBusy)) {
      const line = waiting.shift() ?? ZXBarrageMgr.Ins.GetItem();
      if (line) this.start(lane, line);
    }
  }

  private start(lane: Lane, line: RecvChatMsg | BarrageItem): void {
    const { beginY, lineHeight } = ZX_GLOBAL.PKMSTAR_BARRAGE;
    const label = this.mLab.get(lane.number) ?? new BarrageSkin();
    this.mLab.set(lane.number, label);
    if (!(line instanceof BarrageItem)) this.mPlayLog.add(line);
    if (label.parent !== this.curSkin) this.curSkin?.addChild(label);
    label.y = beginY + lineHeight * lane.number;
    label.Create(line);
    label.SetVisible(this.mshow);
    rewind(label);
    lane.isBusy = true;
    // The label needs one more frame until its width is known.
    lane.start = setTimeOut(() => callLater(() => this.fly(lane, label, line), this), this, lane.delayMs);
    // Staggers the lanes at first and then closes the gaps: a lane that begins with 1600 ms waits
    // 800 before its second line and 400 before its third.
    lane.delayMs /= 2;
  }

  private fly(lane: Lane, label: BarrageSkin, line: RecvChatMsg | BarrageItem): void {
    // stop clears the time-out, but not a callLater that is already queued. It also empties the
    // lanes, and OnInit creates new objects, so a late call for an old lane ends here.
    if (!this.lanes.includes(lane)) return;
    // The duration is the same for all lines, so a longer one, which has further to go, moves
    // faster.
    Tween.get(label)
      .to({ x: -label.width }, ZX_GLOBAL.PKMSTAR_BARRAGE.keepTime)
      .call(() => {
        rewind(label);
        lane.isBusy = false;
        // The item must be returned before fill runs, so that the lane just freed can already take
        // it again.
        if (line instanceof BarrageItem) ZXBarrageMgr.Ins.AddItemAgain(Object.assign(line, { times: line.times - 1 }));
        this.fill();
      });
  }

  private stop(): void {
    if (this.isConnected) ZXCSChatMgr.Ins.Disconnect(this);
    this.isConnected = false;
    for (const label of this.mLab.values()) rewind(label);
    // splice empties the array while handing over the old lanes, which is what makes the check in
    // fly fail for them.
    for (const lane of this.lanes.splice(0)) clearTimeOut(lane.start);
    this.mPlayLog.clear();
    this.subscriptions.end();
    this.mTimer.reset();
  }
}

/**
 * Puts the label just beyond the right edge, out of sight. Its tween must go first, or it would
 * move the label on.
 */
function rewind(label: BarrageSkin): void {
  Tween.removeTweens(label);
  label.x = getScreenWidth();
}

registerWindow('WndPKMasterBarrage', WndPKMasterBarrage, {}, { needSkins: [LINE_SKIN], opensByItself: true });
