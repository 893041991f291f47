import { inProcesses } from './shared/inProcesses';
import { ROADS_AND_OPENERS, Share } from './shared/Share';

/**
 * Opens and closes every window that roads and openers show, again and again. No listener, timer, tween or picture may be left behind. `npm
 * run soak windows 10 30` takes ten files of roads, from the 30th on, and `npm run soak windows hero/souls` those of a feature.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const windows = await inProcesses('windows', share.take(share.files(ROADS_AND_OPENERS)), share.processes);
  return `${windows.size} windows leave nothing behind`;
}
