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
import { startBrowser } from '../../tests/browser/findBrowser';
import { Player } from '../../tests/browser/roads/Player';
import { scriptClock } from '../scriptClock';
import { FILLS_UP } from './shared/fillsUp';

const { WndBarrageTalkBattle, WndBattleInfo, WndBattleLineUp, WndBattleRes } = WND;
/** The number of maps that the player has passed at the start. The last chapter has begun. */
const PASSED = 21;
const REST_MS = 20_000;
/** The time after which all unused resources have been removed: skins, skeletons, pictures. */
const LONG_REST_MS = 4 * MINUTE_MS;
/** The tolerances for growth. The memory is never exactly the same, and neither is the number of enemies on the road. */
const ALLOWED = 1.05;
const FEW = 10;
/** The greatest allowed increase of the frame time. Even the best of several samples depends on other work on the machine. */
const SLOWER = 1.4;
const SAMPLES = 8;
const FRAMES = 200;

/** The optimising compilers are off, because their data grow for a long time and don't belong to the game. */
const flags = ['--mute-audio', '--js-flags=--no-opt --no-maglev --no-sparkplug'];

type Stock = Readonly<Record<string, number>>;

/**
 * Runs automatic battles in a real browser for an hour of game time. At the end the client must not use more memory than after the first
 * five minutes, because players leave the game open for days.
 */
export async function soak(minutes = 60): Promise<string> {
  const world = await startLocalWorld();
  const browser = await startBrowser(...flags);
  try {
    // The page is small, because drawing takes longest without a graphics device.
    const page = await browser.newPage({ viewport: { width: 225, height: 400 } });
    page.setDefaultTimeout(20 * MINUTE_MS);
    await page.addInitScript(countTextures);
    // On a slow machine the game asks whether to show less. This setting answers the question in advance.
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

/** The things whose number has grown. */
export function grown(before: Stock, now: Stock): string[] {
  return Object.entries(now).flatMap(([name, count]) => {
    const old = before[name] ?? 0;
    return count > old * ALLOWED + FEW && !FILLS_UP.includes(name) ? `${name}: ${old}, then ${count}` : [];
  });
}

/** Runs in the page and counts the textures in the graphics device. */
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

/** Repeats a series of battles from the same map on, until this time has passed. */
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

/** Closes windows that have opened by themselves, such as today's adverts. Behind them a battle would go on unseen and show no result. */
async function clearScreen({ page }: Player): Promise<void> {
  await page.evaluate(() => {
    globalThis.zx?.core.UIMgr.Ins.CloseAllWindow();
    (globalThis.zx?.game.WndBattle?.Ins as WndBattle | undefined)?.OnBtnTab(0);
  });
}

/** Sends a player back to an earlier map. The equipment that he has won since is removed, because it would fill his bag. */
export function sendBack(session: Session, passed: number): void {
  const { equipment } = session.player;
  for (const { ID, TypeID } of Object.values(equipment)) {
    delete equipment[ID];
    session.send(parseItemDel, { ID, TypeID });
  }
  setAttribute(session, Attr.highestMap, FIRST_MAP + passed - 1);
  startRunning(session);
}

/** Waits until there has been no battle for a while. */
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

/** The script time of a frame on the main screen, in milliseconds. Nearly all frames are not drawn. */
async function timeFrames(player: Player): Promise<number> {
  const timing = measureFrames(player);
  await player.waitsFor(timing);
  return timing;
}

async function measureFrames({ page }: Player): Promise<number> {
  const scriptTime = await scriptClock(page);
  let best = Number.POSITIVE_INFINITY;
  for (let sample = 0; sample < SAMPLES; sample++) {
    const before = await scriptTime();
    await page.evaluate(async (frames) => {
      for (let n = 0; n < frames; n++) await new Promise((resolve) => requestAnimationFrame(resolve));
    }, FRAMES);
    best = Math.min(best, ((await scriptTime()) - before) / FRAMES);
  }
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
