import { chromium } from 'playwright-core';
import type { WndBattle } from '#game/ui/hub/tabs/WndBattle';
import { WND } from '#game/ui/windows';
import { MINUTE_MS } from '#platform/time/durations';
import { startLocalWorld } from '#tools/build/localWorld';
import { Attr } from '#wire/Attr';
import { parseItemDel } from '#wire/MsgRoleAttr';
import { FIRST_MAP } from '#world/content/tables/maps';
import { startRunning } from '#world/features/pve/mainLine/rules';
import type { GameServer } from '#world/game/GameServer';
import { setAttribute } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { findBrowser } from '../../tests/browser/findBrowser';
import { Player } from '../../tests/browser/roads/Player';
import { FILLS_UP } from './shared/fillsUp';

const { WndBarrageTalkBattle, WndBattleInfo, WndBattleLineUp, WndBattleRes } = WND;
/** How many maps the player has passed when he sets out: the last chapter has begun. */
const PASSED = 21;
const REST_MS = 20_000;
/** By then everything that nobody uses has been given up: skins, skeletons, pictures. */
const LONG_REST_MS = 4 * MINUTE_MS;
/** Memory is never quite the same, nor is the number of enemies on the road. */
const ALLOWED = 1.05;
const FEW = 10;
/** The best of some samples still depends on what else the machine does. */
const SLOWER = 1.4;
const [SAMPLES, FRAMES] = [8, 200];

/** What the compiler keeps grows for a long time, and is not the game's. */
const args = ['--no-sandbox', '--disable-dev-shm-usage', '--mute-audio', '--js-flags=--no-opt --no-maglev --no-sparkplug'];

type Stock = Readonly<Record<string, number>>;

/**
 * Automatic battles in a real browser, for an hour of the game's time. After it the client must hold no more than after the first five
 * minutes: players leave the game open for days.
 */
export async function soak(minutes = 60): Promise<string> {
  const world = await startLocalWorld();
  const browser = await chromium.launch({ ...(await findBrowser()), args });
  try {
    // Nobody looks, and without a graphics device drawing takes longest.
    const page = await browser.newPage({ viewport: { width: 225, height: 400 } });
    page.setDefaultTimeout(20 * MINUTE_MS);
    await page.addInitScript(countTextures);
    // On a slow machine he would be asked whether he wants to see less.
    await page.addInitScript(() => localStorage.setItem('lowFrame', '1'));
    const player = await Player.open(page, world);
    await player.enter('veteran');
    await player.waitsFor(rest(player));
    await clearScreen(player);
    await player.tap(WndBarrageTalkBattle, 'btnTask');
    await player.waitsFor(player.sees(WndBattleRes));
    await player.tap(WndBattleRes, 'checkAutoNext');
    console.log('idle: the first battle is over');
    await player.waitsFor(rest(player));
    await play(player, world.games, 5);
    const [first, firstFrame] = [await takeStock(player), await timeFrames(player)];
    console.log(`after 5 minutes: ${first.bytes} bytes, ${firstFrame.toFixed(2)} ms a frame`);
    await play(player, world.games, minutes - 5);
    const [last, lastFrame] = [await takeStock(player), await timeFrames(player)];
    const more = grown(first, last);
    if (lastFrame > firstFrame * SLOWER) more.push(`ms of a frame: ${firstFrame.toFixed(2)}, then ${lastFrame.toFixed(2)}`);
    if (more.length) throw new Error(more.join('\n'));
    const counts = `${last.bytes} bytes, ${last.textures} textures, ${last.listeners} listeners`;
    return `${minutes} minutes: ${counts}, ${lastFrame.toFixed(2)} ms a frame`;
  } finally {
    await browser.close();
    await world.server.close();
  }
}

/** What there is more of than before. */
export function grown(before: Stock, now: Stock): string[] {
  return Object.entries(now).flatMap(([name, count]) => {
    const old = before[name] ?? 0;
    return count > old * ALLOWED + FEW && !FILLS_UP.includes(name) ? `${name}: ${old}, then ${count}` : [];
  });
}

/** Runs in the page: counts what the graphics device holds. */
function countTextures(): void {
  const { createTexture, deleteTexture } = WebGL2RenderingContext.prototype;
  const device = { textures: 0 };
  Object.assign(globalThis, { device });
  Object.assign(WebGL2RenderingContext.prototype, {
    createTexture(this: WebGL2RenderingContext) {
      device.textures++;
      return createTexture.call(this);
    },
    deleteTexture(this: WebGL2RenderingContext, texture: WebGLTexture | null) {
      if (texture) device.textures--;
      deleteTexture.call(this, texture);
    },
  });
}

/** One run of battles after the other, each from the same map on, until so much time has passed. */
async function play(player: Player, games: readonly GameServer[], minutes: number): Promise<void> {
  const { page } = player;
  const time = () => page.evaluate(() => performance.now());
  const start = await time();
  for (let now = start; now - start < minutes * MINUTE_MS; now = await time()) {
    console.log(`idle: ${Math.round((now - start) / MINUTE_MS)} of ${minutes} minutes`);
    for (const session of games.flatMap(({ playing }) => playing)) sendBack(session, PASSED);
    await clearScreen(player);
    await player.reads(WndBattleInfo, 'nickName', String(PASSED + 1));
    await player.tap(WndBarrageTalkBattle, 'btnTask');
    await player.sees(WndBattleLineUp);
    await player.waitsFor(rest(player));
  }
}

/** Closes what has opened by itself, such as today's adverts. Behind it a battle would go on unseen and show no result. */
async function clearScreen({ page }: Player): Promise<void> {
  await page.evaluate(() => {
    globalThis.zx?.core.UIMgr.Ins.CloseAllWindow();
    (globalThis.zx?.game.WndBattle?.Ins as WndBattle | undefined)?.OnBtnTab(0);
  });
}

/** Sends a player back to an earlier map, without the gear that he has won since, which would fill his bag. */
export function sendBack(session: Session, passed: number): void {
  const { equipment } = session.player;
  for (const { ID, TypeID } of Object.values(equipment)) {
    delete equipment[ID];
    session.send(parseItemDel, { ID, TypeID });
  }
  setAttribute(session, Attr.highestMap, FIRST_MAP + passed - 1);
  startRunning(session);
}

/** Until no battle has followed for a while. */
async function rest({ page }: Player, ms = REST_MS): Promise<void> {
  await page.waitForFunction(
    ({ windows, ms }) => {
      const now = performance.now();
      const isBusy = windows.some((id) => globalThis.zx?.core.UIMgr.Ins.IsWndVisible(id));
      const since = isBusy ? now : Number(Reflect.get(globalThis, 'restsSince') ?? now);
      Reflect.set(globalThis, 'restsSince', since);
      return now - since > ms;
    },
    { windows: [WndBattleLineUp, WndBattleRes], ms },
  );
}

/** What the scripts of a frame take on the main screen, in milliseconds. Nearly all frames are left undrawn. */
async function timeFrames(player: Player): Promise<number> {
  const timing = measureFrames(player);
  await player.waitsFor(timing);
  return timing;
}

async function measureFrames({ page }: Player): Promise<number> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable');
  const scriptMs = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return 1000 * (metrics.find(({ name }) => name === 'ScriptDuration')?.value ?? 0);
  };
  let best = Number.POSITIVE_INFINITY;
  for (let sample = 0; sample < SAMPLES; sample++) {
    const before = await scriptMs();
    await page.evaluate(async (frames) => {
      for (let n = 0; n < frames; n++) await new Promise((resolve) => requestAnimationFrame(resolve));
    }, FRAMES);
    best = Math.min(best, ((await scriptMs()) - before) / FRAMES);
  }
  await devtools.detach();
  return best;
}

async function takeStock(player: Player): Promise<Stock> {
  const { page } = player;
  await clearScreen(player);
  await player.waitsFor(rest(player, LONG_REST_MS));
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize: bytes } = await devtools.send('Runtime.getHeapUsage');
  await devtools.detach();
  const counts = await page.evaluate(() => ({ ...Reflect.get(globalThis, 'device'), ...globalThis.zx?.core.census() }));
  return { bytes, ...counts };
}
