import { isInReview } from '#core/host/isInReview';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { GuideTrack } from '#game/data/tables/s_guide2';
import { Guide2Mgr } from './Guide2Mgr';
import type { Guide2TaskTrgBase } from './Guide2TaskTrgBase';

const NONE = -1;
const IDS_A_TRACK = 1000;

/** The guides of new players. It lets one run at a time, and keeps the triggers that are heard meanwhile for their turn. */
export class Guide2Manager {
  static get Ins(): Guide2Manager {
    return singleton(this);
  }

  /** The track whose guide runs. */
  private mIsGuide: GuideTrack | typeof NONE = NONE;
  /** Triggers that wait, the oldest last: those of the main line's maps, which go first, and all others. */
  private mTrgMainList: Guide2TaskTrgBase[] = [];
  private mTrgWaitList: Guide2TaskTrgBase[] = [];
  /** The tracks of level, main line and tower. Each is made when those before it have nothing to show. */
  private gGuide2Mgr?: Guide2Mgr;
  private nGuide2Mgr?: Guide2Mgr;
  private tGuide2Mgr?: Guide2Mgr;

  get IsGuide(): boolean {
    return this.mIsGuide !== NONE;
  }

  /** At each entry into the game. */
  Init(): void {
    this.Clear();
    if (hasNoGuides()) return;
    this.gGuide2Mgr = new Guide2Mgr(GuideTrack.teamLevel);
    this.gGuide2Mgr.Init();
  }

  SetGuide(track: GuideTrack): void {
    this.mIsGuide = track;
  }

  /** No guide runs any more: whatever waits has its turn. */
  Guide2End(): void {
    this.mIsGuide = NONE;
    const trigger = this.mTrgMainList.pop() ?? this.mTrgWaitList.pop();
    if (trigger) trigger.Manager2Check();
    else if (!this.nGuide2Mgr) (this.nGuide2Mgr = new Guide2Mgr(GuideTrack.mainMap)).Init();
    else if (!this.tGuide2Mgr) (this.tGuide2Mgr = new Guide2Mgr(GuideTrack.trialTower)).Init();
  }

  /** Called when a trigger has heard its event. */
  AddTrgList(trigger: Guide2TaskTrgBase): void {
    const queue = trigger.track === GuideTrack.mainMap ? this.mTrgMainList : this.mTrgWaitList;
    if (!this.IsGuide && !this.mTrgMainList.length && !this.mTrgWaitList.length) trigger.Manager2Check();
    else queue.unshift(trigger);
  }

  /** A trigger that has lost its step would hold up those behind it. */
  RemoveFromTrgList(trigger: Guide2TaskTrgBase): void {
    this.mTrgMainList = this.mTrgMainList.filter((other) => other !== trigger);
    this.mTrgWaitList = this.mTrgWaitList.filter((other) => other !== trigger);
  }

  /** Called when the player turns to the tab of the running map, where guides begin. */
  OnAtRunningMap(): void {
    this.tracks[this.mIsGuide]?.CurTask?.OnAtRunningMap();
  }

  SkipGuide(): void {
    this.tracks[this.mIsGuide]?.SkipGuide();
  }

  /** For operators: runs a guide even if it was shown before. */
  DoGuide(id: number): void {
    if (!this.IsGuide && id > 0) this.tracks[Math.floor(id / IDS_A_TRACK)]?.DoGuideId(id);
  }

  Clear(): void {
    for (const track of this.tracks) track?.Dispose();
    this.gGuide2Mgr = this.nGuide2Mgr = this.tGuide2Mgr = undefined;
    this.mIsGuide = NONE;
    this.mTrgMainList = [];
    this.mTrgWaitList = [];
  }

  ReloginClearData(): void {
    this.Clear();
  }

  private get tracks(): (Guide2Mgr | undefined)[] {
    return [this.gGuide2Mgr, this.nGuide2Mgr, this.tGuide2Mgr];
  }
}

function hasNoGuides(): boolean {
  return isInReview() || (gGameAdp.GetData().CFG_ASIosPay() && !!gRemoteGameCfg.closePay);
}
