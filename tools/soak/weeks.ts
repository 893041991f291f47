import { inProcesses } from './shared/inProcesses';

/**
 * Lets newcomers who never pay play for two weeks, three times a day for a quarter of an hour, and prints their diaries. In the first week each
 * day must bring something new. The road may stop nobody for long, there is always a next goal, no currency piles up, and every red dot can be
 * put out.
 */
export async function soak(players = 3, first = 1, processes?: number): Promise<string> {
  const seeds = Array.from({ length: players }, (_, n) => first + n);
  await inProcesses('weeks', seeds, processes);
  return `${players} newcomers from seed ${first} were carried through two weeks`;
}
