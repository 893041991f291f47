/** What the climbs of all areas need: see `climbs.ts`. */
import type { ItemControl } from '#game/ui/common/items/ItemControl';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Rectangle } from '#platform/display/geometry';
import type { Gamer } from '#world/game/testing/Gamer';
import { follow, type Path } from '#world/game/testing/paths';
import { shownIn } from '#world/game/testing/screen';
import { common } from '#world/game/testing/sights';
import type { Start } from '#world/game/testing/walk';
import { canTap } from '../players/RoadWalk';
import type { Goods } from './goods';

/** Calls `look` for what is on the screen only in the middle of it, with the goods that the next tap offers. */
export type Way = (player: Gamer, look: (offered?: Goods) => void) => Promise<unknown>;

/** Something that grows. */
export interface Climb {
  /** The area or feature that it belongs to: "hero/souls". */
  readonly feature: string;
  readonly start: Start;
  readonly open: (player: Gamer) => Promise<unknown>;
  /** What raises it. The player does this in any order. */
  readonly ways: readonly Way[];
  readonly isAtTop: (player: Gamer) => boolean;
  /** Whether a step can fail, and then changes nothing but the player's goods. */
  readonly mayFail?: boolean;
  /** Whether a way is worth its price at the top, too. */
  readonly staysUseful?: boolean;
  /** What its owner has. Each of these numbers must stand before an arrow. */
  readonly truth?: (player: Gamer) => readonly number[];
}

export type Climbs = Readonly<Record<string, Climb>>;

/** Taps a control if it is there and not disabled. */
export async function tryTap(player: Gamer, ...path: Path): Promise<void> {
  if (canTap(path)) await player.tap(...path);
}

export const tap =
  (...path: Path): Way =>
  (player) =>
    tryTap(player, ...path);

export const areaOf = (object: DisplayObject): Rectangle =>
  object.worldMatrix.applyToRect(new Rectangle(0, 0, object.width, object.height));

/** The goods in the slots of these controls. What is locked, or claimed already, has a mark on its slot and is left out. */
export function offeredIn(...paths: readonly Path[]): Goods {
  const isSlot = (object: DisplayObject): object is ItemControl => 'item_param' in object;
  const isMarked = (slot: DisplayObject) => {
    const others = slot.parent?.children ?? [];
    return others.slice(others.indexOf(slot) + 1).some((other) => other.visible && !common(areaOf(other), areaOf(slot)).isEmpty);
  };
  const goods: Record<number, number> = {};
  // A list shows one row after the other with the same slots.
  for (const path of paths)
    for (const slot of shownIn(follow(path)).filter(isSlot)) {
      const { itemType = 0, itemNum = 0 } = slot.item_param ?? {};
      if (!isMarked(slot)) goods[itemType] = (goods[itemType] ?? 0) + itemNum;
    }
  return goods;
}

export const reads =
  (window: string, words: RegExp) =>
  (player: Gamer): boolean =>
    player.shows(window) && words.test(player.text(window));

/** Opens a picker at each of these slots, and chooses from its list until it has enough. */
export async function fill(player: Gamer, picker: string, ...slots: Path[]): Promise<void> {
  const [count, ...box] = picker === 'WndEudemonsChoice' ? ['text_sel', 'btnSel'] : ['ratio'];
  const isFull = () => /\b(\d+)\/\1\b/.test(player.text(picker, count));
  for (const slot of slots) {
    if (!canTap(slot)) continue;
    await player.tap(...slot);
    if (!player.shows(picker)) continue;
    for (let row = 0; player.shows(picker, 'DataList', row) && !isFull(); row++) {
      await player.tap(picker, 'DataList', row, ...box);
      if (player.shows('WndConfirm2', 'Btn_Yes')) await player.confirm();
    }
    await player.tap(picker, 'btnConfirm');
  }
}
