import { inProcesses } from './shared/inProcesses';
import { Share } from './shared/Share';

/**
 * Walks all roads while the network fails. The files that a tap needs for the first time stay away for ten seconds, or another page comes in
 * their place. The player looks at something else, taps once more, and must then have everything before him, paid for once. `npm run soak lost
 * hero/souls bag` takes the roads of these places.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const files = await inProcesses('lost', share.take(share.files()), share.processes);
  return `${files.size} files were lost at first, and all came in the end`;
}
