import { existsSync } from 'node:fs';
import { channelPages, developmentPage } from '../../pages/channels';
import { LOCAL_CHANNEL } from '../../world/http/channel/record';
import { localDeployment, localPages } from '../../world/http/localDeployment';
import { bundleAlone } from './bundle';
import { buildSite, digestOf, type Site } from './site';

const GALLERY = 'tools/gallery/main.ts';

/** What `npm start` serves: the scripts as they are shipped, the pages of the local world, and the gallery. */
export async function buildLocalSite(origin: string): Promise<Site> {
  const channel = await bundleAlone(`zxSDK${LOCAL_CHANNEL}`, `world/http/channel/zxSDK${LOCAL_CHANNEL}.ts`);
  const path = `channel/${channel.file}`;
  const [site, gallery] = await Promise.all([
    buildSite({
      deployment: localDeployment(origin, { [path]: digestOf(channel.code) }),
      pages: [...localPages, developmentPage, ...channelPages],
      preloadGame: [developmentPage.name],
      versioned: false,
      maps: true,
    }),
    existsSync(GALLERY) ? bundleAlone('gallery', GALLERY, { minify: false }) : undefined,
  ]);
  site.set(`zxallsdk/${path}`, channel.code);
  if (gallery) {
    site.set('gallery/gallery.js', gallery.code);
    site.set('gallery', GALLERY_PAGE);
  }
  return site;
}

const GALLERY_PAGE = `<!DOCTYPE html>
<meta charset="utf-8">
<title>Gallery</title>
<meta name="viewport" content="width=device-width,initial-scale=1">
<link rel="icon" href="data:,">
<body style="margin:0">
<script src="gallery/gallery.js"></script>
`;
