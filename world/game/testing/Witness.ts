import { g_flyLayer, UIFlyWndMgrBase } from '#core/tips/UIFlyWndMgrBase';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { describe, describeScreen, ownText, shownIn, stage, textsIn, UNFINISHED } from './screen';
import type { TestWorld } from './TestWorld';

/** The client's log only warns if a skin lacks a declared part, and if a view listens twice or to a control that it doesn't have. */
const FAULTY_VIEW = /: part ".*" is |\b(?:null|equal): /;
const SERVER_FAULT = /\n\s+at |nobody answers|^no request/;
const LAST_LINES = 5;

/** A fault of the game itself, as opposed to an expectation of the road that fails. */
export class Fault extends Error {}

/** Watches a road. It notes faults and the tips that float by, and describes the situation when the road fails. */
export class Witness {
  /** The tips that the road has not read yet. */
  readonly tips: string[] = [];
  /** Faults that the road brings about on purpose. */
  readonly expected: RegExp[] = [];
  /** What the player has done so far. */
  readonly deeds: string[] = [];
  private readonly faults = new Set<string>();
  private readonly allTips: string[] = [];
  private readonly newTips = new Set<DisplayObject>();
  private serverLinesRead = 0;

  constructor(private readonly world: TestWorld) {
    setLogSink((level, line) => {
      world.launcher.log.push(line);
      if (level === 'error' || FAULTY_VIEW.test(line)) this.faults.add(`in the log: ${line}`);
    });
    // No event tells which children are added to a container, so this replaces the method that adds a tip.
    g_flyLayer.AddFly = (tip) => {
      this.newTips.add(tip);
      UIFlyWndMgrBase.prototype.AddFly.call(g_flyLayer, tip);
    };
  }

  /** Restores the layer of tips, which outlives the game. */
  leave(): void {
    g_flyLayer.AddFly = UIFlyWndMgrBase.prototype.AddFly;
  }

  /** Reads the new tips. A tip has no text until its skin is loaded. */
  readTips(): void {
    for (const tip of this.newTips) {
      const text = textsIn(tip).join(' ');
      if (text || !tip.parent) this.newTips.delete(tip);
      if (text) for (const list of [this.tips, this.allTips]) list.push(text);
    }
  }

  /** Adds a fault that somebody else has found. The next check throws it. */
  report(fault: string): void {
    this.faults.add(fault);
  }

  /** Throws if anything has gone wrong. */
  check(): void {
    const { faults, world } = this;
    for (const object of shownIn(stage()))
      if (UNFINISHED.test(ownText(object))) faults.add(`on the screen: "${ownText(object)}" in ${describe(object)}`);
    for (const line of world.serverLog.slice(this.serverLinesRead)) if (SERVER_FAULT.test(line)) faults.add(`at the server: ${line}`);
    this.serverLinesRead = world.serverLog.length;
    for (const request of testHost.requests) if (!world.launcher.serves(request)) faults.add(`nobody answers ${request.url}`);
    const wrong = [...faults].filter((fault) => !this.expected.some((pattern) => pattern.test(fault)));
    faults.clear();
    if (wrong.length) throw new Fault(wrong.join('\n'));
  }

  /** Describes the last steps and the screen, for the message of a failure. */
  get account(): string {
    const section = (title: string, lines: readonly string[]) => (lines.length ? [`${title}:`, ...lines.map((line) => `  ${line}`)] : []);
    return [
      ...section('The last steps', this.deeds.slice(-LAST_LINES)),
      ...section('Open, the topmost first', describeScreen()),
      ...section('The last tips', this.allTips.slice(-LAST_LINES)),
      ...section('The last lines of the client', lastDifferent(this.world.launcher.log, 3)),
      ...section('The last lines of the server', this.world.serverLog.slice(-LAST_LINES)),
    ].join('\n');
  }
}

/** The client writes some lines again and again. Each is shown once, where it was written last. */
const lastDifferent = (lines: readonly string[], count: number) => [...new Set(lines.toReversed())].slice(0, count).reverse();
