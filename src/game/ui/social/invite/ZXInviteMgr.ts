import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXInviteMgr {
  static get Ins(): ZXInviteMgr {
    return singleton(this);
  }

  SetInviteTaskList(_buf: InBuffer): void {
    later('ZXInviteMgr.SetInviteTaskList');
  }

  SetInviteTaskInfo(_buf: InBuffer): void {
    later('ZXInviteMgr.SetInviteTaskInfo');
  }

  SetInviteUserList(_buf: InBuffer): void {
    later('ZXInviteMgr.SetInviteUserList');
  }

  SetInviteUserInfo(_buf: InBuffer): void {
    later('ZXInviteMgr.SetInviteUserInfo');
  }

  GetAllInviteIDString(): string {
    later('ZXInviteMgr.GetAllInviteIDString');
    return '';
  }
}
