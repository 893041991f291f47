import { onReset } from '#platform/reset';

/** The player's profile on a mini-game platform. It is empty until the platform provides it. */
export class PlatformUserInfo {
  avatarUrl = '';
  nickName = '';
}

export const gPlatUserInfo = new PlatformUserInfo();

onReset(() => Object.assign(gPlatUserInfo, new PlatformUserInfo()));
