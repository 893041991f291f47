import { inProcesses } from './shared/inProcesses';
import { Share } from './shared/Share';

/**
 * Walks all roads. After each tap all open windows are redrawn, as they are at midnight, and the servers bring news: nothing that the player
 * has chosen or scrolled to may be lost by it, and the road must go on. `npm run soak redrawn hero/souls bag` takes the roads of these places.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const reached = await inProcesses('redrawn', share.take(share.files()), share.processes);
  return `${reached.size} roads, and neither news nor redraws change what the player has chosen`;
}
