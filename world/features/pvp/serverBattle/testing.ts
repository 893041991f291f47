import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { onReset } from '#platform/reset';
import { UserData } from '#wire/UserData';
import type { Actor } from '#world/game/Actor';

/** Uses the client's own switch: the notices come by the clock, and would get in the way of every other road. */
export function hideNotices(isHidden = true): void {
  Object.assign(ZX_GLOBAL, { IS_HIDE_SERVERBATTLE_PUSH: isHidden });
}
onReset(() => hideNotices(false));

/** For the `prepare` of a road in which the notices come. */
export function welcomesNotices({ player }: Actor): void {
  hideNotices(false);
  delete player.userData[UserData.serverBattleNotices];
}
