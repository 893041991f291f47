import { fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import { playBattle } from '#game/battle/flow/testing/playBattle';

const SELF = fileURLToPath(import.meta.url);

/** Plays sample battles with the real shows, each in all four ways. All must end as the server says. */
export async function soak(battles = 2000, first = 1, processes = availableParallelism()): Promise<string> {
  const seeds = Array.from({ length: battles }, (_, i) => first + i);
  const problems = (await Promise.all(Array.from({ length: Math.min(processes, battles) }, () => playInProcess(seeds)))).flat();
  if (problems.length) throw new Error(problems.join('\n'));
  return `${battles} battles from seed ${first} end as their reports say: at the first speed, at the highest, skipped, in the background`;
}

/** A process of its own takes one seed after the other from the list, until none is left. Answers what was wrong. */
function playInProcess(seeds: number[]): Promise<string[]> {
  const problems: string[] = [];
  const child = fork(SELF, { execArgv: ['--import', 'tsx'] });
  child.on('message', (found: string[]) => {
    problems.push(...found);
    const seed = seeds.shift();
    if (seed === undefined) child.disconnect();
    else child.send(seed);
  });
  return new Promise((resolve) => child.on('exit', (code) => resolve(code === 0 ? problems : [...problems, 'a process has died'])));
}

if (process.argv[1] === SELF) {
  process.on('message', async (seed: number) => process.send?.(await playBattle(seed)));
  // The first message asks for the first seed.
  process.send?.([]);
}
