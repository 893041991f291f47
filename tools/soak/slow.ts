import { inProcesses } from './shared/inProcesses';
import { ROADS_AND_OPENERS, Share } from './shared/Share';

/** The number of players who tap anything. */
const PLAYERS = 100;

/**
 * Walks all roads on a slow device: frames take long, files come late and in another order, and lists make their rows over several frames.
 * Each step that works on a quick device must work there, too, and the mask may not stay without a window. After that, players tap anything
 * there. `npm run soak slow hero/souls bag` takes only the roads of these places.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const players = share.isWhole ? Array.from({ length: PLAYERS }, (_, n) => n + 1) : [];
  const reached = await inProcesses('slow', share.take([...share.files(ROADS_AND_OPENERS), ...players]), share.processes);
  return `${reached.size} roads and players get on with a slow device`;
}
