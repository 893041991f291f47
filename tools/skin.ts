/**
 * `npm run skin WndMail` writes a first draft of the skin of a window or a row from the parts that it declares, and of the skins of its
 * rows. `npm run skin guild/hall` does this for a feature, and without a name it does it for all missing skins. Existing skins are not
 * changed.
 */
import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import '#core/controls/elements';
import { useTestHost } from '#platform/host/testing/TestHost';
import { readViews } from '../world/content/check/views';
import { draftSkin } from '../world/content/skins/draft';
import { readAllSkins } from '../world/content/skins/skins';

/** The folder for the skins of a view. Those of src/game/ui/guild/hall are in world/features/guild/hall/skins. */
function folderFor(view = ''): string {
  const feature = /^src\/game\/ui\/(\w+(?:\/\w+)?)\//.exec(view)?.[1] ?? 'hub';
  return `world/features/${feature}/skins`;
}

useTestHost();
const names = process.argv.slice(2);
const skins = readAllSkins();
const views = await readViews(console.error);
const wanted = views.filter(
  ({ name, skin, file }) => !(skin in skins) && (!names.length || names.some((one) => name.startsWith(one) || file?.includes(`/${one}/`))),
);
for (const { name, skin, parts, isWindow, file: view } of wanted) {
  const file = `${folderFor(view)}/${skin}.xml`;
  if (existsSync(file)) continue;
  mkdirSync(folderFor(view), { recursive: true });
  writeFileSync(file, draftSkin(name, parts, isWindow));
  console.log(file);
}
if (!wanted.length)
  console.log(names.length ? `Nothing to draft: ${names.join(', ')} is unknown or has its skin.` : 'Every view has its skin.');
