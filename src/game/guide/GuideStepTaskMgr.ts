import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { TeamLev } from '#game/flag/check';
import { setTimeOut } from '#platform/time/Ticker';
import { GuideControllerBase } from './GuideControllerBase';

const CLOSE_AFTER_MS = 100;

/** Runs guides that bring a beginner back to the main screen after their end step. */
export class GuideStepTaskMgr extends GuideControllerBase {
  static get Ins(): GuideStepTaskMgr {
    return singleton(this);
  }

  /** A step has forgotten its row by the time that it asks for the next one. */
  private isAtEndStep = false;

  override DoNext(): boolean {
    if (this.IsDoing() && this.isAtEndStep && !TeamLev(ZX_GLOBAL.SHOW_END_GUIDE_STEP_LEV).bOpen) {
      if (!this.IsDoingLastTask()) log.error('不是最后一个引导步骤就强制结束');
      this.End(true);
      setTimeOut(() => UIMgr.Ins.CloseAllWindow(), this, CLOSE_AFTER_MS);
      return false;
    }
    const hasNext = super.DoNext();
    this.isAtEndStep = !!this.GetCurTask()?.GetCfgData()?.params?.is_end_step;
    return hasNext;
  }
}
