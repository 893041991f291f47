import { log } from '#core/host/log';
import { ZXShareMgr } from '../ZXShareMgr';
import { codeOf, numberOf, type Reply, textOf } from './inviteService';

/** The role with which an account invites: the player's own, or that of his inviter. */
export class ShareMainRole {
  /** 0 when it was found. */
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

  /** With `takeCode`, an invite code in the reply becomes the player's own. */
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
