import { log } from '#core/host/log';
import { ZXShareMgr } from '../ZXShareMgr';
import { codeOf, numberOf, type Reply, textOf } from './inviteService';

/** The role with which an account invites others. It is the account of the player, or of the one who has invited him. */
export class ShareMainRole {
  /** The result of the search; 0 if the role was found. */
  code = 0;
  usernameNoEncoude = '';
  userName = '';
  lookface = 0;
  gsid = 0;
  userid = 0;
  inviteCode = '';

  Reset(): void {
    Object.assign(this, new ShareMainRole());
  }

  /** `takeCode`: whether the reply can contain the player's own invite code, which is then stored. */
  SetData(reply: Reply, takeCode = true): this {
    this.code = codeOf(reply);
    this.usernameNoEncoude = textOf(reply.usernameNoEncoude);
    try {
      this.userName = this.usernameNoEncoude || decodeURIComponent(textOf(reply.name));
    } catch {
      log.Print('invite service: the name of a role cannot be decoded');
    }
    this.lookface = numberOf(reply.lookface);
    this.gsid = numberOf(reply.gsid);
    this.userid = numberOf(reply.userid);
    if (takeCode) this.inviteCode = textOf(reply.inviteCode);
    if (this.inviteCode) ZXShareMgr.Ins.SetInviteCode(this.inviteCode);
    return this;
  }
}
