import { fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';

export interface Report {
  /** What went wrong. */
  readonly problems: readonly string[];
  /** The things that the job has covered. */
  readonly reached?: readonly string[];
}

/** A seed, or a file. */
type Job = number | string;

const PROGRESS_LINES = 10;
/** Most of what a walk creates is garbage soon. With so much room for it, in MB, it takes a sixth less time. */
const ROOM_FOR_GARBAGE = 128;

/**
 * Distributes jobs among processes. Each of them runs a module of `tools/soak/workers/` and does one job after the other. Prints the
 * progress, and each problem as soon as it occurs. Throws if there was any problem. Returns everything that the jobs have covered.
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
  // As in the tests, the device's time zone differs from the servers'.
  const env = { ...process.env, TZ: 'America/Sao_Paulo' };
  const child = fork(module, { execArgv: ['--import', 'tsx', `--max-semi-space-size=${ROOM_FOR_GARBAGE}`], env });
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

/** Makes a worker process its jobs. It does nothing if a test has only imported the worker's module. */
export function workIfAsked<J extends Job>(module: string, work: (job: J) => Promise<Report>): void {
  if (!process.send || process.argv[1] !== fileURLToPath(module)) return;
  process.on('message', async (job: J) => process.send?.(await work(job)));
  // The worker also ends if its parent was stopped in the middle of a job.
  process.on('disconnect', () => process.exit());
}
