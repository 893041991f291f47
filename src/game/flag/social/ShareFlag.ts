/*
 * Keeps the red dots for the pages of the share activity. The values fall into four parts, named
 * by `ShareDot`: activities, tasks, recharge and achievements. A listener marks the part its event
 * affects through `Notify`, and `DoUpdate` recomputes the marked parts while the others keep their
 * values. The getters serve the single pages, and `GetBaseFlag` joins them into one dot.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { IsPayClosed } from '#core/host/ZXGameAdp';
import { s_achieve } from '#game/data/tables/s_achieve';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { isClaimableLine } from '#game/ui/activity/frame/page/lines';
import { canShare, nextDailyLine } from '#game/ui/social/invite/dailyShares';
import { DAILY_SHARES, SHARE_ACHIEVE_TYPES, SHARE_REWARDS, ShareDot, ShareTask } from '#game/ui/social/invite/shareRules';
import { ZXShareMgr } from '#game/ui/social/invite/ZXShareMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { ZXFlagBase } from '../ZXFlagBase';

/** The achievements that fill the boxes of the two task pages. */
const [LEVEL_BOX, POWER_BOX] = [AchieveType.shareKey2First, AchieveType.shareKey2Second];

/** The red dots of the share activity's pages. */
export class ShareFlag extends ZXFlagBase {
  static get Ins(): ShareFlag {
    return singleton(this);
  }

  /** Whether a reward of the daily shares can be claimed, or it is time for the next share. */
  flagCache = false;
  /**
   * Whether a reward of the `SHARE_REWARDS` activity can be claimed; shown together with
   * `flagCache` on the same page.
   */
  private flagT = false;
  /**
   * Set along with the activities part. It stays false until that part is computed, so false can
   * also mean not known yet.
   */
  private allDone = false;
  private flagLev = false;
  private flagPower = false;
  private flagRMB = false;
  private flagAch = false;

  get Share_ShareFlag(): boolean {
    return this.flagCache || this.flagT;
  }

  get Share_LevFlag(): boolean {
    return this.flagLev;
  }

  get Share_PowerFlag(): boolean {
    return this.flagPower;
  }

  /**
   * Closed payments are checked on reading, so the dot disappears without an update. `GetBaseFlag`
   * uses this getter instead of the field for the same reason.
   */
  get Share_RMBFlag(): boolean {
    return this.flagRMB && !IsPayClosed();
  }

  get Share_AchFlag(): boolean {
    return this.flagAch;
  }

  override GetBaseFlag(): boolean {
    return this.Share_ShareFlag || this.flagLev || this.flagPower || this.Share_RMBFlag || this.flagAch;
  }

  IsTodayShareAllDone(): boolean {
    return this.allDone;
  }

  override Init(): boolean {
    // `DoUpdate` returns at once when sharing is not to be shown, so these two are switched off
    // here first.
    this.flagCache = this.flagT = false;
    this.SetUpdateFlagAll();
    this.DoUpdate();
    // Nothing is registered for the recharge part. Whoever changes the recharge total has to call
    // `Notify` with `ShareDot.recharge`, or `NotifyAll`.
    if (SDKProxy.Ins.NeedShowShare()) {
      Observer.addEventListenerGroup([Evt.serverTimeApplied, Evt.activityLineClaimed], this.onActivities, this);
      Observer.addEventListener(Evt.activityChanged, this.onActChanged, this);
      AttrObser.addEventListener(Attr.highestMap, this.onActivities, this);
      for (const type of [LEVEL_BOX, POWER_BOX]) AchieveObserver.addEventListener(type, this.onTasks, this);
      for (const type of SHARE_ACHIEVE_TYPES) AchieveObserver.addEventListener(type, this.onAchievements, this);
    }
    return super.Init();
  }

  /**
   * Needs a part, so it is not registered as a listener itself; the private handlers below pass
   * the right one.
   */
  override Notify(part: ShareDot): void {
    this.SetUpdateFlag(part);
    this.OnNotifyToUpdate();
  }

  NotifyAll(): void {
    this.SetUpdateFlagAll();
    this.OnNotifyToUpdate();
  }

  override DoUpdate(): void {
    if (!SDKProxy.Ins.NeedShowShare()) return;
    if (this.TestUpdateFlag(ShareDot.activities)) {
      // No line left means that today's shares are done, which also turns `flagCache` off.
      // Otherwise the dot is on if the line can be claimed or the next share is due.
      const line = nextDailyLine();
      this.allDone = !line;
      this.flagCache = !!line && (isClaimableLine(line) || isTimeToShare());
      this.flagT = ActInfoMgr.Ins.QueryIsCanGet(SHARE_REWARDS);
    }
    if (this.TestUpdateFlag(ShareDot.tasks)) {
      this.flagLev = hasTaskReward(ShareTask.level, LEVEL_BOX);
      this.flagPower = hasTaskReward(ShareTask.power, POWER_BOX);
    }
    if (this.TestUpdateFlag(ShareDot.recharge)) this.flagRMB = !!ZXShareMgr.Ins.GetTotalRMB();
    if (this.TestUpdateFlag(ShareDot.achievements)) this.flagAch = SHARE_ACHIEVE_TYPES.some((type) => s_achieve.Ins.QueryCanGet(type));
  }

  /**
   * Other activities send the same event, so only the two that feed the activities part are let
   * through.
   */
  private onActChanged({ data: actId }: Heard<'activityChanged'>): void {
    if (actId === DAILY_SHARES || actId === SHARE_REWARDS) this.onActivities();
  }

  private onActivities(): void {
    this.Notify(ShareDot.activities);
  }

  private onTasks(): void {
    this.Notify(ShareDot.tasks);
  }

  private onAchievements(): void {
    this.Notify(ShareDot.achievements);
  }
}

/**
 * Without a recorded share the next one is due at once. Otherwise the cooldown must have passed,
 * its last second included: a share at 1000 with a cooldown of 600 is due again from 1600 on.
 */
function isTimeToShare(): boolean {
  if (!canShare()) return false;
  const lastShare = ActInfoMgr.Ins.QueryActInfo(DAILY_SHARES)?.i64FlagExtra1;
  return !lastShare || TimeSeviceGet.Ins.NowSec >= lastShare + ZX_GLOBAL.DAILY_SHARE_CD;
}

/**
 * Looks at the first task alone, so it relies on the order `GetTasks` returns. The strict
 * comparison with false keeps an empty list, which gives undefined, from counting as a reward;
 * then the achievement of the box decides.
 */
const hasTaskReward = (task: ShareTask, box: number): boolean =>
  ZXShareMgr.Ins.GetTasks(task).at(0)?.isAward === false || !!s_achieve.Ins.QueryCurAchieve(box)?.CanGet();
