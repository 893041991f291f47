import '#core/controls/elements';
import { UIMgr } from '#core/window/UIMgr';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { type WindowName, WND } from '#game/ui/windows';
import { useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { roadsOf } from '#tools/tour/Tour';
import type { Moment } from '#world/game/testing/calendar';
import { type Road, type Start, walk } from '#world/game/testing/walk';
import { changeAccount } from '../players/changeAccount';
import { type Change, goNearTo, leaveOpen } from '../players/leaveOpen';
import { type Report, workIfAsked } from '../shared/inProcesses';
import { type Differences, inOneLine, nameOf } from '../shared/looks';
import { passQuickly } from '../shared/passQuickly';
import { USED_UP } from '../shared/usedUp';
import { canOpenById, hostsById, openById } from '../shared/windowsById';

const MIDNIGHT: Moment = '00:00';
const PURCHASE = 'purchase';
/** After midnight, the hours at which something opens or closes. */
const MOMENTS: readonly Moment[] = [MIDNIGHT, '10:00', '12:00', '21:00'];
/**
 * The evenings on which a long-time player leaves windows open, and what happens then. After day 77 of the server all activities of a week
 * end, and their pages close. So the week turns on another day, when they stay open.
 */
const EVENINGS: Readonly<Record<string, { start: Start; changes: readonly Change[] }>> = {
  day: { start: { veteran: true, attributes: USED_UP, serverAge: 76 }, changes: MOMENTS },
  week: { start: { veteran: true, attributes: USED_UP, time: 'Sun 18:00' }, changes: MOMENTS },
  [PURCHASE]: { start: { veteran: true }, changes: [PURCHASE] },
};
const SHOWN_MS = 2500;
/** The time that is left to open the windows before they are left open. */
const EARLY_MS = 20_000;

/**
 * The first word of a job tells what happens while its windows are open: `day` and `week` let the time pass, `purchase` lets the player buy
 * something, `account` lets somebody else log in. Any other job is a file of roads, whose windows are left open over midnight and
 * behind a purchase.
 */
async function play(job: string): Promise<Report> {
  const [change, ...windows] = job.split(' ');
  if (change === 'account') {
    const found = await changeAccount(windows);
    const problems = [...found].flatMap(([name, faults]) =>
      faults.size ? `${name}, after another player on this device: ${inOneLine([...faults.values()])}` : [],
    );
    return { problems, reached: [...found.keys()] };
  }
  const reached = new Set<string>();
  const problems: string[] = [];
  const evening = EVENINGS[change];
  const roads = evening ? [{ title: `an evening (${change})`, start: evening.start, steps: async () => {} }] : await roadsOf(change);
  for (const road of roads) {
    const report = await keepOpen(road, evening?.changes ?? [MIDNIGHT, PURCHASE], evening && windows);
    problems.push(...report.problems.map((problem) => (evening ? problem : `${change}, ${problem}`)));
    for (const name of report.reached ?? []) reached.add(name);
  }
  return { problems, reached: [...reached] };
}

interface Fault {
  readonly window: string;
  readonly change: Change;
  readonly stale: Differences;
}

/** The parts of windows that this process has already found wrong. */
const known = new Set<string>();

/**
 * Walks a road and leaves windows open at its end; without `windows`, those that the road has shown. Windows that lie over each other can
 * disturb each other, so what is wrong is looked at again alone.
 */
export async function keepOpen(road: Road, changes: readonly Change[], windows?: readonly string[]): Promise<Report> {
  const all = await watch(road, changes, windows);
  const newIn = ({ window, stale }: Fault) => [...stale.keys()].map((place) => `${window} ${place}`).filter((part) => !known.has(part));
  const suspects = new Set(all.faults.filter((fault) => newIn(fault).length).map(({ window }) => window));
  const problems: string[] = [];
  for (const suspect of suspects)
    for (const fault of (await watch(road, changes, [suspect])).faults) {
      const { window, change, stale } = fault;
      const parts = newIn(fault);
      for (const part of parts) known.add(part);
      const until = change === PURCHASE ? 'behind a purchase' : `until ${change}`;
      if (parts.length) problems.push(`"${road.title}": ${window}, left open ${until}: ${inOneLine([...stale.values()])}`);
    }
  return { problems, reached: all.windows };
}

async function watch(road: Road, changes: readonly Change[], windows?: readonly string[]): Promise<{ windows: string[]; faults: Fault[] }> {
  useTestHost();
  resetAll();
  const seen = new Set(windows);
  const faults: Fault[] = [];
  const onlooker = {
    step: () => {
      if (!windows) for (const host of hostsById()) seen.add(nameOf(host));
    },
    picture: () => {},
  };
  const steps: Road['steps'] = async (player) => {
    await road.steps(player);
    player.world.gameLine.delay = 0;
    // A battle in the background changes what its windows show.
    if (player.world.gameLine.isCut || player.world.shows !== 'game' || BtlTypeMgr.Ins.HasBtl()) return;
    // Some windows have nothing to show if they are only opened by their id.
    player.expectFault(/./);
    const moment = changes.find((change) => change !== PURCHASE);
    if (moment) goNearTo(player, moment, EARLY_MS);
    openById(seen);
    await passQuickly(player, SHOWN_MS);
    for (const change of changes)
      for (const [window, stale] of await leaveOpen(player, change)) {
        // What another window hides is redrawn when it can be seen again. Many windows that are open together hide each other.
        const isHidden = change === PURCHASE && windows?.length === 1 && !UIMgr.Ins.IsWndVisible(WND[window as WindowName]);
        if (stale.size && !isHidden) faults.push({ window, change, stale });
      }
  };
  // A road that fails says so in its own test.
  await walk({ ...road, steps }, onlooker).catch(() => {});
  return { windows: [...seen].filter(canOpenById), faults };
}

workIfAsked(import.meta.url, play);
