import { CacheMgr, type ICacheAble } from '#core/base/CacheMgr';
import { GuideTrack } from '#game/data/tables/s_guide2';
import type { Guide2TaskBase } from './Guide2TaskBase';
import { Guide2TaskTrg_NormalMap, Guide2TaskTrg_TeamLev, Guide2TaskTrg_TrialTower, type Guide2TaskTrgBase } from './Guide2TaskTrgBase';

/** The triggers of one step. It holds when all of them do. */
export class Guide2TaskTrg implements ICacheAble {
  readonly CAMaxCount = 1;

  private step?: Guide2TaskBase;
  private readonly mTrgs: Guide2TaskTrgBase[] = [];

  SetCurTask(step: Guide2TaskBase): void {
    this.Reset();
    this.step = step;
    const { sk_trgType = [], sk_trgVal = [] } = step.GetCfg() ?? {};
    for (const [n, type] of sk_trgType.entries()) {
      const kind = triggerOf(type);
      if (!kind) continue;
      const trigger = CacheMgr.Ins.New(kind);
      trigger.SetMgr(this);
      trigger.SetVal(sk_trgVal[n]);
      this.mTrgs.push(trigger);
    }
  }

  CheckSatifid(): boolean {
    return this.mTrgs.every((trigger) => trigger.IsSatified());
  }

  Start(): void {
    for (const trigger of this.mTrgs) trigger.Start();
  }

  /** Called when one of its triggers has fired. */
  Satified(_trigger: Guide2TaskTrgBase): void {
    if (!this.CheckSatifid()) return;
    // The step may go on to the next guide, which uses this object again.
    CacheMgr.Ins.Clear(this.mTrgs);
    this.step?.OnTrgSatified();
  }

  Reset(): void {
    CacheMgr.Ins.Clear(this.mTrgs);
    this.step = undefined;
  }

  CAOnRelease(): void {
    this.Reset();
  }
}

const triggerOf = (type: GuideTrack): (new () => Guide2TaskTrgBase) | undefined =>
  ({
    [GuideTrack.teamLevel]: Guide2TaskTrg_TeamLev,
    [GuideTrack.mainMap]: Guide2TaskTrg_NormalMap,
    [GuideTrack.trialTower]: Guide2TaskTrg_TrialTower,
  })[type];
