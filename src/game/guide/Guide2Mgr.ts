import { CacheMgr } from '#core/base/CacheMgr';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { page } from '#core/host/page';
import { IsPayClosed } from '#core/host/ZXGameAdp';
import { TaskControllerBase } from '#game/battle/flow/TaskControllerBase';
import { s_achieve } from '#game/data/tables/s_achieve';
import { type GuideTrack, s_guide2, type s_guide2_item } from '#game/data/tables/s_guide2';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { Evt } from '#wire/Evt';
import { UserData } from '#wire/UserData';
import { Guide2Manager } from './Guide2Manager';
import { Guide2TaskBase } from './Guide2TaskBase';
import { progressOn } from './Guide2TaskTrgBase';

const LAST_BEGUN = [UserData.guideLevelTrack, UserData.guideMapTrack, UserData.guideTowerTrack];

/** One track of guides. It runs them by their ids, and has the server remember the last one begun, so that none is shown twice. */
export class Guide2Mgr extends TaskControllerBase<Guide2TaskBase> {
  private readonly mDiyID: number;
  private mGDId = 0;
  /** The steps of that guide. They outlast the run, whose end may already start the next guide. */
  private readonly mGDUnit: Guide2TaskBase[] = [];
  private mGDDoing = false;

  constructor(readonly mTrgType: GuideTrack) {
    super();
    this.mDiyID = LAST_BEGUN[mTrgType];
  }

  get CurTask(): Guide2TaskBase | undefined {
    return this.GetCurTask();
  }

  IsGuiding(): boolean {
    return this.mGDDoing;
  }

  Init(): void {
    this.DoGuide(true);
  }

  /** Takes up the next guide. `leavesOutPassed`: not one whose level or map lies behind the player. */
  DoGuide(leavesOutPassed = false): void {
    const { mTrgType: track } = this;
    const last = UserDataMgr.Ins.GetData(this.mDiyID);
    log.Print(`guide2 type${track} recoredId: ${last}`);
    const isPassed = (first: s_guide2_item) => leavesOutPassed && first.sk_trgVal[0] < progressOn(track);
    const next = s_guide2.Ins.QueryNext(last, track, (first) => !isPassed(first) && !isHiddenWithPay(first) && !isReached(first));
    if (next) this.DoGuideId(next);
    else {
      log.Print(`guide2 type${track} all completed!`);
      Guide2Manager.Ins.Guide2End();
    }
  }

  DoGuideId(id: number): void {
    const rows = s_guide2.Ins.Query(id);
    if (!rows.length) return;
    this.Clear();
    this.mGDId = id;
    for (const row of rows) {
      const step = CacheMgr.Ins.New(Guide2TaskBase);
      step.SetInfo(row, this);
      this.mGDUnit.push(step);
    }
    this.DoTasks([...this.mGDUnit], () => {
      log.Print(`guide2 end guide: ${id}`);
      this.DoNextGuide();
    });
  }

  /** Called when the guide's turn has come. Returns true if the player needs it no more, and takes up the next one. */
  LeaveOutReached(first: s_guide2_item): boolean {
    if (!isReached(first)) return false;
    this.DoNextGuide();
    return true;
  }

  /** Stored now and not at its end: who leaves a guide halfway does not get it again. */
  OnOneGuideBegin(): void {
    const { mGDId: guideId } = this;
    UserDataMgr.Ins.SetData(this.mDiyID, guideId);
    page.zx_allsdk?.EventLog({ eventName: 'pzt_self_tutorial_completed', sdkuid: ZXAccMgr.Ins.SDKUID, data: { guideId } });
    this.mGDDoing = true;
  }

  SkipGuide(): void {
    if (!this.mGDDoing) return;
    for (const step of this.mGDUnit) step.Interrupt(true);
    this.DoNextGuide();
  }

  Clear(): void {
    this.End(false);
    CacheMgr.Ins.Clear(this.mGDUnit);
    this.mGDId = 0;
    this.mGDDoing = false;
  }

  /** Called when the player has left; the next one gets new tracks. */
  Dispose(): void {
    this.Clear();
    Observer.removeEventListener(Evt.relogin, this.EndTask, this);
  }

  private DoNextGuide(): void {
    this.Clear();
    this.DoGuide();
  }
}

const isReached = ({ sk_achieve_id: id }: s_guide2_item): boolean => !!s_achieve.Ins.QueryAllAchieveData(id)?.CanGet(true);

const isHiddenWithPay = ({ sk_act_type: actId }: s_guide2_item): boolean =>
  !!actId && IsPayClosed() && ActInfoMgr.Ins.IsNotShowPayActs(actId);
