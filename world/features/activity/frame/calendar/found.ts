import { complain, Ledger } from '#world/content/problems';
import { findModules } from '../../../find';
import type { Activity, ActivityFile } from './Activity';

const files = await findModules<ActivityFile>('activities.ts', ({ message }) => complain(message));
const ledger = new Ledger();

/**
 * All activities of the local world. The files with activities may only import plain data, since both the content and the rules wait for
 * them.
 */
export const allActivities: Activity[] = files.flatMap(({ file, module }) =>
  (module.activities ?? []).filter(({ id }) => ledger.claim(`activity ${id}`, file)),
);

export const allEntrances = files.flatMap(({ module }) => module.entrances ?? []);
