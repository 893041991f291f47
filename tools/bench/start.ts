import type { Browser } from 'playwright-core';
import { WND } from '#game/ui/windows';
import { startBrowser } from '../../tests/browser/findBrowser';
import { Player } from '../../tests/browser/roads/Player';
import { type LocalWorld, startLocalWorld } from '../build/localWorld';
import { type Figure, median } from '../Figure';
import { fixedWork } from '../fixedWork';
import { threadClock } from '../scriptClock';

const ROUNDS = 5;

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
    const rounds: { own: number; fixed: number }[] = [];
    for (let i = 0; i < ROUNDS; i++) rounds.push({ own: await start(browser, world, `starter${i}`), fixed: await fixedWork(browser) });
    const figure = (values: readonly number[]) => `${median(values).toFixed(0)} ms`;
    return [
      {
        name: 'thread time from the address to the running map',
        value: figure(rounds.map(({ own }) => own)),
        against: `a fixed piece of work ${figure(rounds.map(({ fixed }) => fixed))}`,
        ratio: median(rounds.map(({ own, fixed }) => own / fixed)),
        limit: 3,
      },
    ];
  } finally {
    await browser.close();
    await world.server.close();
  }
}
