import { inProcesses } from './shared/inProcesses';
import { Share } from './shared/Share';

/**
 * Walks all roads, and at the end of each follows every red dot of the main screens to where it ends. There must be something to do that puts
 * it out, or that brings something each time. `npm run soak dots hero/souls bag` takes the roads of these places.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const reached = await inProcesses('dots', share.take(share.files()), share.processes);
  return `${reached.size} roads, and all red dots lead to something`;
}
