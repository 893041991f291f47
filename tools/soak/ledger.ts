import { inProcesses } from './shared/inProcesses';
import { Share } from './shared/Share';

/**
 * Walks all roads and holds what the screen tells against the server's books. Whatever is paid must have stood there as a price, and the
 * popup of rewards may not tell of more than has come. `npm run soak ledger 10 30` takes ten files of roads, from the 30th on, and `npm run
 * soak ledger hero/souls` those of a feature.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const requests = await inProcesses('ledger', share.take(share.files()), share.processes);
  return `${requests.size} kinds of request take the price on the screen, and no popup promises too much`;
}
