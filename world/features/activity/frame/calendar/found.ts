import { findModules } from '../../../find';
import type { Activity, ActivityFile } from './Activity';

/** The faults in the features' `activities.ts`. The faulty records are left out. A test checks that there are none. */
export const problems: string[] = [];

const files = await findModules<ActivityFile>('activities.ts', ({ message }) => problems.push(message));
const homes = new Map<number, string>();

/**
 * All activities of the local world. The files with activities may only import plain data, since both the content and the rules wait for
 * them.
 */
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
