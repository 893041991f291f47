import { visible } from '#core/ui/visible';
import type { Scroller } from '#platform/ui/scroll/Scroller';
import type { UIComponent } from '#platform/ui/UIComponent';

/** An arrow disappears when at most this many pixels are left to scroll. */
const NEAR_EDGE = 40;

/** Arrows at the edges of a scroller show where there is more. */
export function showArrows(scroller: Scroller, left: UIComponent | undefined, right: UIComponent | undefined): void {
  const { scrollH = 0, contentWidth = 0 } = scroller.viewport ?? {};
  visible(left, scrollH > NEAR_EDGE);
  visible(right, scrollH + scroller.width < contentWidth - NEAR_EDGE);
}
