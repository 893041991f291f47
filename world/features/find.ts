import { existsSync, readdirSync } from 'node:fs';
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';

export const FEATURES = 'world/features';

/** All files below `world/features` with this name, or whose path matches, in alphabetical order: "world/features/bag/sale/rules.ts". */
export function findFiles(name: string | RegExp, root = FEATURES): string[] {
  if (!existsSync(root)) return [];
  return readdirSync(root, { recursive: true, encoding: 'utf8' })
    .map((file) => `${root}/${file.replaceAll('\\', '/')}`)
    .filter((file) => (typeof name === 'string' ? file.endsWith(`/${name}`) : name.test(file)))
    .sort();
}

export interface Found<Module> {
  file: string;
  module: Module;
}

/**
 * Imports the modules that `findFiles` finds, one after another. If one fails, the search ends with an error that names it, or `onFailure`
 * gets that error and the search goes on.
 *
 * ```ts
 * const found = await findModules<{ content: FeatureContent }>('content.ts');
 * ```
 *
 * A module that is found must not import the one that awaits the search, because each would wait for the other.
 */
export async function findModules<Module>(
  name: string | RegExp,
  onFailure?: (error: Error, file: string) => void,
  root = FEATURES,
): Promise<Found<Module>[]> {
  const found: Found<Module>[] = [];
  for (const file of findFiles(name, root)) {
    try {
      found.push({ file, module: await import(/* @vite-ignore */ pathToFileURL(resolve(file)).href) });
    } catch (cause) {
      const error = new Error(`${file} cannot run: ${cause instanceof Error ? cause.message : String(cause)}`, { cause });
      if (!onFailure) throw error;
      onFailure(error, file);
    }
  }
  return found;
}
