import { useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import type { Player } from '#world/game/Player';
import { aimAt } from '#world/game/testing/aim';
import type { Gamer } from '#world/game/testing/Gamer';
import { follow, Missing, type Path } from '#world/game/testing/paths';
import { isFoldedConsole, isMask, openWindows } from '#world/game/testing/screen';
import { type Road, walk } from '#world/game/testing/walk';
import { type Goods, gainsBetween, goodsCounter } from '../shared/goods';
import { differences, type Look, lookOf, nameOf } from '../shared/looks';

/** These change by themselves, or belong to a lost link. */
const RESTLESS = [
  ...['WndBarrageTalkBattle', 'WndBattleInfo', 'WndBattle', 'WndBattleLineUp', 'WndMapEntrance', 'WndPM', 'WndWorldMap'],
  ...['WndWxGuide', 'WndActMainSpring', 'WndActBackGift', 'WndMSBlessing', 'WndRadio'],
  ...['WndTalkButton', 'WndTipPower', 'WndReconnectConfirm', 'WndActMainNormal', 'WndFestivalOnLine'],
];
const STEP_MS = 250;

/** The windows on the screen by their names, the topmost first. */
export type Screen = ReadonlyMap<string, Look>;

/** What has happened since a tap. */
export interface Outcome {
  readonly screen: Screen;
  /** The windows that have opened, even if only for a moment. */
  readonly opened: readonly string[];
  /** The parts of each window that have changed in the last moment, and so may look different at any time. */
  readonly restless: ReadonlyMap<string, readonly string[]>;
  readonly tips: readonly string[];
  readonly gains: Goods;
}

/** Thrown to end a walk, because the road's other steps make no sense any more. */
export class Enough extends Error {}

/** A tap of a road, after which the player may also have typed something. */
export interface Deed {
  readonly path: Path;
  readonly run: () => Promise<void>;
}

/** A walk along a road on which something else can happen at each tap. */
export abstract class RoadWalk {
  /** Why the road could not go on. */
  failure?: Error;
  protected player!: Gamer;
  protected goodsOf!: (player: Player) => Goods;
  /** The taps so far, including this one. */
  protected readonly deeds: Deed[] = [];
  /** The tap that has opened each window. */
  protected readonly openers = new Map<string, Path>();
  /** All tips that the player has read. */
  protected readonly tips: string[] = [];
  /** The tips that the road has not read yet. */
  private unread: string[] = [];
  private readonly ends: (() => void)[] = [];

  constructor(private readonly road: Road) {}

  /** Called in place of tap number `n`, which `deed` would do. */
  protected abstract act(n: number, deed: Deed): Promise<void>;

  /** Called at the end of the road, even if that has failed. */
  protected async finish(): Promise<void> {}

  async run(): Promise<this> {
    useTestHost();
    resetAll();
    const steps: Road['steps'] = async (player) => {
      this.follow(player);
      try {
        await this.road.steps(player);
      } finally {
        await this.finish();
      }
    };
    await walk({ ...this.road, steps }).catch((error: Error) => {
      if (!(error instanceof Enough)) this.failure = error;
    });
    for (const end of this.ends.reverse()) end();
    return this;
  }

  /** Lets a function run after the walk, to restore what the walk has replaced. */
  protected atEnd(run: () => void): void {
    this.ends.push(run);
  }

  private follow(player: Gamer): void {
    this.player = player;
    this.goodsOf = goodsCounter(player.server.tables);
    const { hold, type, wait, tips } = player;
    const readTips = () => {
      const news = tips.call(player);
      this.tips.push(...news);
      this.unread.push(...news);
    };
    player.tips = () => {
      readTips();
      return this.unread.splice(0);
    };
    player.wait = async (ms) => {
      await wait.call(player, ms);
      readTips();
    };
    // Typing begins with a tap of its own.
    let isActing = false;
    const act = async (path: Path, run: () => Promise<void>) => {
      if (isActing) return run();
      isActing = true;
      await this.do({ path, run }).finally(() => (isActing = false));
    };
    player.hold = (ms, ...path) => act(path, () => hold.call(player, ms, ...path));
    player.type = (text, ...path) => act(path, () => type.call(player, text, ...path));
  }

  private async do(deed: Deed): Promise<void> {
    const before = windowNames();
    await this.act(this.deeds.push(deed) - 1, deed);
    for (const name of windowNames()) if (!before.includes(name)) this.openers.set(name, deed.path);
  }

  /** Lets the road read these tips, in place of those since the returned function was called. */
  protected keepTips(): (tips: readonly string[]) => void {
    const before = [...this.unread];
    return (tips) => {
      this.unread = [...before, ...tips];
    };
  }

  /** Begins to watch. The returned function goes on for some time, and tells what has happened since the beginning. */
  protected watch(): (ms: number) => Promise<Outcome> {
    const { player, tips, goodsOf } = this;
    const [goods, told, before] = [goodsOf(player.record), tips.length, windowNames()];
    return async (ms) => {
      const opened = new Set<string>();
      let [last, screen] = [screenNow(), screenNow()];
      for (let waited = 0; waited <= ms; waited += STEP_MS) {
        await player.wait(waited && STEP_MS);
        for (const name of windowNames()) if (!before.includes(name)) opened.add(name);
        if (waited + 2 * STEP_MS > ms) [last, screen] = [screen, screenNow()];
      }
      const restless = new Map([...screen].map(([name, look]) => [name, [...differences(look, last.get(name) ?? look).keys()]]));
      return { screen, opened: [...opened], restless, tips: tips.slice(told), gains: gainsBetween(goods, goodsOf(player.record)) };
    };
  }
}

/** The open windows that can be seen, the topmost first. */
export const hosts = () => openWindows().filter((host) => !isMask(host) && !isFoldedConsole(host) && !RESTLESS.includes(nameOf(host)));

export const windowNames = (): string[] => hosts().map(nameOf);

export const screenNow = (): Screen => new Map(hosts().map((host) => [nameOf(host), lookOf(host)]));

export function canTap(path: Path): boolean {
  try {
    return !!aimAt(follow(path));
  } catch (error) {
    if (error instanceof Missing) return false;
    throw error;
  }
}
