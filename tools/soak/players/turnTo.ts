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
import { differences, type Look, lookOf } from '../shared/looks';
import { hosts } from './RoadWalk';

/** A dialog that closes covers the tabs until its animation has ended. */
const CLOSED_MS = 150;
/** A day, a page of it and a row there are three. */
const MOST_TURNS = 4;
const CLOSING = /^(btnClose|btnReturn)/;

/**
 * Turns a window to what it has shown before it was opened anew, since it may begin with another tab, hero or day: taps whatever brings more of
 * that back. Returns what it shows in the end.
 */
export async function turnTo(player: Gamer, host: UISkinBase, wanted: Look): Promise<Look> {
  const turns: DisplayObject[] = [];
  let best = lookOf(host);
  const isBetter = (look: Look) => differences(wanted, look).size < differences(wanted, best).size;
  const tap = async (control: DisplayObject): Promise<Look | undefined> => {
    const before = hosts();
    try {
      const { x, y } = aimAt(control);
      await player.tapAt(x, y);
    } catch (error) {
      if (error instanceof Missing) return undefined;
      throw error;
    }
    for (const opened of hosts()) if (!before.includes(opened)) UIMgr.Ins.CloseWindow(opened.ID);
    await player.wait(CLOSED_MS);
    return hosts()[0] === host ? lookOf(host) : undefined;
  };
  /** Goes back from a tab or row that has brought nothing: one of its neighbours shows what was there before. */
  const leave = async (control: DisplayObject): Promise<void> => {
    for (const neighbour of tappable(host).filter((one) => one !== control && one.constructor === control.constructor)) {
      const look = await tap(neighbour);
      if (look && !differences(look, best).size) return;
    }
    for (const turn of turns) await tap(turn);
  };
  search: while (turns.length < MOST_TURNS && differences(wanted, best).size) {
    for (const control of tappable(host)) {
      const look = await tap(control);
      if (look && isBetter(look)) {
        best = look;
        turns.push(control);
        continue search;
      }
      if (look && differences(look, best).size) await leave(control);
    }
    break;
  }
  return best;
}

function tappable(host: UISkinBase): DisplayObject[] {
  const names = new Map<unknown, string>();
  const shown = host.children.flatMap((child) => shownIn(child));
  for (const object of [host, ...shown])
    if (object instanceof Component) for (const [name, part] of Object.entries(object.parts)) names.set(part, name);
  const canTap = (object: DisplayObject) => object instanceof ToggleButton || object.hasEventListener(TouchEvents.TAP);
  return shown.filter((object) => canTap(object) && !CLOSING.test(names.get(object) ?? ''));
}
