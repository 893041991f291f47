import { singleton } from '#core/host/singleton';
import { GuideControllerBase } from './GuideControllerBase';

/** The guide of the task bar's guided task. */
export class WeekGuideMgr extends GuideControllerBase {
  static get Ins(): WeekGuideMgr {
    return singleton(this);
  }

  IsDoingGuide(): boolean {
    return this.IsDoing();
  }

  Interrupt(): void {
    this.End(false);
  }

  /** A tap on a task that is reached claims it, and must not also lead to where it is done. */
  override DoNext(): boolean {
    if (!this.IsDoing() || !this.mAchItem?.CanGet(true)) return super.DoNext();
    this.End(true);
    return false;
  }

  ReloginClearData(): void {
    this.Interrupt();
    this.mAchItem = undefined;
  }
}
