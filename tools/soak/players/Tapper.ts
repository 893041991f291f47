import { strGet } from '#core/base/strings';
import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { testHost } from '#platform/host/testing/TestHost';
import { TouchEvents } from '#platform/input/TouchEvent';
import { random } from '#platform/random';
import { aimAt, freeSpotOfMask, type Spot } from '#world/game/testing/aim';
import type { Moment, Span } from '#world/game/testing/calendar';
import type { Gamer } from '#world/game/testing/Gamer';
import { Missing } from '#world/game/testing/paths';
import { describe, shownIn, stage } from '#world/game/testing/screen';
import type { Audit } from './Audit';

/** The probabilities of these events at each tap. */
const [TWICE, HELD, LINK_LOST, TIME_PASSES, FILES_LATE] = [0.25, 0.03, 0.02, 0.015, 0.1];
const PAUSES_MS = [50, 50, 300, 300, 1000, 4000];
const LONGEST_ABSENCE_MS = 20_000;
const INSISTS_EVERY_MS = 200;
const SPANS: readonly (Span | Moment)[] = [{ minutes: 10 }, { hours: 3 }, { days: 1 }, 'Mon 05:00', 'Sat 20:00', '12:00'];
const WORDS = ['1', '999999999', 'ada', '<b>{0}</b> \\n', ''];
/** The player chooses from this many random controls the one that he has tapped least. */
const CHOICE = 4;
/** The probability that he closes a window with a tap beside it, although there is something to tap in it. */
const CLOSES = 0.1;
/** "That did not work. Please try again." */
const TRY_AGAIN = 20010429;
/** The operators' console is not used, because it can do things that no player can. */
const CONSOLE = 'WndPM';

interface Target {
  readonly name: string;
  readonly spot: Spot;
}

const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)];

/** A player who taps everything that can be tapped, preferably controls that he has not tapped yet. */
export class Tapper {
  /** The player's actions, for the description of a failure. */
  readonly deeds: string[] = [];
  /** The names of all windows that he has seen. */
  readonly windows = new Set<string>();
  private readonly taps = new Map<string, number>();

  constructor(
    private readonly player: Gamer,
    private readonly audit: Audit,
    private readonly losesLinks: boolean,
  ) {}

  async act(): Promise<void> {
    const { player, deeds } = this;
    if (player.world.shows === 'login') {
      deeds.push('log in');
      await player.enter();
    }
    if (this.losesLinks && random() < LINK_LOST) this.loseLinkAtNextRequest();
    if (random() < TIME_PASSES) {
      const time = pick(SPANS);
      deeds.push(`let pass ${JSON.stringify(time)}`);
      await player.pass(time);
    }
    player.tips();
    const target = await this.tapSomething();
    if (target && this.isToldToTryAgain()) await this.tryAgain(target);
    const problems = this.audit.take();
    if (problems.length) throw new Error(problems.join('\n'));
  }

  /** Taps, types if that opens a keyboard, and waits a moment. Returns what was tapped. */
  async tapSomething(): Promise<Target | undefined> {
    const { player } = this;
    const target = this.choose();
    if (target) await this.tap(target.name, target.spot);
    const input = testHost.inputs.findLast(({ closed }) => !closed);
    if (input) this.type(input, pick(WORDS));
    const ms = pick(PAUSES_MS);
    if (random() < FILES_LATE) testHost.advance(Math.min(ms, 1000));
    else await player.wait(ms);
    for (const name of player.windows) this.windows.add(name);
    return target;
  }

  private isToldToTryAgain(): boolean {
    return this.player.tips().includes(strGet(TRY_AGAIN));
  }

  /** Believes what he has read, and taps the same once more. If it does not help either, the client should have said something else. */
  private async tryAgain({ name, spot }: Target): Promise<void> {
    // The client does not repeat a tip that still floats.
    UIFlyWndMgr.Ins.ClearAll();
    await this.player.wait(1000);
    const isThere = shownIn(stage()).some((object) => describe(object) === name && spotOf(object));
    if (!isThere) return;
    this.deeds.push(`${name}, once more`);
    stage().touch.begin(spot.x, spot.y);
    stage().touch.end(spot.x, spot.y);
    await this.player.wait(1000);
    if (this.isToldToTryAgain()) throw new Error(`${name} says "${strGet(TRY_AGAIN)}" each time`);
  }

  /** Goes on tapping one control, as players do while nothing happens. */
  async insist(ms: number): Promise<void> {
    const target = this.choose();
    if (!target) return;
    this.deeds.push(`${target.name}, again and again for ${Math.round(ms)} ms`);
    this.audit.expectOneDeal(ms);
    for (let passed = 0; passed < ms; passed += INSISTS_EVERY_MS) {
      stage().touch.begin(target.spot.x, target.spot.y);
      stage().touch.end(target.spot.x, target.spot.y);
      await this.player.wait(INSISTS_EVERY_MS);
    }
  }

  /** Chooses a control that no window covers. */
  private choose(): Target | undefined {
    const takesTaps = (object: DisplayObject) => [TouchEvents.TAP, TouchEvents.BEGIN].some((event) => object.hasEventListener(event));
    const left = shownIn(stage()).filter(takesTaps);
    const reachable: Target[] = [];
    while (left.length && reachable.length < CHOICE) {
      const [object] = left.splice(Math.floor(random() * left.length), 1);
      const spot = spotOf(object);
      const name = spot ? describe(object) : CONSOLE;
      if (spot && !name.startsWith(CONSOLE)) reachable.push({ name, spot });
    }
    const beside = reachable.length && random() > CLOSES ? undefined : freeSpotOfMask();
    if (beside) return { name: 'beside the window', spot: beside };
    const times = ({ name }: { name: string }) => this.taps.get(name) ?? 0;
    return reachable.sort((a, b) => times(a) - times(b))[0];
  }

  private async tap(name: string, { x, y }: Spot): Promise<void> {
    this.taps.set(name, (this.taps.get(name) ?? 0) + 1);
    const { touch } = stage();
    const once = () => {
      touch.begin(x, y);
      touch.end(x, y);
    };
    if (random() < TWICE) {
      this.deeds.push(`${name}, twice at once`);
      this.audit.expectOneDeal();
      once();
      once();
    } else if (random() < HELD) {
      this.deeds.push(`${name}, held`);
      touch.begin(x, y);
      await this.player.wait(1000);
      touch.end(x, y);
    } else {
      this.deeds.push(name);
      once();
    }
  }

  private type(input: (typeof testHost.inputs)[number], text: string): void {
    this.deeds.push(`type ${JSON.stringify(text)}`);
    input.field.text = text;
    input.onInput(text);
    input.onBlur();
  }

  /** Cuts the connection at the next request: before it arrives, before its ping arrives, or before the answers to both do. */
  private loseLinkAtNextRequest(): void {
    const { player, audit, deeds } = this;
    const line = player.world.gameLine;
    const lost = pick(['request', 'ping', 'answer']);
    let isAsked = false;
    line.onFrame = (frame, from) => {
      isAsked ||= from === 'client';
      if (!isAsked || (from === 'client') === (lost === 'answer')) return frame;
      audit.linkLostAt = testHost.time + LONGEST_ABSENCE_MS;
      deeds.push(`the link is lost with the ${lost}`);
      player.cutLink();
      return lost === 'ping' ? frame : undefined;
    };
  }
}

function spotOf(object: DisplayObject): Spot | undefined {
  try {
    return aimAt(object);
  } catch (error) {
    if (error instanceof Missing) return undefined;
    throw error;
  }
}
