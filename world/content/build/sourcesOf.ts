import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path';

const { imports } = JSON.parse(readFileSync('package.json', 'utf8')) as { imports: Record<string, string> };

/** The file of an import such as "#wire/Attr" or "./Store". Imports of packages have none. */
function fileOf(name: string, from: string): string | undefined {
  if (name.startsWith('.')) return [`${name}.ts`, `${name}/index.ts`].map((path) => normalize(join(dirname(from), path))).find(existsSync);
  const alias = Object.entries(imports).find(([pattern]) => name.startsWith(pattern.slice(0, -1)));
  return alias && normalize(alias[1].replace('*', name.slice(alias[0].length - 1)));
}

/**
 * Finds a module and everything that it imports, directly or indirectly. Imports of types are left out, because they have no effect at run
 * time.
 */
export function modulesOf(entry: string, found = new Set<string>()): Set<string> {
  if (found.has(entry) || !existsSync(entry)) return found;
  found.add(entry);
  const text = readFileSync(entry, 'utf8');
  for (const [, names, name] of text.matchAll(/^(?:import|export)\s(?!type\s)([^;]*?from\s+)?'([^']+)'/gm)) {
    const file = names === undefined && !text.includes(`import '${name}'`) ? undefined : fileOf(name, entry);
    if (file) modulesOf(file, found);
  }
  return found;
}

/** All files below a folder. */
export function filesIn(folder: string): string[] {
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name));
}
