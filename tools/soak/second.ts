import { inProcesses } from './shared/inProcesses';
import { Share } from './shared/Share';

/**
 * Walks all roads on a device on which somebody else has just played. The road must find nothing of him. `npm run soak second 10 30` takes
 * ten files of roads, from the 30th on, and `npm run soak second hero/souls` those of a feature.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const roads = await inProcesses('second', share.take(share.files()), share.processes);
  return `${roads.size} roads go the same way after somebody else`;
}
