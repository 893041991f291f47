import { statSync } from 'node:fs';
import { SECOND_MS } from '../../src/platform/time/durations';
import { filesIn } from '../../world/content/build/sourcesOf';

/** Everything that the pages and the servers of the local world are made from. */
export const SOURCES = ['src', 'pages', 'tools', 'world'];

/**
 * Returns a function that names the files below these folders that have come, changed or gone since its last call. It compares their times,
 * because a file watcher loses a file as soon as an editor or Git replaces it.
 */
export function changedFilesIn(folders: readonly string[]): () => string[] {
  let times = timesIn(folders);
  return () => {
    const before = times;
    times = timesIn(folders);
    return [...new Set([...before.keys(), ...times.keys()])].filter((file) => before.get(file) !== times.get(file));
  };
}

/**
 * The version of the files below these folders, which grows with each update. It is the time at which the last file was changed or put there,
 * whatever date the file itself has. It counts steps of ten seconds from the lowest number that a client can send: the pages of releases have
 * positive versions, and must never count as older.
 */
export function versionOf(folders: readonly string[]): number {
  const times = folders.flatMap(filesIn).map((file) => statSync(file, { throwIfNoEntry: false })?.ctimeMs ?? 0);
  return Math.floor(Math.max(...times) / (10 * SECOND_MS)) - 2 ** 31;
}

/** When each file was last changed. One that has gone meanwhile has no time. */
function timesIn(folders: readonly string[]): Map<string, number | undefined> {
  return new Map(folders.flatMap(filesIn).map((file) => [file, statSync(file, { throwIfNoEntry: false })?.mtimeMs]));
}
