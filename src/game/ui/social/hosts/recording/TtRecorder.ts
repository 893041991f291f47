import { errorTip_strGet } from '#core/base/tips';
import { log } from '#core/host/log';
import type { MiniGameRecorderManager } from '#core/host/MiniGameApi';
import { gGameLogic } from '#loader/start/GameLogic';
import { GetTime } from '#platform/time/clock';
import { ScreenRecorder } from './ScreenRecorder';

const TOO_SHORT = 560015743;
const SHORTEST_MS = 5000;
const LONGEST_S = 30;

/** The recorder of TikTok. Its clips are files. They last from five to thirty seconds. */
export class TtRecorder extends ScreenRecorder<MiniGameRecorderManager> {
  private mLastStartTime = 0;
  private mLastRecordPath = '';
  /** Whether the clip that TikTok reports next is to be discarded. */
  private isAbandoned = false;

  get LastRecordPath(): string {
    return this.mLastRecordPath;
  }

  Init(): void {
    this.mRecorder = gGameLogic.PTCtr?.getGameRecorderManager?.();
    this.mIsOpen = !!this.mRecorder;
    if (this.mRecorder) this.mRecorder.onStop((result) => this.onStop(result?.videoPath ?? ''));
    else log.Print('the host has no recorder');
  }

  /** Forgets a clip that was shared. The next one may be running or even finished by then, and stays. */
  ForgetClip(path: string): void {
    if (path === this.mLastRecordPath) this.mHasRecorded = false;
  }

  protected begin(): void {
    this.mLastStartTime = GetTime();
    this.mRecorder?.start({ duration: LONGEST_S });
  }

  protected override mayStop(): boolean {
    const isLongEnough = GetTime() - this.mLastStartTime > SHORTEST_MS;
    if (!isLongEnough) errorTip_strGet(TOO_SHORT);
    return isLongEnough;
  }

  protected order(what: 'stop' | 'pause' | 'resume', done: () => void): void {
    this.mRecorder?.[what]();
    done();
  }

  /** TikTok cannot abort a recording, so it is stopped and its clip is ignored. */
  protected abandon(): void {
    this.mLastStartTime = 0;
    this.isAbandoned = true;
    this.mRecorder?.stop();
  }

  private onStop(path: string): void {
    if (this.isAbandoned) {
      this.isAbandoned = false;
      return;
    }
    this.mLastRecordPath = path;
    this.onClip();
  }
}
