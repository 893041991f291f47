import type { Browser } from 'playwright-core';
import { WND } from '#game/ui/windows';
import { startBrowser } from '../../tests/browser/findBrowser';
import { Player } from '../../tests/browser/roads/Player';
import { type LocalWorld, startLocalWorld } from '../build/localWorld';
import type { Figure } from '../Figure';
import { fixedWork } from '../fixedWork';
import { threadClock } from '../scriptClock';

/** The best results of these rounds count, because other work on the machine only adds time. */
const ROUNDS = 8;

/** How long the page's thread works from the address to the running map. The browser has no cache, as at a player's first visit. */
async function start(browser: Browser, world: LocalWorld, name: string): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 450, height: 800 } });
  const page = await context.newPage();
  await page.addInitScript(() => localStorage.setItem('lowFrame', '1'));
  const threadTime = await threadClock(page);
  const player = await Player.open(page, world);
  await player.enter(name);
  await player.sees(WND.WndBattleInfo);
  const ms = await threadTime();
  await context.close();
  return ms;
}

/** Compares the work of a newcomer's start with a fixed piece of work. On a slow phone the start takes little else. */
export async function bench(): Promise<Figure[]> {
  const world = await startLocalWorld();
  const browser = await startBrowser('--mute-audio');
  try {
    const [starts, fixed]: number[][] = [[], []];
    for (let i = 0; i < ROUNDS; i++) {
      starts.push(await start(browser, world, `starter${i}`));
      fixed.push(await fixedWork(browser));
    }
    const [own, other] = [Math.min(...starts), Math.min(...fixed)];
    return [
      {
        name: 'thread time from the address to the running map',
        value: `${own.toFixed(0)} ms`,
        against: `a fixed piece of work ${other.toFixed(0)} ms`,
        ratio: own / other,
        limit: 3.4,
      },
    ];
  } finally {
    await browser.close();
    await world.server.close();
  }
}
