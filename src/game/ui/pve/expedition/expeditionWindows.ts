/** Helpers for all windows of the expedition. */

import { ZXTimer } from '#core/base/ZXTimer';
import type { UIBase } from '#core/window/UIBase';
import { s_ms_expedition_skill } from '#game/data/tables/s_ms_expedition_skill';
import { s_skill } from '#game/data/tables/s_skill';
import { Events } from '#platform/events/GameEvent';
import { Evt } from '#wire/Evt';
import { ZXMSExpeditionMgr } from './ZXMSExpeditionMgr';

const WATCH_MS = 10_000;

/** Call this in `OnInit`. The expedition starts anew each day, so a window that is still open then shows old data. */
export function closeOnNewDay(window: Pick<UIBase, 'AddObserver' | 'SimpleClose'>): void {
  window.AddObserver(Evt.newDay, () => window.SimpleClose());
}

/** Returns a timer. While it runs, it closes the window as soon as the selected difficulty is no longer open to the player. */
export function closingWatch(window: Pick<UIBase, 'SimpleClose'>): ZXTimer {
  const timer = new ZXTimer(WATCH_MS);
  timer.addEventListener(Events.TIMER, () => ZXMSExpeditionMgr.Ins.checkIsOp() || window.SimpleClose(), window);
  return timer;
}

/** The picture of a skill, and the sign of the camp that it strengthens. Each is undefined if the tables lack it. */
export function skillPictures(idSkill: number): { icon?: string; camp?: string } {
  const [skill, offer] = [s_skill.Ins.QueryItem(idSkill), s_ms_expedition_skill.Ins.Query(idSkill)];
  return { icon: skill?.picture, camp: offer && `ywbg388_${offer.sk_camp}_png` };
}
