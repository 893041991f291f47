/*
 * Decides whether the invitations show a red dot, either for a claimable reward or because a share
 * would count now. The events in `CHANGES`, invitation achievements and map progress call
 * `Notify`, and `DoUpdate` refreshes `mCanShare` and `mFlagObj`. The time of the last share is
 * kept in the user data and feeds the cooldown. Everything depends on `ZXShareMgr.Ins.IsOpen()`,
 * which is checked at start, on update and on reading.
 */
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_invite_task } from '#game/data/tables/s_invite_task';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import { canShare, cooldownLeftSec, hasSharedEnough } from '#game/ui/social/invite/dailyShares';
import { InviteState, InviteTaskType } from '#game/ui/social/invite/inviteTasks';
import { DAILY_SHARES } from '#game/ui/social/invite/shareRules';
import { ZXInviteMgr } from '#game/ui/social/invite/ZXInviteMgr';
import { ZXShareMgr } from '#game/ui/social/invite/ZXShareMgr';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { UserData } from '#wire/UserData';
import { ZXFlagBase } from '../ZXFlagBase';

/**
 * Includes the end of the cooldown, because `mCanShare` is a stored value and would not turn true
 * by the mere passing of time.
 */
const CHANGES = [
  Evt.shareCooldownOver,
  Evt.shareStateChanged,
  Evt.activityChanged,
  Evt.activityLineClaimed,
  Evt.inviteDataChanged,
  Evt.inviteTaskArrived,
  Evt.invitedPlayerArrived,
];

/** The red dots of the invitations: a reward can be claimed, or a share would count. */
export class InviteFlag extends ZXFlagBase {
  static get Ins(): InviteFlag {
    return singleton(this);
  }

  mCanShare = false;
  /** Whether a reward can be claimed: for the daily shares (0), the number of invited players (1), or their levels (2). */
  private mFlagObj: readonly boolean[] = [];

  /**
   * Checking again whether sharing is open hides old values after it closes, since `DoUpdate` then
   * leaves them as they are. An unknown key gives false.
   */
  GetFlag(key: number): boolean {
    return ZXShareMgr.Ins.IsOpen() && !!this.mFlagObj[key];
  }

  GetAllFlag(): boolean {
    return ZXShareMgr.Ins.IsOpen() && (this.mFlagObj.includes(true) || this.mCanShare);
  }

  /** In seconds; 0 for never. */
  GetLastShareTm(): number {
    return UserDataMgr.Ins.GetData(UserData.lastShare);
  }

  SetLastShareTm(seconds: number): void {
    UserDataMgr.Ins.SetData(UserData.lastShare, seconds);
  }

  override Init(): boolean {
    // When sharing is closed at this point, no listener is registered and the base `Init` is not
    // called, yet the result is still true.
    if (!ZXShareMgr.Ins.IsOpen()) return true;
    Observer.addEventListenerGroup(CHANGES, this.Notify, this);
    AchieveObserver.addEventListener(AchieveType.invites, this.Notify, this);
    AttrObser.addEventListener(Attr.highestMap, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    if (!ZXShareMgr.Ins.IsOpen()) return;
    const hasShares = !!ActInfoMgr.Ins.QueryActInfo(DAILY_SHARES);
    // All four must hold: the activity exists, sharing is possible, today's shares are not used
    // up, and no seconds of the cooldown are left.
    this.mCanShare = hasShares && canShare() && !hasSharedEnough() && !cooldownLeftSec(this.GetLastShareTm());
    // `noShareInvite` switches off the dot for the daily reward alone; `mCanShare` and the two
    // task rewards do not look at it.
    const hasReward = !gGameCfg.noShareInvite && ActInfoMgr.Ins.QueryIsCanGet(DAILY_SHARES);
    // The position is the key that `GetFlag` takes, so the order must not change.
    this.mFlagObj = [hasReward, canClaim(InviteTaskType.count), canClaim(InviteTaskType.level)];
  }
}

const canClaim = (type: InviteTaskType): boolean =>
  s_invite_task.Ins.QueryByType(type).some((row) => ZXInviteMgr.Ins.GetCurState(row) === InviteState.claimable);
