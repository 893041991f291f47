import { fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';

export interface Report {
  /** What went wrong. */
  readonly problems: readonly string[];
  /** Whatever has been covered. */
  readonly reached?: readonly string[];
}

/** A seed, or a file. */
type Job = number | string;

const PROGRESS_LINES = 10;

/**
 * Shares out jobs among processes, each of which runs a module of `tools/soak/workers/` and does one job after the other. Prints how far
 * they are, and what goes wrong as soon as it does. Throws if anything has; returns what they have reached together.
 */
export async function inProcesses(worker: string, jobs: readonly Job[], processes = availableParallelism()): Promise<Set<string>> {
  const left = [...jobs];
  const reached = new Set<string>();
  let [done, wrong] = [0, 0];
  const take = (report: Report) => {
    for (const problem of report.problems) console.log(`\n${problem}\n`);
    for (const thing of report.reached ?? []) reached.add(thing);
    wrong += report.problems.length;
    if (++done % Math.ceil(jobs.length / PROGRESS_LINES) === 0) console.log(`${worker}: ${done} of ${jobs.length}, ${wrong} problems`);
  };
  await Promise.all(Array.from({ length: Math.min(processes, jobs.length) }, () => runProcess(worker, left, take)));
  if (wrong) throw new Error(`${wrong} problems`);
  return reached;
}

function runProcess(worker: string, left: Job[], take: (report: Report) => void): Promise<void> {
  const module = fileURLToPath(new URL(`../workers/${worker}.ts`, import.meta.url));
  // As in the tests: the device is not in the servers' zone.
  const env = { ...process.env, TZ: 'America/Sao_Paulo' };
  const child = fork(module, { execArgv: ['--import', 'tsx'], env });
  let job: Job | undefined;
  const next = () => {
    job = left.shift();
    if (job === undefined) child.disconnect();
    else child.send(job);
  };
  child.on('message', (report: Report) => {
    take(report);
    next();
  });
  next();
  return new Promise((resolve) =>
    child.on('exit', () => {
      if (job !== undefined) take({ problems: [`the process that had ${job} has died`] });
      resolve();
    }),
  );
}

/** Stands at the end of a worker, which a test may import, too. */
export function workIfAsked<J extends Job>(module: string, work: (job: J) => Promise<Report>): void {
  if (!process.send || process.argv[1] !== fileURLToPath(module)) return;
  process.on('message', async (job: J) => process.send?.(await work(job)));
  // Also when whoever started it was stopped in the middle of a job.
  process.on('disconnect', () => process.exit());
}
