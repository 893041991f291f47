import { climbs } from './shared/climbs';
import { inProcesses } from './shared/inProcesses';
import { Share } from './shared/Share';

/** Each thing is raised twice, with other luck and in another order. */
const SEEDS = [1, 2];

/**
 * Players who have everything raise one thing each to its top: the stars of a hero, the skills of their guild, a pass… They do what raises it
 * in any order. Each step must bring what stands behind its arrow, for the price that was named. Nothing may end early, and what has reached
 * its top may take nothing more. `npm run soak tops 10 30` takes ten climbs, from the 30th on, and `npm run soak tops hero/souls eudemon`
 * those of these places.
 */
export async function soak(...words: (string | number)[]): Promise<string> {
  const share = new Share(words);
  const titles = Object.entries(climbs).flatMap(([title, { feature }]) => (share.holds(feature) ? title : []));
  const jobs = SEEDS.flatMap((seed) => titles.map((title) => `${seed} ${title}`));
  const reached = await inProcesses('tops', share.take(jobs), share.processes);
  return `${reached.size} kinds of things have reached their top`;
}
