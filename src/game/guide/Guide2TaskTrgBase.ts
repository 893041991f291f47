import type { ICacheAble } from '#core/base/CacheMgr';
import { Observer } from '#core/host/Observer';
import { GuideTrack } from '#game/data/tables/s_guide2';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { Guide2Manager } from './Guide2Manager';
import type { Guide2TaskTrg } from './Guide2TaskTrg';

/** How far the player has come in what a track follows: his level, or the last map that he has passed. */
export function progressOn(track: GuideTrack): number {
  if (track === GuideTrack.teamLevel) return ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0);
  return ZXActivityMapMgr.Ins.GetPassMapbyAType(track === GuideTrack.mainMap ? MapType.mainLine : MapType.trialTower);
}

/** One condition of a step. When its event comes it asks the manager for its turn, since another guide may be running. */
export abstract class Guide2TaskTrgBase implements ICacheAble {
  abstract readonly track: GuideTrack;
  readonly CAMaxCount = 1;

  protected abstract readonly event: number;
  protected mVal = 0;
  private mTrg?: Guide2TaskTrg;
  private mLocked = false;

  SetVal(value: number): void {
    this.mVal = value;
  }

  SetMgr(set: Guide2TaskTrg): void {
    this.mTrg = set;
  }

  IsSatified(): boolean {
    return progressOn(this.track) === this.mVal;
  }

  Start(): void {
    this.DoLsn(true);
    this.CheckEnd();
  }

  /** Called when the trigger's turn has come. If no guide begins, the manager goes on to the next trigger. */
  Manager2Check(): void {
    if (!this.mTrg) return;
    this.CheckEnd();
    if (!Guide2Manager.Ins.IsGuide) Guide2Manager.Ins.Guide2End();
  }

  /** Fires if it holds, and returns whether it did. */
  CheckEnd(): boolean {
    if (!this.mTrg || this.mLocked || !this.IsSatified()) return false;
    this.End();
    return true;
  }

  End(): void {
    this.DoLsn(false);
    this.mTrg?.Satified(this);
  }

  Lock(): void {
    this.mLocked = true;
  }

  UnLock(): void {
    this.mLocked = false;
    this.DoLsn(false);
    this.CheckEnd();
  }

  IsLocked(): boolean {
    return this.mLocked;
  }

  DoLsn(listens: boolean): void {
    if (listens) Observer.addEventListener(this.event, this.OnEvent, this);
    else Observer.removeEventListener(this.event, this.OnEvent, this);
  }

  Reset(): void {
    this.DoLsn(false);
    Guide2Manager.Ins.RemoveFromTrgList(this);
    this.mTrg = undefined;
    this.mVal = 0;
    this.mLocked = false;
  }

  CAOnRelease(): void {
    this.Reset();
  }

  protected OnEvent(): void {
    Guide2Manager.Ins.AddTrgList(this);
  }
}

/** Exactly this level; after a victory, which may bring several levels at once, any higher one too. */
export class Guide2TaskTrg_TeamLev extends Guide2TaskTrgBase {
  readonly track = GuideTrack.teamLevel;
  protected readonly event = Evt.postBattlePopupsDone;
  private bTeamLvEnd = false;

  override SetVal(level: number): void {
    super.SetVal(level);
    this.bTeamLvEnd = false;
  }

  override IsSatified(): boolean {
    return this.bTeamLvEnd ? progressOn(this.track) >= this.mVal : super.IsSatified();
  }

  override End(): void {
    super.End();
    this.bTeamLvEnd = false;
  }

  protected override OnEvent(): void {
    this.bTeamLvEnd = true;
    super.OnEvent();
  }
}

export class Guide2TaskTrg_NormalMap extends Guide2TaskTrgBase {
  readonly track = GuideTrack.mainMap;
  protected readonly event = Evt.postBattlePopupsDone;
}

export class Guide2TaskTrg_TrialTower extends Guide2TaskTrgBase {
  readonly track = GuideTrack.trialTower;
  protected readonly event = Evt.trialTowerProgress;
}
