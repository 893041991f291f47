import { UIMgr } from '#core/window/UIMgr';
import type { UISkinBase } from '#core/window/UISkinBase';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { SECOND_MS } from '#platform/time/durations';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { Ranking } from '#wire/Ranking';
import { type Moment, timeOf } from '#world/game/testing/calendar';
import type { Gamer } from '#world/game/testing/Gamer';
import { shownIn } from '#world/game/testing/screen';
import { type Differences, differences, type Look, lookOf, nameOf } from '../shared/looks';
import { passQuickly } from '../shared/passQuickly';
import { hostsById } from '../shared/windowsById';

/** The time in which the windows are opened twice before the moment comes. */
const BEFORE_MS = 8 * SECOND_MS;
const OPENING_MS = 1.5 * SECOND_MS;
const ANSWERS_MS = 2.5 * SECOND_MS;

/** These choose at each opening what they show first, depending on the time. So they are only drawn anew. */
const CHOOSES_ANEW = ['WndLotteryPreview2', 'WndMineMain'];

/** Lets the clock jump to shortly before a moment. */
export function goNearTo(player: Gamer, moment: Moment, beforeMs = BEFORE_MS): void {
  const { world } = player.server;
  testHost.wallStart += Math.max(0, timeOf(moment, world.clock()) - world.clock() - beforeMs);
  world.pass(0);
}

/**
 * Lets a moment come while windows are open, and then opens each anew. Returns what each window has shown in the end that differs from what
 * it shows anew, by the names of the parts.
 */
export async function leaveOpen(player: Gamer, moment: Moment): Promise<Map<string, Differences>> {
  const { world } = player.server;
  goNearTo(player, moment);
  const hosts = hostsById();
  // Windows may keep how far their lists are scrolled.
  for (const host of hosts) for (const object of shownIn(host)) if (object instanceof DataGroup) object.scrollV = 0;
  await openAnew(player, hosts);
  const first = looks();
  await openAnew(player, hosts);
  const second = looks();
  await passQuickly(player, timeOf(moment, world.clock()) - world.clock() + SECOND_MS / 2);
  // The client asks for the time every 15 seconds. Here it is told.
  world.pass(0);
  // Sooner or later some ranking arrives, and then the windows that show any other are drawn again.
  ZXToptenzMgr.Ins.UpdateData(Ranking.level, 0, 0, true);
  await passQuickly(player, ANSWERS_MS);
  const kept = looks();
  await passQuickly(player, SECOND_MS / 2);
  const last = looks();
  const left = hostsById().filter((host) => hosts.includes(host));
  await openAnew(player, left);
  const anew = looks();
  return new Map(
    left.map(nameOf).flatMap((window): [string, Differences][] => {
      if (!anew.has(window)) return [];
      // What changes by itself, such as an animation or somebody chosen at random, does not count.
      const restless = [
        ...differences(first.get(window), second.get(window)).keys(),
        ...differences(kept.get(window), last.get(window)).keys(),
      ];
      const stale = [...differences(last.get(window), anew.get(window))];
      return [[window, new Map(stale.filter(([place]) => !restless.includes(place)))]];
    }),
  );
}

const looks = (): ReadonlyMap<string, Look> => new Map(hostsById().map((host) => [nameOf(host), lookOf(host)]));

/** Opens the windows once more. They keep what they were opened with. */
async function openAnew(player: Gamer, hosts: readonly UISkinBase[]): Promise<void> {
  for (const host of hosts)
    if (CHOOSES_ANEW.includes(nameOf(host))) host.mControl.OnUpdateUI();
    else UIMgr.Ins.OpenWindow(host.ID);
  await passQuickly(player, OPENING_MS);
}
