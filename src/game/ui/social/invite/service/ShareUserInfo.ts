import { numberOf, type Reply, textOf } from './inviteService';

const USUAL_VIP_LEVEL = 5;

/** An invited player in a list of share tasks, or the owner of an invite code. */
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

  /** The user's place in the list, by which his reward is claimed. */
  pos = 0;
  /** Whether his reward was claimed; unset while he has not earned it. */
  isAward?: boolean;

  /** Throws, before it changes anything, when the name cannot be decoded. */
  parseFromXmgr(reply: Reply): this {
    this.userName = decodeURIComponent(textOf(reply.name));
    this.uid = numberOf(reply.userid);
    this.level = numberOf(reply.level);
    this.sdkType = numberOf(reply.sdktype);
    this.sdkUid = textOf(reply.sdkuid);
    this.lookface = numberOf(reply.lookface);
    this.gsId = numberOf(reply.gsid);
    this.vipLev = numberOf(reply.vip) || USUAL_VIP_LEVEL;
    this.power = numberOf(reply.battlepower);
    return this;
  }
}
