import { inProcesses } from './shared/inProcesses';
import { Share } from './shared/Share';

/**
 * Walks all roads. Where a tap buys or claims something, the line and the files are slow, and the player goes on tapping until something has
 * answered him. He may pay only once, even if he closes by a double tap what covers the spot then. `npm run soak eager hero/souls bag` takes
 * the roads of these places.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const taps = await inProcesses('eager', share.take(share.files()), share.processes);
  return `${taps.size} kinds of tap, and nobody who goes on tapping pays twice`;
}
