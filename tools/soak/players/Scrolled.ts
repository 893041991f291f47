import { GetListScroller } from '#core/ui/listFocus';
import type { UISkinBase } from '#core/window/UISkinBase';
import { GameEvent } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { shownIn } from '#world/game/testing/screen';
import { allOpen, nameOf } from '../shared/looks';

interface Place {
  readonly host: UISkinBase;
  readonly list: DataGroup;
  readonly h: number;
  readonly v: number;
}

/** Scrolls all lists to their middle, as if the player had done so, until `end` is called. */
export class Scrolled {
  private readonly before = allOpen().flatMap((host) =>
    listsIn(host).map((list): Place => ({ host, list, h: list.scrollH, v: list.scrollV })),
  );
  private readonly middle = this.before.map((place) => ({ ...place, h: farthestH(place.list) / 2, v: farthestV(place.list) / 2 }));

  constructor() {
    for (const { list } of this.middle) list.dispatchEvent(new GameEvent(TouchEvents.BEGIN));
    scrollTo(this.middle);
  }

  /** The names of lists that are somewhere else by now, by their windows. Puts them back. */
  takeMoved(): Map<string, string> {
    const moved = this.middle.filter(
      ({ list, h, v }) => list.stage && (isOff(list.scrollH, h, farthestH(list)) || isOff(list.scrollV, v, farthestV(list))),
    );
    scrollTo(this.middle);
    return new Map(
      moved.map(({ host, list }) => [nameOf(host), Object.entries(host.parts).find(([, part]) => part === list)?.[0] ?? 'a list']),
    );
  }

  end(): void {
    scrollTo(this.before);
  }
}

const listsIn = (host: UISkinBase) =>
  shownIn(host).filter((object): object is DataGroup => object instanceof DataGroup && GetListScroller(object)?.viewport === object);

const farthestH = (list: DataGroup) => Math.max(0, list.contentWidth - list.width);
const farthestV = (list: DataGroup) => Math.max(0, list.contentHeight - list.height);

/** A list that has become shorter may be at its end. */
const isOff = (now: number, wanted: number, farthest: number) => Math.abs(now - Math.min(wanted, farthest)) > 1;

function scrollTo(places: readonly Place[]): void {
  for (const { list, h, v } of places) [list.scrollH, list.scrollV] = [h, v];
}
