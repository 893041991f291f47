import type { Browser } from 'playwright-core';
import { WND } from '#game/ui/windows';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { parseFormInfo } from '#wire/Msgh5new';
import { startRunning } from '#world/features/pve/mainLine/rules';
import type { Session } from '#world/game/Session';
import { startBrowser } from '../../tests/browser/findBrowser';
import { Player } from '../../tests/browser/roads/Player';
import { type LocalWorld, startLocalWorld } from '../build/localWorld';
import { type Figure, median } from '../Figure';
import { scriptClock } from '../scriptClock';

/** The game time of each step of the frame loop, which draws at every second step. */
const STEP_MS = 1000 / 60;
/** These are in game time, which is sped up. */
const WARM_UP_MS = 30_000;
const ROUND_MS = 6000;
/** Both players are measured in turn, and the median of their ratios counts. */
const ROUNDS = 15;

/** An account with this name has played for two months. */
const VETERAN = 'veteran';

/** A player who does nothing while his heroes run along the map. */
class Onlooker {
  private constructor(
    private readonly player: Player,
    private readonly scriptTime: () => Promise<number>,
  ) {}

  static async enter(name: string, browser: Browser, world: LocalWorld): Promise<Onlooker> {
    const page = await browser.newPage({ viewport: { width: 450, height: 800 } });
    page.setDefaultTimeout(180_000);
    await page.addInitScript(() => localStorage.setItem('lowFrame', '1'));
    const player = await Player.open(page, world);
    await player.enter(name);
    await player.sees(WND.WndBattleInfo);
    return new Onlooker(player, await scriptClock(page));
  }

  /** The script time for each drawn frame, in milliseconds, during `gameMs` of game time. */
  async frameTime(gameMs: number): Promise<number> {
    const before = await this.scriptTime();
    await this.player.page.evaluate(
      async ([step, length]) => {
        hurry(step);
        const end = performance.now() + length;
        await watchFor(() => performance.now() >= end);
      },
      [STEP_MS, gameMs],
    );
    return ((await this.scriptTime()) - before) / (gameMs / STEP_MS / 2);
  }
}

/**
 * Lets a veteran run on a new player's map with the same number of heroes. The remaining difference is what a veteran has around the map:
 * icons, red dots, countdowns, offers and the chat.
 */
function runSameRoad(veteran: Session, newcomer: Session): void {
  const { formations, attributes } = veteran.player;
  const main = formations[FormType.main];
  const wanted = newcomer.player.formations[FormType.main].posObj.filter(Boolean).length;
  const kept = main.posObj.filter(Boolean).slice(0, wanted);
  formations[FormType.main] = { ...main, posObj: main.posObj.map((id) => (kept.includes(id) ? id : 0)) };
  veteran.send(parseFormInfo, formations[FormType.main]);
  // The veteran's progress is changed only for the map. Everything that it has opened stays open.
  const passed = attributes[Attr.highestMap];
  attributes[Attr.highestMap] = newcomer.player.attributes[Attr.highestMap] ?? 0;
  startRunning(veteran);
  attributes[Attr.highestMap] = passed;
}

/**
 * Compares a frame of a player after two months, with all his red dots, activities, offers and the chat, with that of a new player on the
 * same map.
 */
export async function bench(): Promise<Figure[]> {
  const world = await startLocalWorld({ withoutGuides: true });
  const browser = await startBrowser('--mute-audio');
  try {
    const newcomer = await Onlooker.enter('newcomer', browser, world);
    const veteran = await Onlooker.enter(VETERAN, browser, world);
    const sessions = world.games.flatMap(({ playing }) => playing);
    const [old, young] = [true, false].map((isOld) => sessions.find(({ player }) => (player.name === VETERAN) === isOld));
    if (!old || !young) throw new Error('somebody is not in the game');
    runSameRoad(old, young);
    for (const player of [newcomer, veteran]) await player.frameTime(WARM_UP_MS);
    const rounds: { few: number; all: number }[] = [];
    for (let i = 0; i < ROUNDS; i++) rounds.push({ few: await newcomer.frameTime(ROUND_MS), all: await veteran.frameTime(ROUND_MS) });
    const figure = (values: readonly number[]) => `${median(values).toFixed(2)} ms`;
    return [
      {
        name: 'a frame of the running map with everything alive',
        value: figure(rounds.map(({ all }) => all)),
        against: `a newcomer's ${figure(rounds.map(({ few }) => few))}`,
        ratio: median(rounds.map(({ few, all }) => all / few)),
        // It varies by a tenth from one start of the browser to the next.
        limit: 1.5,
      },
    ];
  } finally {
    await browser.close();
    await world.server.close();
  }
}
