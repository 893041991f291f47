import { findFiles } from '#world/features/find';
import { inProcesses } from './shared/inProcesses';

/**
 * Walks all roads with double taps. The roads lead to everything that players buy, claim and upgrade, and nothing may be paid twice. `npm
 * run soak twice 10 30` takes ten files of roads, from the 30th on.
 */
export async function soak(most = Number.POSITIVE_INFINITY, first = 0, processes?: number): Promise<string> {
  const files = findFiles(/[/.]roads\.test\.ts$/).slice(first, first + most);
  const requests = await inProcesses('twice', files, processes);
  return `${requests.size} kinds of request, and no double tap was paid twice`;
}
