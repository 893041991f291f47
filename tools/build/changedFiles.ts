import { statSync } from 'node:fs';
import { filesIn } from '../../world/content/build/sourcesOf';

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

/** When each file was last changed. One that has gone meanwhile has no time. */
function timesIn(folders: readonly string[]): Map<string, number | undefined> {
  return new Map(folders.flatMap(filesIn).map((file) => [file, statSync(file, { throwIfNoEntry: false })?.mtimeMs]));
}
