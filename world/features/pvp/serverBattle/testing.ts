import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { onReset } from '#platform/reset';
import { UserData } from '#wire/UserData';
import type { Actor } from '#world/game/Actor';

/**
 * Uses the client's own setting `IS_HIDE_SERVERBATTLE_PUSH`: the notices appear at fixed times, and would get in the way of all other
 * tests.
 */
export function hideNotices(isHidden = true): void {
  Object.assign(ZX_GLOBAL, { IS_HIDE_SERVERBATTLE_PUSH: isHidden });
}
onReset(() => hideNotices(false));

/** For `prepare`: lets the notices appear. */
export function welcomesNotices({ player }: Actor): void {
  hideNotices(false);
  delete player.userData[UserData.serverBattleNotices];
}
