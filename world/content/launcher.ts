import { readFileSync } from 'node:fs';
import { firstBar, loginScene, logo } from './art/splash';
import { theme } from './art/theme';
import type { Content } from './build/Content';
import { hanFont, signFont } from './build/hanFont';
import { readControlSkins, readSkins } from './skins/skins';
import { treeOf } from './skins/treeOf';
import { launcherTexts, translations } from './tables/texts';

const TEXT_FONT = 'node_modules/@fontsource/baloo-2/files/baloo-2-latin-600-normal.woff2';

/** The folder of the first screen's pictures. They have fixed addresses, because no manifest is loaded yet. */
const FIRST_SCREEN = 'innerRes/assets/ui/jpg';
const SCENE = `${FIRST_SCREEN}/4s_jpg016.jpg`;

/** Adds everything that the client needs from the first screen to the login. */
export function launcherContent(content: Content): void {
  content.picture(SCENE, () => loginScene().svg);
  content.picture(`${FIRST_SCREEN}/loading_003_1.png`, firstBar.frame().svg);
  content.picture(`${FIRST_SCREEN}/loading_003_2.png`, firstBar.filling().svg);
  content.picture(`${FIRST_SCREEN}/loading_003_3.png`, firstBar.end().svg);

  const loader = content.release('loader');
  // This is an archive, so that the game's archive can contain a document with the same name.
  loader.archive('texts', { guistr_json: launcherTexts() }, 'preload');
  loader.json('translations_json', { ZXTTexts: translations() }, { group: 'preload' });
  loader.bytes('baloo', 'fonts/baloo.woff2', readFileSync(TEXT_FONT), 'typeface', 'preload');
  loader.make('han', 'fonts/han.woff2', 'typeface', hanFont, 'preload');
  loader.make('signs', 'fonts/signs.woff2', 'typeface', signFont, 'preload');
  loader.sheet('theme', theme, 'preload');
  // It has its address as its name, too. So the login shows the picture that the first screen has already loaded.
  loader.alias(SCENE, `../${SCENE}`, 'preload');
  loader.picture('logo_game_png', logo().svg, 'preload');
  // The pages of these publishers name a logo of their own. In the sample content it is the same one.
  for (const page of ['brannot', 'dovra']) loader.alias(`logo_game_${page}_png`, 'pictures/logo_game_png.webp');
  loader.manifest('resource/loader.res.json');

  const skins = { ...readControlSkins(), ...readSkins('launcher') };
  const exmls = Object.values(skins).map((layout) => ({ content: treeOf(layout) }));
  content.file('resource/default.thm.json', JSON.stringify({ exmls }));
}
