import type { MiniGameRect } from '#core/host/MiniGameApi';
import { hostRectOver } from '#core/scene/miniGameScreen';
import type { UIBase } from '#core/window/UIBase';
import type { UIComponent } from '#platform/ui/UIComponent';

/**
 * Keeps a button of the mini-game host over a control. The host draws its buttons over the whole game, where they take every touch. So `place`
 * gets a rectangle whenever the control has moved, and nothing while another window covers it. This begins after `afterMs`, and ends with the
 * window. Returns a function that removes the button.
 */
export function placeOver(wnd: UIBase, control: UIComponent, place: (rect?: MiniGameRect) => void, afterMs = 0): () => void {
  let last: string | undefined;
  const findChange = () => {
    const rect = isInReach(wnd, control) ? hostRectOver(control) : undefined;
    const now = Object.values(rect ?? {}).join();
    return now !== last && { rect, now };
  };
  const follow = (pauseMs = 0): (() => void) =>
    wnd.whenThere(
      findChange,
      ({ rect, now }) => {
        last = now;
        giveUp = follow();
        place(rect);
      },
      pauseMs,
    );
  let giveUp = follow(afterMs);
  return () => {
    giveUp();
    place();
  };
}

/** Whether a finger on the control would reach its window. */
function isInReach(wnd: UIBase, control: UIComponent): boolean {
  const { x, y } = control.localToGlobal(control.width / 2, control.height / 2);
  return !!wnd.curSkin?.contains(control.stage?.hitTest(x, y));
}
