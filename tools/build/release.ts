import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';
import { channelPages, type HostPage } from '../../pages/channels';
import type { Deployment } from '../../pages/Deployment';
import { missingSettings } from '../../pages/settings';
import { DAY_MS } from '../../src/platform/time/durations';
import { buildContent } from '../../world/content/build/buildContent';
import { withLastingNames } from './lastingNames';
import { licencesOf } from './licences';
import { buildMiniGames, isInMiniGame } from './miniGame';
import { buildSite, digestOf, type Site } from './site';

/** The file with the paths that builds have written to the folder, each with the time of the release that replaced it. */
const WRITTEN = '.written.json';
/** Names the makers of the sample content's pictures and fonts. */
const CREDITS = 'world/content/CREDITS.md';
/** The fonts whose letters are in the sample content. Of the others it only has pictures with words. */
const FONTS = ['@expo-google-fonts/lilita-one', '@fontsource/baloo-2', '@fontsource/noto-sans-sc'].map((name) => `node_modules/${name}`);
/** The time of files that no release has replaced yet. */
const IN_USE = 0;
/** Compressing a shorter text saves too little to keep copies of it. */
const LONG = 10_000;
/** Players who have loaded their page before a release still need the files of that page. */
const OLD_FILES_MS = 30 * DAY_MS;

/**
 * The pages on which players can log in with these settings. `say` gets the reason why another one is left out. The page for "/" must be
 * among them.
 */
export function usablePages(deployment: Deployment, say: (line: string) => void): HostPage[] {
  return channelPages.filter((page) => {
    const missing = missingSettings(page, deployment).join(' and ');
    if (missing && page.name === deployment.index) throw new Error(`The settings lack ${missing}. ${page.name}.html needs that.`);
    if (missing) say(`${page.name}.html is left out, because the settings lack ${missing}.`);
    return !missing;
  });
}

/** Builds everything that a web server needs: scripts, pages and content. The mini-games get folders of their own. */
export async function buildRelease(deployment: Deployment, pages: HostPage[]): Promise<Site> {
  const given = deployment.content ? readContent(deployment) : await buildContent();
  const { content, resources } = withLastingNames(given, deployment.resources);
  const named = { ...deployment, resources };
  const site = await buildSite({ deployment: named, pages, versioned: true });
  site.set('index.html', site.get(`${deployment.index}.html`) ?? '');
  if (!deployment.content) site.set('credits.md', `${readFileSync(CREDITS, 'utf8')}\n${licencesOf(FONTS)}`);
  // The content can replace pictures of the pages. The pages come last, so that whatever they name is there when they are written.
  const release: Site = new Map([...content, ...[...site].filter(([path]) => !content.has(path))]);
  return new Map([...(await compressedCopies(release)), ...release, ...(await buildMiniGames(named, content))]);
}

/** Reads the folder with an operator's own content. */
function readContent({ content, resources: { loaderCFG, loaderThem, secLoaderCFG } }: Deployment): Site {
  const missing = ['innerRes', loaderCFG, loaderThem, secLoaderCFG].filter((path) => !existsSync(join(content, path)));
  if (missing.length) throw new Error(`There is no ${missing.join(', ')} in ${content}, the folder that the settings name as \`content\`.`);
  const files = readdirSync(content, { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile());
  return new Map(
    files.map(({ parentPath, name }) => {
      const path = join(parentPath, name);
      return [path.slice(join(content, '/').length).replaceAll('\\', '/'), readFileSync(path)];
    }),
  );
}

/** Web servers usually compress only pages by themselves, so all larger texts get copies that are compressed already. */
async function compressedCopies(site: Site): Promise<Site> {
  const texts = [...site].filter(([path, { length }]) => /\.(js|json|exml|zip)$/.test(path) && length > LONG);
  const copies = await Promise.all(
    texts.map(
      async ([path, text]): Promise<[string, Uint8Array][]> => [
        [`${path}.br`, await promisify(brotliCompress)(text)],
        [`${path}.gz`, await promisify(gzip)(text, { level: 9 })],
      ],
    ),
  );
  return new Map(copies.flat());
}

/**
 * Writes a release into a folder that may hold other files, too. What earlier builds have written there and this one has not is removed
 * after a month; pages and the files of mini-games at once. Unchanged files stay as they are, so that browsers need not load them again.
 */
export function writeRelease(folder: string, site: Site, now = Date.now()): void {
  const earlier = readWritten(folder);
  const changed = [...site].filter(([path, content]) => {
    const file = join(folder, path);
    return !existsSync(file) || !readFileSync(file).equals(typeof content === 'string' ? Buffer.from(content) : content);
  });
  const foreign = changed.find(([path]) => /^(resource|innerRes)\//.test(path) && !(path in earlier) && existsSync(join(folder, path)));
  if (foreign)
    throw new Error(`${join(folder, foreign[0])} is from no build. Keep your own content in another folder, and name that as \`content\`.`);

  // The list comes first: if this build is stopped while it writes, the next one knows the files of both releases.
  const inUse = Object.fromEntries([...site.keys()].map((path) => [path, IN_USE]));
  keepWritten(folder, { ...earlier, ...inUse });
  for (const [path, content] of changed) {
    mkdirSync(dirname(join(folder, path)), { recursive: true });
    writeFileSync(join(folder, path), content);
  }

  // Nobody needs an old page. A mini-game's old files would be uploaded with the new ones. A web server would send an old compressed
  // copy in place of a new file.
  const isStale = (path: string) => path.endsWith('.html') || isInMiniGame(path) || site.has(path.replace(/\.(br|gz)$/, ''));
  const times = { ...inUse };
  for (const [path, time] of Object.entries(earlier)) {
    if (site.has(path)) continue;
    const replaced = time === IN_USE ? now : time;
    if (isStale(path) || now - replaced >= OLD_FILES_MS) rmSync(join(folder, path), { force: true });
    else times[path] = replaced;
  }
  keepWritten(folder, times);
}

/** The files that builds have written to the folder, with their times. */
function readWritten(folder: string): Record<string, number> {
  const list = join(folder, WRITTEN);
  const times: Record<string, number> = existsSync(list) ? JSON.parse(readFileSync(list, 'utf8')) : {};
  if (Object.values(times).includes(IN_USE)) return times;
  // Older lists have the time of each file's last build. The newest release has replaced what it does not contain, or an earlier one has.
  const newest = Math.max(...Object.values(times));
  return Object.fromEntries(Object.entries(times).map(([path, time]) => [path, time === newest ? IN_USE : newest]));
}

/** Replaces the list at once, so that a full disk leaves the last one whole. */
function keepWritten(folder: string, times: Record<string, number>): void {
  mkdirSync(folder, { recursive: true });
  const list = join(folder, WRITTEN);
  writeFileSync(`${list}.new`, JSON.stringify(times));
  renameSync(`${list}.new`, list);
}

/** The digests of what stands in a page itself, as a content security policy names them. */
export function inlineDigests(page: string, element: 'script' | 'style'): string[] {
  return [...page.matchAll(new RegExp(`<${element}>(.*?)</${element}>`, 'gs'))].map(([, code]) => `'sha256-${digestOf(code)}'`);
}
