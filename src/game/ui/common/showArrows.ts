import { visible } from '#core/ui/visible';
import { Events } from '#platform/events/GameEvent';
import { Tween } from '#platform/tween/Tween';
import type { Scroller } from '#platform/ui/scroll/Scroller';
import type { UIComponent } from '#platform/ui/UIComponent';

/** An arrow disappears when at most this many pixels are left to scroll. */
const NEAR_EDGE = 40;
const SCROLL_MS = 250;

/** Arrows at the edges of a scroller show where there is more. */
export function showArrows(scroller: Scroller, left: UIComponent | undefined, right: UIComponent | undefined): void {
  const { scrollH = 0, contentWidth = 0 } = scroller.viewport ?? {};
  visible(left, scrollH > NEAR_EDGE);
  visible(right, scrollH + scroller.width < contentWidth - NEAR_EDGE);
}

/** For a tap on an arrow: scrolls by three quarters of what is shown, to the left (-1) or to the right (1). */
export function scrollOn(scroller: Scroller, direction: -1 | 1): void {
  const { viewport, width } = scroller;
  if (!viewport) return;
  const wanted = viewport.scrollH + 0.75 * direction * width;
  scroller.stopAnimation();
  Tween.removeTweens(viewport, 'scrollH');
  Tween.get(viewport, { onChange: () => scroller.emit(Events.CHANGE) }).to(
    { scrollH: Math.max(0, Math.min(wanted, viewport.contentWidth - width)) },
    SCROLL_MS,
  );
}
