import '#core/controls/elements';
import { useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { roadsOf } from '#tools/tour/Tour';
import { type Road, walk } from '#world/game/testing/walk';
import { DEAD_MASK } from '../players/maskWatch';
import { atSamePace, onSlowDevice, thenOnSlowDevice } from '../players/onSlowDevice';
import { type Report, workIfAsked } from '../shared/inProcesses';
import { placeOf, play as tapAnything } from './taps';

/** A road that fails is walked so many times on a quick device. */
const LUCKS = 3;

/** A job is a file of roads, or the seed of a player who taps anything. */
async function play(job: string | number): Promise<Report> {
  if (typeof job === 'string') return walkAll(job);
  const { problems } = await tapAnything(job, thenOnSlowDevice(await placeOf(job), job / 100));
  return { problems, reached: [`player ${job}`] };
}

async function walkAll(file: string): Promise<Report> {
  const roads = await roadsOf(file);
  const problems: string[] = [];
  for (const road of roads) problems.push(...(await walkSlowly(road)).map((problem) => `${file}, "${road.title}": ${problem}`));
  return { problems, reached: roads.map(({ title }) => `${file}, "${title}"`) };
}

/**
 * Walks a road on a slow device. Returns why it cannot go on there. A road that also fails on a quick device, if its player takes as long or
 * has another luck, counts on more than the game promises, and tells nothing of the device.
 */
export async function walkSlowly(road: Road, chance = 0): Promise<string[]> {
  const times: number[] = [];
  const failure = await failureOf(onSlowDevice(road, chance, times));
  if (!failure || failure.includes(DEAD_MASK)) return failure ? [failure] : [];
  for (let luck = 1; luck <= LUCKS; luck++) if (await failureOf(atSamePace(road, times, luck))) return [];
  return [failure];
}

async function failureOf(road: Road): Promise<string | undefined> {
  useTestHost();
  resetAll();
  return walk(road).then(
    () => undefined,
    ({ message }: Error) => message,
  );
}

workIfAsked(import.meta.url, play);
