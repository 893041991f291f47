import { readFileSync } from 'node:fs';
import { resolve, sep } from 'node:path';

/** The files below a folder, for `LocalServer.serve`: never one outside it, whatever the path says. */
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
