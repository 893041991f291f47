import { inProcesses } from './shared/inProcesses';
import { Share } from './shared/Share';

/**
 * Walks all roads over a bad link. Each kind of request that spends something is refused, repeated, answered over a lost link, and answered
 * late. The player must be told, get what he has paid for once, and see nothing that is no longer true. `npm run soak late hero/souls bag`
 * takes the roads of these places.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const requests = await inProcesses('late', share.take(share.files()), share.processes);
  return `${requests.size} kinds of request, and no answer was lost or misleading`;
}
