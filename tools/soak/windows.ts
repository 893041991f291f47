import { findFiles } from '#world/features/find';
import { inProcesses } from './shared/inProcesses';

/**
 * Opens and closes every window that roads and openers show, again and again. No listener, timer, tween or picture may be left behind. `npm
 * run soak windows 10 30` takes ten files of roads, from the 30th on.
 */
export async function soak(most = Number.POSITIVE_INFINITY, first = 0, processes?: number): Promise<string> {
  const files = findFiles(/[/.](roads|openers)\.test\.ts$/).slice(first, first + most);
  const windows = await inProcesses('windows', files, processes);
  return `${windows.size} windows leave nothing behind`;
}
