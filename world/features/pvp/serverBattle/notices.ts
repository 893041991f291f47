import { UserData } from '#wire/UserData';
import type { Actor } from '#world/game/Actor';
import { dayOf } from '#world/game/calendar';

/** The Monday from which clients count their weeks, 1999-12-27, in days since 1970. */
const FIRST_MONDAY = 10_952;
const ALL_NOTICES = 0xfff;

/** Marks all notices of this week as declined by the player. */
export function declineNotices({ player, now }: Actor): void {
  player.userData[UserData.serverBattleNotices] = ALL_NOTICES;
  player.userData[UserData.serverBattleNoticeWeek] = Math.floor((dayOf(now) - FIRST_MONDAY) / 7);
}
