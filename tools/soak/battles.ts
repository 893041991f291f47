import { inProcesses } from './shared/inProcesses';

/** Plays sample battles with the real shows, each in four ways. All must end as the server has computed. */
export async function soak(battles = 1000, first = 1, processes?: number): Promise<string> {
  const seeds = Array.from({ length: battles }, (_, n) => first + n);
  await inProcesses('battles', seeds, processes);
  return `${battles} battles from seed ${first} end as their reports say: at the first speed, at the highest, skipped, in the background`;
}
