import { isIOS } from '#core/base/device';
import { log } from '#core/host/log';
import type { MiniGameRecorder } from '#core/host/MiniGameApi';
import { gGameLogic } from '#loader/start/GameLogic';
import { ScreenRecorder } from './ScreenRecorder';

/** The recorder of WeChat. `done` is called even if it refuses an order. */
export class WxRecorder extends ScreenRecorder<MiniGameRecorder> {
  /** The length of the last clip. */
  lastMs = 0;

  Init(): void {
    const recorder = isIOS() ? undefined : gGameLogic.PTCtr?.getGameRecorder?.();
    if (!recorder) return;
    this.mRecorder = recorder;
    this.mIsOpen = recorder.isFrameSupported();
    recorder.on('error', (error) => log.Print('recorder error', error));
    recorder.on('abort', () => (this.mHasRecorded = false));
    recorder.on('stop', (result) => {
      this.lastMs = result?.duration ?? 0;
      log.Print(`recorded ${this.lastMs} ms`);
      this.onClip();
    });
  }

  Abort(): void {
    if (this.mIsOpen) this.order('abort');
  }

  protected begin(): void {
    this.mRecorder?.start({});
  }

  protected order(what: 'stop' | 'pause' | 'resume' | 'abort', done?: () => void): void {
    this.mRecorder?.[what]()
      .catch((failure) => log.Print(`recorder ${what} failed`, failure))
      .then(done);
  }

  protected abandon(): void {
    this.Abort();
  }
}
