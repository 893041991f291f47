/** What the windows of wicked equipment, inscriptions and the market do alike. */

import { ZXTimer } from '#core/base/ZXTimer';
import { MoveListFocus } from '#core/ui/listFocus';
import type { Numbered } from '#core/ui/parts';
import type { UIBase } from '#core/window/UIBase';
import type { WindowOptions } from '#core/window/WND_INFO';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import type { ToggleButton } from '#platform/ui/controls/ToggleButton';
import type { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { List } from '#platform/ui/list/List';

export const POPUP_WITH_ITEMS: WindowOptions = { need_black: true, ani: true, needSkins: ['ItemSkin', 'Inscription_ItemSkin'] };

type Listening = Pick<UIBase, 'AddObserver' | 'SimpleClose'>;

/** For `OnInit`: hears the result of a request, unless that is a refusal. */
export function onSuccess(window: Listening, event: number, run: () => void): void {
  window.AddObserver(event, ({ data: ok }: { data?: unknown }) => {
    if (ok) run();
  });
}

export function closeOnSuccess(window: Listening, ...events: number[]): void {
  for (const event of events) onSuccess(window, event, () => window.SimpleClose());
}

/** Selects the button with this number, and no other. */
export function selectOnly(buttons: Numbered<ToggleButton>, value: number): void {
  for (const [n, button] of buttons.entries()) button.selected = n === value;
}

/** Gives a list its entries and scrolls it to the top. */
export function fillFromTop<T>(list: List, entries: ArrayCollection<T>, source: T[]): void {
  entries.source = source;
  MoveListFocus(list, 0, 0);
}

/** Calls back every second while it runs. */
export class SecondTimer extends ZXTimer {
  constructor(tick: () => void) {
    super(SECOND_MS);
    this.addEventListener(Events.TIMER, tick, this);
  }
}
