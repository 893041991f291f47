import { channelPages, developmentPage } from '../../pages/channels';
import type { Deployment } from '../../pages/Deployment';
import { missingSettings } from '../../pages/settings';
import { CHANNEL_TYPES, LOCAL_CHANNEL } from '../../world/http/channel/record';
import { hostPages, localDeployment, localPages } from '../../world/http/localDeployment';
import { bundleAlone } from './bundle';
import { SOURCES, versionOf } from './changedFiles';
import { buildSite, digestOf, type Site } from './site';

/**
 * The version of the pages and the servers of this process. Whoever logs in on a page from before an update is asked to load it again,
 * because it would show old prices.
 */
export const resVer = versionOf(SOURCES);

/** The script of the channel that the local world imitates, its paths, and the deployment whose pages accept it. */
export async function localChannel(origin: string): Promise<{ code: string; paths: string[]; deployment: Deployment }> {
  const { code } = await bundleAlone(`zxSDK${LOCAL_CHANNEL}`, `world/http/channel/zxSDK${LOCAL_CHANNEL}.ts`);
  const paths = CHANNEL_TYPES.map((type) => `channel/zxSDK${type}.js`);
  return { code, paths, deployment: localDeployment(origin, Object.fromEntries(paths.map((path) => [path, digestOf(code)]))) };
}

/** The same scripts as in a release, with the pages of the local world. The content comes from `ContentBuild`. */
export async function buildLocalSite(origin: string): Promise<Site> {
  const { code, paths, deployment } = await localChannel(origin);
  const inHosts = hostPages((await bundleAlone('hostPage', 'world/http/hosts/hostPage.ts')).code);
  const pages = [...localPages, ...inHosts, developmentPage, ...channelPages.filter((page) => !missingSettings(page, deployment).length)];
  const site = await buildSite({
    deployment,
    pages: pages.map((page) => ({ ...page, record: { ...page.record, resVer } })),
    // In a mini-game, the game's code is a part of the package.
    preloadGame: [developmentPage, ...inHosts].map(({ name }) => name),
    versioned: false,
    maps: true,
  });
  for (const path of paths) site.set(`zxallsdk/${path}`, code);
  return site;
}

/** The gallery of components, with a page of its own. It shows files of the local site. */
export async function buildGallery(): Promise<Site> {
  const { code } = await bundleAlone('gallery', 'tools/gallery/main.ts', { minify: false });
  return new Map([
    ['gallery', GALLERY_PAGE],
    ['gallery/gallery.js', code],
  ]);
}

const GALLERY_PAGE = `<!DOCTYPE html>
<meta charset="utf-8">
<title>Gallery</title>
<meta name="viewport" content="width=device-width,initial-scale=1">
<link rel="icon" href="data:,">
<body style="margin:0">
<script src="gallery/gallery.js"></script>
`;
