import '#core/controls/elements';
import { log } from '#core/host/log';
import { RequestGuard } from '#game/msg/RequestGuard';
import { ReconnetMgr } from '#game/net/ReconnetMgr';
import { testHost, useTestHost } from '#platform/host/testing/TestHost';
import { seedRandom } from '#platform/random';
import { resetAll } from '#platform/reset';
import { HOUR_MS, MINUTE_MS, SECOND_MS } from '#platform/time/durations';
import { frameLoop } from '#platform/time/FrameLoop';
import type { Gamer } from '#world/game/testing/Gamer';
import type { TestWorld } from '#world/game/testing/TestWorld';
import { type Start, walk } from '#world/game/testing/walk';
import { Audit } from '../players/Audit';
import { lastingDifferences } from '../players/compareModels';
import { MobileLink } from '../players/MobileLink';
import { maskWatch } from '../players/maskWatch';
import { Tapper } from '../players/Tapper';
import { type Report, workIfAsked } from '../shared/inProcesses';

const HOURS = 8;
const TAPS = 25;
const REST_MS = 4 * MINUTE_MS;
const SLOW_FRAME_MS = 100;
const LAST_DEEDS = 12;
/** When the link has worked for so long, everything has its answer. */
const ANSWERED_MS = 30 * SECOND_MS;

const PLAYERS: readonly Start[] = [{ level: 15, map: 100012 }, { veteran: true }, { guided: true }, { level: 45, map: 100060 }];

export async function play(seed: number, hours = HOURS): Promise<Report> {
  useTestHost();
  resetAll();
  let tapper: Tapper | undefined;
  let audit: Audit | undefined;
  const steps = async (player: Gamer) => {
    seedRandom(seed);
    audit = new Audit(player);
    tapper = new Tapper(player, audit, false);
    await stay(player, tapper, audit, new MobileLink(player.world, seed % 2 === 1), hours);
  };
  const problems: string[] = [];
  try {
    await walk({ title: 'a long session', start: { ...PLAYERS[seed % PLAYERS.length], seed }, steps });
  } catch (error) {
    const at = (testHost.time / HOUR_MS).toFixed(2);
    problems.push(
      `player ${seed}, after ${at} hours: ${(error as Error).message}\nHe tapped:\n  ${tapper?.deeds.slice(-LAST_DEEDS).join('\n  ')}`,
    );
  } finally {
    audit?.leave();
  }
  return { problems };
}

async function stay(player: Gamer, tapper: Tapper, audit: Audit, link: MobileLink, hours: number): Promise<void> {
  const { world } = player;
  player.expectFault(/not recved/);
  watch(world, link, audit);
  const end = testHost.time + hours * HOUR_MS;
  while (testHost.time < end) {
    for (let n = 0; n < TAPS; n++) {
      const gap = link.travel();
      if (world.shows === 'login') await enter(player, link);
      else if (world.shows === 'reconnect' && !link.breaks) await player.wait(SECOND_MS);
      else if (gap) await tapper.insist(gap);
      else await tapper.tapSomething();
      const problems = audit.take();
      if (problems.length) throw new Error(problems.join('\n'));
    }
    // Whoever has to reconnect does so before the server has given him up.
    for (let rested = 0; rested < REST_MS && world.shows !== 'reconnect'; rested += SECOND_MS) {
      testHost.advance(SECOND_MS - SLOW_FRAME_MS, SLOW_FRAME_MS);
      await player.wait(SLOW_FRAME_MS);
    }
  }
  const problems = await lastingDifferences(player);
  if (problems.length) throw new Error(problems.slice(0, 10).join('\n'));
}

/** Logs in, but not where that could only fail. */
async function enter(player: Gamer, link: MobileLink): Promise<void> {
  while (!link.hasReception) await player.wait(SECOND_MS);
  await player.enter();
}

/** Logs an error, which ends the walk, when the client takes a working link for a lost one, or waits for what will not come. */
function watch(world: TestWorld, link: MobileLink, audit: Audit): void {
  const { OnReconnectErr } = ReconnetMgr.Ins;
  ReconnetMgr.Ins.OnReconnectErr = function () {
    if (link.works) log.error('he is thrown out, and the link works');
    OnReconnectErr.call(this);
  };
  const watchMask = maskWatch();
  const since = { asks: 0, waits: 0 };
  frameLoop.on('animate', () => {
    watchMask();
    const { time } = testHost;
    if (!link.works) audit.linkLostAt = time;
    if (!link.works || world.shows !== 'reconnect') since.asks = time;
    if (!link.works || !RequestGuard.isAnyWaiting) since.waits = time;
    if (time - since.asks > ANSWERED_MS) log.error('the client asks to reconnect, and the link works');
    if (time - since.waits > ANSWERED_MS) log.error('a request still waits for its answer');
  });
}

workIfAsked(import.meta.url, (seed: number) => play(seed));
