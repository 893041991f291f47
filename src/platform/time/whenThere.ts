import { onReset } from '../reset';
// Its layout must run first, so that what is looked for is complete when it is found.
import '../ui/Validator';
import { GetTime } from './clock';
import { frameLoop } from './FrameLoop';
import { guarded } from './Ticker';

type Look = () => void;

const looks = new Set<Look>();
onReset(() => looks.clear());

/**
 * Waits for something that comes when it can: a row, a skin, an answer. After each layout, `find` looks for it; `act` gets it once, as soon
 * as it is there. A time-out in place of this is too short on some device. With `afterMs`, the search begins later, for a show that needs
 * its pause. Returns a function that gives up.
 *
 * ```ts
 * const giveUp = whenThere(() => rowOf(list, 3), (row) => row.celebrate());
 * ```
 */
export function whenThere<T>(find: () => T | undefined | false, act: (found: T) => void, afterMs = 0): () => void {
  const from = GetTime() + afterMs;
  const look = () => {
    if (GetTime() < from) return;
    // If the search fails, it ends. Otherwise it would fail in every frame.
    looks.delete(look);
    const found = find();
    if (found) act(found);
    else looks.add(look);
  };
  looks.add(look);
  return () => void looks.delete(look);
}

/** For `find`, when nothing is looked for, and `act` only needs everything in its place. */
export const laidOut = (): true => true;

frameLoop.on('layout', () => {
  for (const look of [...looks]) if (looks.has(look)) guarded('when there', look);
});
