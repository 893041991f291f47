import { Observer } from '#core/host/Observer';
import { Evt } from '#wire/Evt';

/** Records the screen with the recorder of the platform, whose type is `R`. There can be one finished clip. */
export abstract class ScreenRecorder<R = unknown> {
  protected mIsOpen = false;
  protected mRecorder?: R;
  /** Whether a recording has begun and not ended. This is also true while it is paused. */
  protected mIsStarted = false;
  protected mIsPaused = false;
  protected mHasRecorded = false;

  /** If the platform cannot record, `mIsOpen` must remain false. */
  abstract Init(): void;

  IsOpen(): boolean {
    return this.mIsOpen;
  }

  get IsStarted(): boolean {
    return this.mIsStarted;
  }

  get HasRecorded(): boolean {
    return this.mHasRecorded;
  }

  Start(): void {
    if (!this.mIsOpen) return;
    if (this.mIsPaused) this.Resume();
    else if (!this.mIsStarted) {
      this.mIsStarted = true;
      this.begin();
      Observer.dispatchEvent(Evt.recordingStarted);
    }
  }

  Stop(): void {
    if (this.mIsStarted && this.mayStop()) this.order('stop', () => this.beIdle());
  }

  Pause(): void {
    if (this.mIsStarted && !this.mIsPaused) this.order('pause', () => this.setPaused(true));
  }

  Resume(): void {
    if (this.mIsStarted && this.mIsPaused) this.order('resume', () => this.setPaused(false));
  }

  /** Discards the clip, and a running recording. */
  Clear(): void {
    this.mHasRecorded = false;
    if (!this.mIsStarted) return;
    this.beIdle();
    this.abandon();
  }

  ReloginClearData(): void {
    this.Clear();
  }

  protected abstract begin(): void;
  /** `done` must be called when the platform has carried out the order. */
  protected abstract order(what: 'stop' | 'pause' | 'resume', done: () => void): void;
  protected abstract abandon(): void;

  protected mayStop(): boolean {
    return true;
  }

  /** Must be called when a recording has ended, even if nobody has stopped it. */
  protected onClip(): void {
    this.beIdle();
    this.mHasRecorded = true;
    Observer.dispatchEvent(Evt.recordingFinished);
  }

  private beIdle(): void {
    this.mIsStarted = this.mIsPaused = false;
  }

  private setPaused(isPaused: boolean): void {
    if (!this.mIsStarted) return;
    this.mIsPaused = isPaused;
    Observer.dispatchEvent(isPaused ? Evt.recordingPaused : Evt.recordingResumed);
  }
}
