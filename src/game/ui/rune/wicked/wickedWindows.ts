/** Helpers for the windows of wicked equipment, inscriptions and the market. */

import type { UIBase } from '#core/window/UIBase';
import type { WindowOptions } from '#core/window/WND_INFO';
import type { ResultEvent } from '#game/msg/EventData';

export const POPUP_WITH_ITEMS: WindowOptions = { need_black: true, ani: true, needSkins: ['ItemSkin', 'Inscription_ItemSkin'] };

/** Call this in `OnInit`. `run` is called when a request has succeeded, but not when it was refused. */
export function onSuccess(window: Pick<UIBase, 'AddObserver'>, event: ResultEvent, run: () => void): void {
  window.AddObserver(event, ({ data: ok }) => {
    if (ok) run();
  });
}
