import { inProcesses } from './shared/inProcesses';
import { Share } from './shared/Share';

/**
 * Walks all roads. Whenever the player claims something, a copy of the world goes on without him from the moment before, and he comes back
 * after a month. What he could have claimed must then wait for him in his mailbox, or where he left it, and only once. What he has paid for
 * must still be there on the next day. `npm run soak away activity/ladder guild` takes the roads of these places.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const claims = await inProcesses('away', share.take(share.files()), share.processes);
  return `${claims.size} kinds of claim wait for a player who is away`;
}
