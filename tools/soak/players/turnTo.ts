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
export async function turnTo(player: Gamer, host: UISkinBase, wanted: Look, { lookAgain, reopen }: Ways): Promise<Look> {
  const turns: DisplayObject[] = [];
  const exits = new Set<DisplayObject>();
  let best = await lookAgain();
  const isInFront = () => hosts()[0] === host;
  const tap = async (control: DisplayObject): Promise<Look | undefined> => {
    const before = hosts();
    try {
      const { x, y } = aimAt(control);
      await player.tapAt(x, y);
    } catch (error) {
      if (error instanceof Missing) return undefined;
      throw error;
    }
    for (const { ID } of hosts().filter((opened) => !before.includes(opened))) UIMgr.Ins.CloseWindow(ID);
    await passQuickly(player, SETTLED_MS);
    return isInFront() ? lookAgain() : undefined;
  };
  /** Goes back from a tab or row that has brought nothing: one of its neighbours shows what was there before. */
  const leave = async (control: DisplayObject): Promise<boolean> => {
    const controls = tappable(host);
    for (const [neighbour, kind] of controls) {
      if (neighbour === control || kind !== controls.get(control)) continue;
      const look = await tap(neighbour);
      if (look && !distance(look, best)) return true;
    }
    return beginAnew();
  };
  const beginAnew = async (): Promise<boolean> => {
    if (!(await reopen()) || !isInFront()) return false;
    for (const turn of turns) await tap(turn);
    return isInFront();
  };
  search: while (turns.length < MOST_TURNS && distance(wanted, best)) {
    for (const control of tappable(host).keys()) {
      if (exits.has(control)) continue;
      const look = await tap(control);
      if (look && distance(wanted, look) < distance(wanted, best)) {
        best = look;
        turns.push(control);
        continue search;
      }
      if (!isInFront()) exits.add(control);
      const isBack = look ? !distance(look, best) || (await leave(control)) : isInFront() || (await beginAnew());
      if (!isBack) return best;
    }
    break;
  }
  return best;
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
