import { Observer } from '#core/host/Observer';
import { Evt } from '#wire/Evt';

/** A host's recorder of the screen: idle, recording or paused, and perhaps with a finished clip. `R` is what the host gives. */
export abstract class ScreenRecorder<R = unknown> {
  protected mIsOpen = false;
  protected mRecorder?: R;
  /** True also while the recording is paused. */
  protected mIsStarted = false;
  protected mIsPaused = false;
  protected mHasRecorded = false;

  /** It stays closed where the host cannot record. */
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

  /** Forgets the clip, and gives up a recording that runs. */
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
  /** Calls `done` when the host is through with it. */
  protected abstract order(what: 'stop' | 'pause' | 'resume', done: () => void): void;
  protected abstract abandon(): void;

  protected mayStop(): boolean {
    return true;
  }

  /** Called when the host has ended the clip, by order or by itself. */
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
