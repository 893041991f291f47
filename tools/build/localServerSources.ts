import { normalize } from 'node:path';
import { modulesOf } from '../../world/content/build/sourcesOf';
import { findFiles } from '../../world/features/find';

/** Matches the files of features that the servers find by their names. */
const FOUND = /[\\/](rules|routes|content)\.ts$/;

/** The first of these files from which the servers read rules or tables. They do that only once, when they start. */
export function serverSourceIn(files: readonly string[]): string | undefined {
  const sources = new Set<string>();
  for (const entry of ['world/services.ts', ...findFiles(FOUND)]) modulesOf(normalize(entry), sources);
  const isRead = (file: string) => (file.startsWith('world') && FOUND.test(file)) || sources.has(normalize(file));
  return files.find((file) => file.endsWith('.ts') && !file.endsWith('.test.ts') && isRead(file));
}
