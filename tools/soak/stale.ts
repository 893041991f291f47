import { inProcesses } from './shared/inProcesses';
import { Share } from './shared/Share';

/**
 * Walks all roads. Whenever something has changed, by the player, by somebody else or only by the clock, what the open windows say must be
 * what they say when they are opened anew. `npm run soak stale pvp guild/war` takes the roads of these places.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const reached = await inProcesses('stale', share.take(share.files()), share.processes);
  return `${reached.size} windows say what they say when they are opened anew`;
}
