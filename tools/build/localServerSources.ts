import { normalize } from 'node:path';
import { modulesOf } from '../../world/content/build/sourcesOf';
import { findFiles } from '../../world/features/find';

/** Matches the files of features that the servers find by their names. */
const FOUND = /[\\/](rules|routes|content)\.ts$/;

/** Whether the servers read rules or tables from this file. They do that only once, when they start. */
export function isServerSource(file: string): boolean {
  if (!file.endsWith('.ts') || file.endsWith('.test.ts')) return false;
  if (file.startsWith('world') && FOUND.test(file)) return true;
  const sources = new Set<string>();
  for (const entry of ['world/services.ts', ...findFiles(FOUND)]) modulesOf(normalize(entry), sources);
  return sources.has(normalize(file));
}
