import { inProcesses } from './shared/inProcesses';

/**
 * Lets newcomers play for two weeks, three times a day for a quarter of an hour, and prints their diaries. In the first week each day must
 * bring something new. The road may stop nobody for long, there is always a next goal, no currency piles up, every red dot can be put out,
 * and the goals of activities can be reached in their time. Three of four newcomers never pay, and the fourth has a month card.
 * `npm run soak weeks 1 2 1 7` takes only the second one, for seven days.
 */
export async function soak(players = 4, first = 1, processes?: number, days = 14): Promise<string> {
  const jobs = Array.from({ length: players }, (_, n) => `${first + n} ${days}`);
  await inProcesses('weeks', jobs, processes);
  return `${players} newcomers from seed ${first} were carried through ${days} days`;
}
