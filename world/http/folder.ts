import { readFileSync } from 'node:fs';
import { resolve, sep } from 'node:path';

/** Serves the files below a folder, for `LocalServer.serve`. No path leads out of the folder. */
export function folder(root: string): (path: string) => Uint8Array | undefined {
  const base = resolve(root) + sep;
  return (path) => {
    const file = resolve(base, path);
    if (!file.startsWith(base)) return undefined;
    try {
      return readFileSync(file);
    } catch {
      return undefined;
    }
  };
}
