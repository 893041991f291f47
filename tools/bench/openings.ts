/*
 * Times how long the script works when a window opens for the first time, for ten windows in
 * several rounds. A round first times a fixed piece of work, then opens a new page, logs in and
 * goes through the windows in turn. The times keep the order of the window list, so the same index
 * finds a window and its time.
 */
import type { Browser } from 'playwright-core';
import { WND } from '#game/ui/windows';
import { startBrowser } from '../../tests/browser/findBrowser';
import { Player } from '../../tests/browser/roads/Player';
import { type LocalWorld, startLocalWorld } from '../build/localWorld';
import { type Figure, median } from '../Figure';
import { fixedWork } from '../fixedWork';
import { scriptClock } from '../scriptClock';

const ROUNDS = 3;

/** The main windows with the most parts. */
const HEAVIEST = [
  'WndForm',
  'WndBagNew',
  'WndHeroMain',
  'WndMapEntrance',
  'WndShop',
  'WndEudemonsMain',
  'WndGuildMain',
  'WndAdventure',
  'WndPKMain2',
  'WndRmbMain',
] as const;

/** The script time of each window's first opening by a player who has been playing for two months, until the window has been drawn. */
async function openAll(browser: Browser, world: LocalWorld): Promise<number[]> {
  const page = await browser.newPage({ viewport: { width: 450, height: 800 } });
  page.setDefaultTimeout(60_000);
  await page.addInitScript(() => localStorage.setItem('lowFrame', '1'));
  const player = await Player.open(page, world);
  await player.enter('veteran');
  await player.sees(WND.WndBattleInfo);
  // The clock is read before and after an opening, and only the difference counts. This leaves out
  // the login.
  const scriptTime = await scriptClock(page);
  const times: number[] = [];
  for (const name of HEAVIEST) {
    const before = await scriptTime();
    await page.evaluate((id) => globalThis.zx?.core.UIMgr.Ins.OpenWindow(id), WND[name]);
    await player.sees(WND[name]);
    // The first callback runs before its frame is painted, so only the second one shows that a
    // frame with the window has passed.
    await page.evaluate('new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)))');
    times.push((await scriptTime()) - before);
    // Closing comes after the second reading and before the next first one, so it counts for no
    // window.
    await page.evaluate((id) => globalThis.zx?.core.UIMgr.Ins.CloseWindow(id), WND[name]);
  }
  await page.close();
  return times;
}

/** Compares the first openings of the heaviest windows with a fixed piece of work. */
export async function bench(): Promise<Figure[]> {
  const world = await startLocalWorld({ withoutGuides: true });
  const browser = await startBrowser('--mute-audio');
  try {
    const rounds: { times: number[]; fixed: number }[] = [];
    for (let i = 0; i < ROUNDS; i++) rounds.push({ fixed: await fixedWork(browser), times: await openAll(browser, world) });
    const fixed = `a fixed piece of work ${median(rounds.map((round) => round.fixed)).toFixed(0)} ms`;
    // The ratio is formed within a round before the median is taken. Times of 30, 60 and 40 with
    // fixed work of 100, 200 and 100 give 0.3, 0.3 and 0.4, so 0.3, although the medians shown
    // would be 40 and 100.
    return HEAVIEST.map((name, i) => ({
      name: `first opening of ${name}`,
      value: `${median(rounds.map(({ times }) => times[i])).toFixed(0)} ms`,
      against: fixed,
      ratio: median(rounds.map((round) => round.times[i] / round.fixed)),
      limit: 0.6,
    }));
  } finally {
    await browser.close();
    await world.server.close();
  }
}
