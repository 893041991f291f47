import { UIMgr } from '#core/window/UIMgr';
import type { UISkinBase } from '#core/window/UISkinBase';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { SECOND_MS } from '#platform/time/durations';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { Item } from '#wire/Item';
import { Ranking } from '#wire/Ranking';
import { give, kindOf } from '#world/game/goods';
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

/** What these show first, or ask for, at each opening depends on the time. So they are only drawn anew. */
const CHOOSES_ANEW = ['WndFamilyKingMain', 'WndLotteryPreview2', 'WndMineMain', 'WndToptenzAll'];

/** What happens while windows are open: a moment comes, or the player buys something in front of them. */
export type Change = Moment | 'purchase';
const BOUGHT = 1000;
/** These are earned, and count elsewhere too. */
const NOT_FOR_SALE: readonly number[] = [Item.teamExperience, Item.contribution, Item.guildHonour];

/** Lets the clock jump to shortly before a moment. */
export function goNearTo(player: Gamer, moment: Moment, beforeMs = BEFORE_MS): void {
  const { world } = player.server;
  testHost.wallStart += Math.max(0, timeOf(moment, world.clock()) - world.clock() - beforeMs);
  world.pass(0);
}

/** Gives the player more of everything that stacks while a window is open in front of the others. */
async function buyInFront(player: Gamer): Promise<void> {
  const { server, session } = player;
  const types = server.tables.rows('s_item_type').map(({ sk_id }) => sk_id);
  const stacked = types.filter((type) => !NOT_FOR_SALE.includes(type) && !kindOf(server, type));
  UIMgr.Ins.OpenWindow(WND.WndTipItemGetway);
  await passQuickly(player, OPENING_MS);
  for (const itemType of stacked) give(session, [{ itemType, amount: BOUGHT }]);
  await passQuickly(player, ANSWERS_MS);
  UIMgr.Ins.CloseWindow(WND.WndTipItemGetway);
}

async function waitFor(player: Gamer, moment: Moment): Promise<void> {
  const { world } = player.server;
  await passQuickly(player, timeOf(moment, world.clock()) - world.clock() + SECOND_MS / 2);
  // The client asks for the time every 15 seconds. Here it is told.
  world.pass(0);
  // Sooner or later some ranking arrives, and then the windows that show any other are drawn again.
  ZXToptenzMgr.Ins.UpdateData(Ranking.level, 0, 0, true);
}

/**
 * Lets something happen while windows are open, and then opens each anew. Returns what each window has shown in the end that differs from
 * what it shows anew, by the names of the parts.
 */
export async function leaveOpen(player: Gamer, change: Change): Promise<Map<string, Differences>> {
  if (change !== 'purchase') goNearTo(player, change);
  const hosts = hostsById();
  // Windows may keep how far their lists are scrolled.
  for (const host of hosts) for (const object of shownIn(host)) if (object instanceof DataGroup) object.scrollV = 0;
  await openAnew(player, hosts);
  const first = looks();
  await openAnew(player, hosts);
  const second = looks();
  await (change === 'purchase' ? buyInFront(player) : waitFor(player, change));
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
