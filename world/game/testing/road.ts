/**
 * Roads. A road is a test that plays the game by taps and checks what has changed. The tour takes its pictures along the same roads.
 *
 * ```ts
 * road('a chest brings gold', { level: 20, items: { [CHEST]: 1 }, time: 'Sat 20:00' }, async (player) => { … });
 * opener('WndBox', () => WndBox.Ins.OpenGift(GIFT, 'Claim'));
 * ```
 */
import { it } from 'vitest';
import { UIMgr } from '#core/window/UIMgr';
import { baseWindows } from '#core/window/WND_BASEID';
import { WND } from '#game/ui/windows';
import type { Gamer } from './Gamer';
import type { ViewName } from './paths';
import { type Road, type Start, walk } from './walk';

let collected: Road[] | undefined;

export function road(title: string, start: Start, steps: Road['steps']): void {
  add({ title, start, steps });
}

/**
 * Tests that a window opens which no road passes. `way` opens it by taps or by a call; without it the window is opened by its id. The
 * player is a veteran unless `start` says otherwise.
 */
export function opener(window: ViewName, way?: (player: Gamer) => unknown, start: Start = { veteran: true }): void {
  const steps = async (player: Gamer) => {
    await (way ? way(player) : UIMgr.Ins.OpenWindow(idOf(window)));
    await player.sees(window);
    await player.settle(window);
  };
  add({ title: `${window} opens`, start, steps, opens: window });
}

const idOf = (window: string) => Object.values(baseWindows).find(({ cls }) => cls === window)?.gameId ?? WND[window as keyof typeof WND];

function add(one: Road): void {
  if (collected) collected.push(one);
  else it(one.title, () => walk(one));
}

/** Collects the roads of a file for the tour, instead of running them as tests. */
export async function collectRoads(load: () => Promise<unknown>): Promise<Road[]> {
  const roads: Road[] = [];
  collected = roads;
  await load().finally(() => (collected = undefined));
  return roads;
}
