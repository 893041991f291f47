import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { singleton } from '#core/host/singleton';
import { ConfirmInfo2 } from '#core/window/ConfirmInfo2';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { GetTime } from '#platform/time/clock';
import { frameLoop } from '#platform/time/FrameLoop';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { strGet } from './strings';

/** What `FpsMgr` needs from the game. */
export interface FpsGame {
  /** Whether the player has finished the first steps, during which a question would disturb him. */
  isPastGuide(): boolean;
  /** The low-frame mode, in which decorative effects are left out. */
  readonly lowFrame: { readonly IsLow: boolean; SetLow(on: boolean): void };
}

const START_DELAY_MS = 2000;
const SAMPLE_MS = 1000;
const MAX_SAMPLES = 101;
/** After this number of low averages in a row, the player is asked. */
const LOW_CHECKS = 10;
const DEFAULT_LOW_FPS = 15;
const CHECK_TYPE = 49;
const QUESTION = 560015700;

/** Watches the frame rate while the map runs, and offers the player the low-frame mode when it stays low. */
export class FpsMgr {
  static get Ins(): FpsMgr {
    return singleton(this);
  }

  /** Set by the game at its start; without it nothing is watched. */
  game?: FpsGame;

  readonly question = new ConfirmInfo2();
  private mStarted = false;
  private mLowFrameHite = 0;
  private mStartTimeout = 0;
  private totalTick = 0;
  private totalTime = 0;
  private lastTime = 0;
  private arrFps: number[] = [];
  /** Whether the player does not want to be asked again in this run. */
  private mWarnOnce = false;

  /** Called when the map starts to run. The first moments are not measured. */
  DelayStart(): void {
    clearTimeOut(this.mStartTimeout);
    this.mStartTimeout = setTimeOut(this.Start, this, START_DELAY_MS);
  }

  Start(): void {
    this.mStartTimeout = 0;
    const { game } = this;
    if (!gRemoteGameCfg.closeLowFps && game?.isPastGuide() && !game.lowFrame.IsLow) this.mStarted = true;
  }

  End(): void {
    this.mStarted = false;
    this.Reset();
  }

  Reset(): void {
    clearTimeOut(this.mStartTimeout);
    this.mStartTimeout = this.mLowFrameHite = this.totalTick = this.totalTime = this.lastTime = 0;
    this.arrFps = [];
  }

  /** Must be called once in each frame. */
  Update(): void {
    if (!this.mStarted || this.mWarnOnce) return;
    const now = GetTime();
    if (this.lastTime) {
      this.totalTime += now - this.lastTime;
      this.totalTick++;
    }
    this.lastTime = now;
    if (this.totalTime >= SAMPLE_MS) this.takeSample();
  }

  private takeSample(): void {
    const fps = Math.ceil((1000 * this.totalTick) / this.totalTime);
    this.arrFps.push(Math.min(fps, frameLoop.frameRate));
    if (this.arrFps.length > MAX_SAMPLES) this.arrFps.shift();
    this.totalTick = 0;
    this.totalTime %= SAMPLE_MS;

    const average = Math.floor(this.arrFps.reduce((sum, sample) => sum + sample, 0) / this.arrFps.length);
    this.mLowFrameHite = average < (gRemoteGameCfg.lowFps || DEFAULT_LOW_FPS) ? this.mLowFrameHite + 1 : 0;
    if (this.mLowFrameHite < LOW_CHECKS) return;
    this.mLowFrameHite = 0;
    if (!UIMgr.Ins.IsWndVisible(WND_BASEID.WND_CONFIRM)) this.ask();
  }

  private ask(): void {
    const yes = () => {
      this.lastTime = 0;
      this.game?.lowFrame.SetLow(true);
    };
    const closed = (ticked: boolean) => {
      this.mWarnOnce = ticked;
    };
    this.question.get().SetOnHideFunc(closed).SetBtnNum(2).SetCheckType(CHECK_TYPE).SetContent(strGet(QUESTION)).SetCbFunc(yes).OpenWnd();
  }
}
