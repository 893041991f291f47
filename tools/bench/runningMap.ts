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
import type { Figure } from '../Figure';
import { scriptClock } from '../scriptClock';

/** The game time of each step of the frame loop, which draws at every second step. */
const STEP_MS = 1000 / 60;
/** These are in game time, which is sped up. */
const WARM_UP_MS = 30_000;
const ROUND_MS = 6000;
/** Both players are measured in turn, and their means are compared. Single rounds differ by a third, since enemies come at random. */
const ROUNDS = 60;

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
 * Lets a veteran run on a new player's map, with heroes of the same kinds at the same places, so that as many enemies meet them. The
 * remaining difference is what a veteran has around the map: icons, red dots, countdowns, offers and the chat.
 */
function runSameRoad(veteran: Session, newcomer: Session): void {
  const { heroes, formations, attributes } = veteran.player;
  const sameKind = (id: number) => {
    const hero = Object.values(heroes).find(({ idCardType }) => idCardType === newcomer.player.heroes[id].idCardType);
    if (!hero) throw new Error(`the veteran has no hero like the newcomer's ${id}`);
    return hero.idCard;
  };
  const posObj = newcomer.player.formations[FormType.main].posObj.map((id) => id && sameKind(id));
  formations[FormType.main] = { ...formations[FormType.main], posObj };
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
    let few = 0;
    let all = 0;
    for (let i = 0; i < ROUNDS; i++) {
      few += (await newcomer.frameTime(ROUND_MS)) / ROUNDS;
      all += (await veteran.frameTime(ROUND_MS)) / ROUNDS;
    }
    return [
      {
        name: 'a frame of the running map with everything alive',
        value: `${all.toFixed(2)} ms`,
        against: `a newcomer's ${few.toFixed(2)} ms`,
        ratio: all / few,
        limit: 1.3,
      },
    ];
  } finally {
    await browser.close();
    await world.server.close();
  }
}
