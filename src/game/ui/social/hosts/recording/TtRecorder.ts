import { errorTip_strGet } from '#core/base/tips';
import { log } from '#core/host/log';
import type { MiniGameRecorderManager } from '#core/host/MiniGameApi';
import { gGameLogic } from '#loader/start/GameLogic';
import { GetTime } from '#platform/time/clock';
import { ScreenRecorder } from './ScreenRecorder';

const TOO_SHORT = 560015743;
const SHORTEST_MS = 5000;
const LONGEST_S = 30;

/** TikTok's recorder. Its clips are files, between five and thirty seconds long. */
export class TtRecorder extends ScreenRecorder<MiniGameRecorderManager> {
  private mLastStartTime = 0;
  private mLastRecordPath = '';
  /** The clip that the host reports next was given up. */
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

  /** The host knows no abort, so the clip is ended and dropped. */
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
