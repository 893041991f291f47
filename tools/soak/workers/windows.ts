import '#core/controls/elements';
import { census } from '#core/base/census';
import { UIMgr } from '#core/window/UIMgr';
import { WND_INFO } from '#core/window/WND_INFO';
import { keepWnds, WND } from '#game/ui/windows';
import { useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { MINUTE_MS, SECOND_MS } from '#platform/time/durations';
import { frameLoop } from '#platform/time/FrameLoop';
import { roadsOf } from '#tools/tour/Tour';
import type { Gamer } from '#world/game/testing/Gamer';
import { openWindows, stage } from '#world/game/testing/screen';
import { type Road, walk } from '#world/game/testing/walk';
import { FILLS_UP } from '../shared/fillsUp';
import { type Report, workIfAsked } from '../shared/inProcesses';
import { passQuickly } from '../shared/passQuickly';

/** How many times each window is opened in a round. Whatever an opening leaves behind is multiplied by this. */
const OPENINGS = 6;
const ROUNDS = 3;
const SHOWN_MS = 800;
/** The time after which all unused resources have been removed: skins, skeletons, pictures. */
const LONG_REST_MS = 3 * MINUTE_MS;

const { WndBattle, WndBattleInfo, WndBarrageTalkBattle, WndBattleLineUp, WndMapEntrance, WndPM } = WND;
const MAIN_SCREENS = [WndBattle, WndBattleInfo, WndBarrageTalkBattle, WndBattleLineUp, WndMapEntrance, WndPM];
const stays = (id: number) => [...keepWnds, ...MAIN_SCREENS, WND_INFO.TopID, WND_INFO.BlackID].includes(id);

/** The windows that this process has already tested. */
const known = new Set<number>();

async function play(file: string): Promise<Report> {
  const problems: string[] = [];
  for (const road of await roadsOf(file)) problems.push(...(await openAgain(road)));
  return { problems, reached: [...known].map(String) };
}

/** Walks a road, then opens each window that it has shown again and again. Returns the things whose number has grown. */
export async function openAgain(road: Road): Promise<string[]> {
  useTestHost();
  resetAll();
  const seen = new Set<number>();
  let found: string[] = [];
  const onlooker = {
    step: () => {
      for (const { ID } of openWindows()) if (!stays(ID) && !known.has(ID)) seen.add(ID);
    },
    picture: () => {},
  };
  const steps = async (player: Gamer) => {
    await road.steps(player);
    if (player.world.gameLine.isCut) await player.reconnect();
    const windows = [...seen];
    for (const id of windows) known.add(id);
    if (!windows.length) return;
    // Some windows have nothing to show if they are only opened by their id.
    player.expectFault(/./);
    const stop = drawNothing();
    const more = await growthOf(player, windows);
    stop();
    const names = Object.entries(WND).flatMap(([name, id]) => (windows.includes(id) ? name : []));
    if (more.length) found = [`${names.join(', ')} leave behind: ${more.join(', ')}`];
  };
  try {
    await walk({ ...road, steps }, onlooker);
  } catch (error) {
    return [`"${road.title}": ${(error as Error).message.split('\n\n')[0]}`];
  }
  return found;
}

/**
 * The things whose number grows in every round. A single round isn't enough, because the first one creates things that are kept on purpose,
 * and the battle on the road is never exactly the same.
 */
async function growthOf(player: Gamer, windows: readonly number[]): Promise<string[]> {
  await openEach(player, windows, 2);
  let before = census();
  let more = Object.keys(before).filter((name) => !FILLS_UP.includes(name));
  for (let round = 0; round < ROUNDS && more.length; round++) {
    await openEach(player, windows, OPENINGS);
    const [last, now] = [before, census()];
    more = more.filter((name) => now[name] >= last[name] + OPENINGS);
    before = now;
  }
  return more.map((name) => `${name} (${before[name]} now)`);
}

async function openEach(player: Gamer, windows: readonly number[], times: number): Promise<void> {
  for (let n = 0; n < times; n++)
    for (const id of windows) {
      UIMgr.Ins.OpenWindow(id);
      await passQuickly(player, SHOWN_MS, 200);
      UIMgr.Ins.CloseAllWindow();
      await passQuickly(player, 200, 200);
    }
  await passQuickly(player, LONG_REST_MS, SECOND_MS);
  // The stand-ins remember everything that they receive, which doesn't count.
  for (const { sent } of player.world.lines) sent.length = 0;
  player.channel.host.openData.messages.length = 0;
}

/** Clears the list of changed objects in each frame. Usually the renderer does this; without it the list would only grow. */
function drawNothing(): () => void {
  const { changed, left } = stage();
  return frameLoop.on('draw', () => {
    for (const object of changed) object.dirty = 0;
    changed.length = left.length = 0;
  });
}

workIfAsked(import.meta.url, play);
