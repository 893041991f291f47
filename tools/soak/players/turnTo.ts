import { UIMgr } from '#core/window/UIMgr';
import type { UISkinBase } from '#core/window/UISkinBase';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Component } from '#platform/ui/Component';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { aimAt } from '#world/game/testing/aim';
import type { Gamer } from '#world/game/testing/Gamer';
import { Missing } from '#world/game/testing/paths';
import { shownIn } from '#world/game/testing/screen';
import { distance, type Look } from '../shared/looks';
import { passQuickly } from '../shared/passQuickly';
import { hosts } from './RoadWalk';

/** Until then a tab may load its page, and a dialog that closes covers the others. */
const SETTLED_MS = 500;
/** A day, a page of it and a row there are three. */
const MOST_TURNS = 4;
/** These close the window, or lead to a shop, whose red dot goes out then. */
const CLOSING = /^btn(Close|Return|Shop)/;

interface Ways {
  readonly lookAgain: () => Promise<Look>;
  /** Closes the window, if need be, and opens it again. */
  readonly reopen: () => Promise<boolean>;
}

/**
 * Turns a window to what it has shown before it was opened anew, since it may begin with another tab, hero or day: taps whatever brings more of
 * that back. Returns what it shows in the end.
 */
export const turnTo = (player: Gamer, host: UISkinBase, wanted: Look, ways: Ways): Promise<Look> =>
  new Search(player, host, wanted, ways).run();

class Search {
  /** The taps that have each brought something back. */
  private readonly turns: DisplayObject[] = [];
  /** What the window shows after them. */
  private best: Look = new Map();
  /** Controls that lead out of the window. */
  private readonly exits = new Set<DisplayObject>();

  constructor(
    private readonly player: Gamer,
    private readonly host: UISkinBase,
    private readonly wanted: Look,
    private readonly ways: Ways,
  ) {}

  async run(): Promise<Look> {
    this.best = await this.ways.lookAgain();
    let isNearer = true;
    while (isNearer && this.turns.length < MOST_TURNS && distance(this.wanted, this.best)) isNearer = await this.turn();
    return this.best;
  }

  /** Taps one control after the other until one brings more back. What does not is undone; if that fails, the search ends. */
  private async turn(): Promise<boolean> {
    for (const control of tappable(this.host).keys()) {
      if (this.exits.has(control)) continue;
      const look = await this.tap(control);
      if (look && distance(this.wanted, look) < distance(this.wanted, this.best)) {
        this.turns.push(control);
        this.best = look;
        return true;
      }
      if (!this.isInFront) this.exits.add(control);
      if (!(await this.undo(control, look))) return false;
    }
    return false;
  }

  /** Returns what the window shows after a tap; undefined if the control cannot be tapped, or has led out of the window. */
  private async tap(control: DisplayObject): Promise<Look | undefined> {
    const before = hosts();
    try {
      const { x, y } = aimAt(control);
      await this.player.tapAt(x, y);
    } catch (error) {
      if (error instanceof Missing) return undefined;
      throw error;
    }
    for (const { ID } of hosts().filter((opened) => !before.includes(opened))) UIMgr.Ins.CloseWindow(ID);
    await passQuickly(this.player, SETTLED_MS);
    return this.isInFront ? this.ways.lookAgain() : undefined;
  }

  /** Leads back to the best look after a tap, which has shown `look`. Returns whether that succeeds. */
  private async undo(control: DisplayObject, look?: Look): Promise<boolean> {
    if (!look) return this.isInFront || this.beginAnew();
    return !distance(look, this.best) || (await this.tapNeighbours(control)) || this.beginAnew();
  }

  /** One of the other tabs or rows may show what was there before. */
  private async tapNeighbours(control: DisplayObject): Promise<boolean> {
    const controls = tappable(this.host);
    for (const [neighbour, kind] of controls) {
      if (neighbour === control || kind !== controls.get(control)) continue;
      const look = await this.tap(neighbour);
      if (look && !distance(look, this.best)) return true;
    }
    return false;
  }

  private async beginAnew(): Promise<boolean> {
    if (!(await this.ways.reopen()) || !this.isInFront) return false;
    for (const control of this.turns) await this.tap(control);
    return this.isInFront;
  }

  private get isInFront(): boolean {
    return hosts()[0] === this.host;
  }
}

/** What can be tapped, with its kind: "btnTab" is that of all tabs in a row. Tabs and check boxes come first, because they never lead away. */
function tappable(host: UISkinBase): ReadonlyMap<DisplayObject, string> {
  const names = new Map<unknown, string>();
  const shown = host.children.flatMap((child) => shownIn(child));
  for (const object of [host, ...shown])
    if (object instanceof Component) for (const [name, part] of Object.entries(object.parts)) names.set(part, name);
  const isToggle = (object: DisplayObject) => object instanceof ToggleButton;
  const canTap = (object: DisplayObject) => isToggle(object) || object.hasEventListener(TouchEvents.TAP);
  const found = shown.filter((object) => canTap(object) && !CLOSING.test(names.get(object) ?? ''));
  const inOrder = [...found.filter(isToggle), ...found.filter((object) => !isToggle(object))];
  return new Map(inOrder.map((object) => [object, (names.get(object) ?? object.constructor.name).replace(/\d+$/, '')]));
}
