import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** The file that names the makers of the packages whose code is in the scripts beside it. */
export const LICENCES = 'licences.txt';

/** The folders of the packages to which these modules belong. The client's own modules belong to none. */
export const packagesOf = (modules: readonly string[]): string[] =>
  modules.flatMap((id) => /^.*\/node_modules\/(@[^/]+\/)?[^/]+/.exec(id)?.[0] ?? []);

/** The names, makers and licences of the packages in these folders. */
export function licencesOf(packages: readonly string[]): string {
  return [...new Set(packages)].map(licenceOf).sort().join('\n');
}

function licenceOf(folder: string): string {
  const { name, version, license, author } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
  const files = readdirSync(folder).filter((file) => /^licen[cs]e/i.test(file));
  // A few packages come without the text of their licence, which would name the maker.
  const texts = files.length ? files.map((file) => readFileSync(join(folder, file), 'utf8').trim()) : [`By ${author?.name ?? author}`];
  return `## ${name} ${version} (${license})\n\n${texts.join('\n\n')}\n`;
}
