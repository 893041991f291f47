import { inProcesses } from './shared/inProcesses';
import { Share } from './shared/Share';

/**
 * Walks all roads, and at the end of each follows the red dots of the main screens to where they end: those that have not been seen often
 * yet, and those that lead to a window of the road. There must be something to do that puts a dot out, or that brings something each time.
 * `npm run soak dots hero/souls bag` takes the roads of these places.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const reached = await inProcesses('dots', share.take(share.files()), share.processes);
  return `${reached.size} roads, and all red dots lead to something`;
}
