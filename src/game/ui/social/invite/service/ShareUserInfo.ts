import { numberOf, type Reply, textOf } from './inviteService';

const USUAL_VIP_LEVEL = 5;

/** An invited player in a list of share tasks, or the player to whom an invite code belongs. */
export class ShareUserInfo {
  uid = 0;
  level = 0;
  sdkType = 0;
  sdkUid = '';
  userName = '';
  lookface = 0;
  gsId = 0;
  vipLev = 0;
  power = 0;

  /** His place in the list. It is needed to claim the reward for him. */
  pos = 0;
  /** Whether the reward for him was claimed. Undefined if it cannot be claimed yet. */
  isAward?: boolean;

  /** Throws if the name cannot be decoded. Nothing has changed then. */
  parseFromXmgr(reply: Reply): this {
    this.userName = decodeURIComponent(textOf(reply.name));
    this.uid = numberOf(reply.userid);
    this.level = numberOf(reply.level);
    this.sdkType = numberOf(reply.sdktype);
    this.sdkUid = textOf(reply.sdkuid);
    this.lookface = numberOf(reply.lookface);
    this.gsId = numberOf(reply.gsid);
    const vip = Number(reply.vip ?? Number.NaN);
    this.vipLev = Number.isNaN(vip) ? USUAL_VIP_LEVEL : vip;
    this.power = numberOf(reply.battlepower);
    return this;
  }
}
