import { findViews } from '../tour/findViews';
import { inProcesses } from './shared/inProcesses';
import { ROADS_AND_OPENERS, Share } from './shared/Share';
import { canOpenById } from './shared/windowsById';

/** Windows that are open at the same time. */
const TOGETHER = 25;
/** What happens while windows are open. See `tools/soak/workers/open.ts`. */
const CHANGES = ['day', 'week', 'purchase', 'account'];

/**
 * Leaves windows open while a new day or week begins, an hour strikes or the player buys something in front of them, and then compares each
 * with itself when it is opened anew. Also compares what a player sees after somebody else has played on the same device. `npm run soak
 * open hero/souls bag` takes the windows and roads of these places.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const windows = findViews().flatMap(({ name, feature, isWindow }) => (isWindow && share.holds(feature) && canOpenById(name) ? name : []));
  const groups = Array.from({ length: Math.ceil(windows.length / TOGETHER) }, (_, n) => windows.slice(n * TOGETHER, (n + 1) * TOGETHER));
  const jobs = CHANGES.flatMap((change) => groups.map((group) => [change, ...group].join(' ')));
  const reached = await inProcesses('open', share.take([...jobs, ...share.files(ROADS_AND_OPENERS)]), share.processes);
  return `${reached.size} windows show nothing that is no longer true`;
}
