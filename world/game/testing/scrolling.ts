import type { DisplayObject } from '#platform/display/DisplayObject';
import { tracksAround } from '#platform/ui/scroll/scrollIntoView';

/**
 * Calls `look` at the list's present position, then at each position from its start, until `look` finds something. If it finds nothing, the
 * list returns to where it was.
 */
export function scrollThrough<T>(list: DisplayObject, look: () => T | undefined): T | undefined {
  const [track] = tracksAround(list);
  let found = look();
  if (found || !track) return found;
  const before = track.position;
  track.moveTo(0);
  found = look();
  // Some lists scroll back at once, so the position is counted here.
  for (let at = 0; !found && at < track.end; found = look()) {
    at += Math.max(1, track.size / 2);
    track.moveTo(at);
  }
  if (!found) track.moveTo(before);
  return found;
}
