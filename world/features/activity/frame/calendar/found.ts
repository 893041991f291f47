import { findModules } from '../../../find';
import type { Activity, ActivityFile } from './Activity';

/** What is wrong with the features' `activities.ts`. The rest goes on without it, and a test wants this empty. */
export const problems: string[] = [];

const files = await findModules<ActivityFile>('activities.ts', ({ message }) => problems.push(message));
const homes = new Map<number, string>();

/** Every activity of the local world. The files that give them import plain data only, since content and rules both wait for them. */
export const allActivities: Activity[] = files.flatMap(({ file, module }) =>
  (module.activities ?? []).filter(({ id }) => {
    const home = homes.get(id);
    if (home) problems.push(`activity ${id} is given by ${home} and by ${file}`);
    else homes.set(id, file);
    return !home;
  }),
);

export const allEntrances = files.flatMap(({ module }) => module.entrances ?? []);

for (const problem of problems) console.warn(problem);
