import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import type { Gamer } from '#world/game/testing/Gamer';

/** Logs in again after this many days. The treasure chest does not fill meanwhile, so no dialog about it opens. */
export async function comeBackAfter(player: Gamer, days: number): Promise<void> {
  player.record.attributes[Attr.offlineStart] = player.session.now + days * DAY_S;
  await player.relogin({ days });
}
