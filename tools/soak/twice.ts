import { inProcesses } from './shared/inProcesses';
import { Share } from './shared/Share';

/**
 * Walks all roads with double taps. The roads lead to everything that players buy, claim and upgrade, and nothing may be paid twice. `npm
 * run soak twice 10 30` takes ten files of roads, from the 30th on, and `npm run soak twice hero/souls` those of a feature.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const requests = await inProcesses('twice', share.take(share.files()), share.processes);
  return `${requests.size} kinds of request, and no double tap was paid twice`;
}
