import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ValueOf } from '#wire/layout';
import type { SetInviteTaskInfo, SetInviteUserInfo } from '#wire/Msgh5new';

export class ZXInviteMgr {
  static get Ins(): ZXInviteMgr {
    return singleton(this);
  }

  SetInviteTaskInfo(_task: ValueOf<typeof SetInviteTaskInfo.body>): void {
    later('ZXInviteMgr.SetInviteTaskInfo');
  }

  SetInviteUserInfo(_user: ValueOf<typeof SetInviteUserInfo.body>): void {
    later('ZXInviteMgr.SetInviteUserInfo');
  }
}
