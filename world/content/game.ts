import { heroFiles } from '../anim/body/heroFiles';
import { badges } from './art/badges';
import { buffPicture } from './art/buffs';
import { city } from './art/city';
import { effectFiles, effects } from './art/effects';
import { banners, features } from './art/features';
import { fonts } from './art/fonts';
import { battlefield, grounds, hills, road, sky } from './art/grounds';
import { houses } from './art/houses';
import { itemPicture, unknownItem } from './art/items';
import type { Sketch } from './art/Sketch';
import { signPicture } from './art/signs';
import type { Content, Piece, ReleaseContent } from './build/Content';
import { toPng } from './build/pixels';
import { cast } from './figures/cast';
import { portraitsOf } from './figures/portraits';
import { skillEffects, skillPictures } from './skills';
import { COMMON, LAUNCHER, readControlSkins, readSkins, type Skins, skinFolders } from './skins/skins';
import { addSounds } from './sounds/sounds';
import { buffs } from './tables/buffs';
import { documents } from './tables/documents';
import { Camp, eudemons, heroes, monsters } from './tables/heroes';
import { itemSigns } from './tables/items';
import { wayIcons } from './tables/progress';
import { skillIcons } from './tables/skills';

/** Loaded before the game is entered; everything else comes when it is first shown. */
const BASE = 'rc_base';
/** Where the client looks for the skin of a window. */
const SKIN_ROOT = 'resource/eui_skins/ui_skins';

/** What the game itself needs. */
export function gameContent(content: Content): void {
  const game = content.release('game');
  game.archive('cfgjson', documents(), 'cfgjson');
  addSigns(game);
  addSkins(content, game);
  addFighters(game);
  addEffects(game);
  addFonts(content, game);
  addPlaces(game);
  addSounds(game);
  game.manifest('resource/default.res.json');
}

function addSigns(game: ReleaseContent): void {
  const pieces = <T>(entries: Readonly<Record<string, T>>, key: (name: string) => string, draw: (value: T) => Sketch) =>
    Object.fromEntries(Object.entries(entries).map(([name, value]): [string, Piece] => [key(name), { sketch: draw(value) }]));
  const signs = (size: number) => (icon: string) => signPicture(icon, size);

  game.sheet('badges', badges, BASE);
  game.sheet('features', features);
  for (const [key, { svg }] of Object.entries(banners)) game.picture(key, svg);
  game.sheet('items', { ...pieces(itemSigns, (key) => key, itemPicture), item_0_png: { sketch: unknownItem() } }, BASE);
  game.sheet(
    'skills',
    pieces(skillIcons, (type) => `skillimg_${type}_png`, signs(96)),
    BASE,
  );
  game.sheet(
    'casts',
    pieces(
      skillPictures,
      (key) => key,
      (sketch) => sketch,
    ),
    BASE,
  );
  game.sheet(
    'buffs',
    pieces(buffs, (type) => `buff_${type}_png`, buffPicture),
    BASE,
  );
  game.sheet(
    'ways',
    pieces(wayIcons, (way) => `way_${way}_png`, signs(84)),
    BASE,
  );
}

/** Skins may show any sign of the icon set: "sign_crossed_swords_png". */
const SIGN = /sign_\w+?_png/g;
const signOf = (key: string) => key.slice('sign_'.length, -'_png'.length).replaceAll('_', '-');

function addSkins(content: Content, game: ReleaseContent): void {
  const common: Skins = Object.assign({}, ...COMMON.map(readSkins));
  const skins: Skins = Object.assign(
    {},
    ...skinFolders()
      .filter((folder) => folder !== LAUNCHER)
      .map(readSkins),
  );
  game.json('common_skins_json', { exmls: Object.values(common).map((layout) => ({ content: layout })) }, { group: 'thms', type: 'tjson' });
  for (const [name, layout] of Object.entries(skins)) content.file(`${SKIN_ROOT}/${name}.exml`, layout);

  const layouts = [...Object.values(skins), ...Object.values(readControlSkins())];
  const keys = [...new Set(layouts.flatMap((layout) => layout.match(SIGN) ?? []))].sort();
  game.sheet('signs', Object.fromEntries(keys.map((key) => [key, { sketch: signPicture(signOf(key), 96) }])), BASE);
}

function addFighters(game: ReleaseContent): void {
  const everybody = [
    ...Object.entries({ ...heroes, ...monsters }).map(([id, { look, camp }]) => ({ id, ...portraitsOf(id, look, camp) })),
    ...Object.entries(eudemons).map(([id, { look }]) => ({ id, ...portraitsOf(id, look, Camp.wild) })),
  ];
  game.sheet('heads', Object.assign({}, ...everybody.map(({ heads }) => heads)), BASE);
  game.sheet('busts', Object.assign({}, ...everybody.map(({ busts }) => busts)));
  for (const { id, figure } of everybody) game.picture(`cardimg_${id}_png`, figure.svg);

  for (const [name, { colours, wears }] of Object.entries(cast)) {
    const { skeleton, sheet, svg } = heroFiles(colours, wears);
    game.bytes(`${name}_ske_dbbin`, `figures/${name}.bin`, skeleton);
    game.bytes(`${name}_tex_json`, `figures/${name}.json`, JSON.stringify(sheet), 'json');
    game.make(`${name}_tex_png`, `figures/${name}.png`, 'image', ['png', svg], () => toPng(svg));
  }
}

function addEffects(game: ReleaseContent): void {
  const ofSkills = Object.entries(skillEffects).map(([name, clip]) => [name, { [name]: clip }] as const);
  for (const [name, clips] of [...Object.entries(effects), ...ofSkills]) {
    const { description, svg } = effectFiles(clips);
    game.bytes(`${name}_json`, `effects/${name}.json`, description, 'json');
    game.make(`${name}_png`, `effects/${name}.png`, 'image', ['png', svg], () => toPng(svg));
  }
}

function addFonts(content: Content, game: ReleaseContent): void {
  for (const [name, { description, svg }] of Object.entries(fonts)) {
    game.bytes(name, `fonts/${name}.json`, description(`${name}.png`), 'font', BASE);
    content.picture(`resource/fonts/${name}.png`, svg);
  }
}

function addPlaces(game: ReleaseContent): void {
  for (const [n, ground] of Object.entries(grounds)) {
    game.picture(`mainmap${n}_1_png`, road(ground).svg);
    game.picture(`mainmap${n}_2_png`, hills(ground).svg);
    game.picture(`mainmap${n}_3_png`, sky(ground).svg);
    game.picture(`map${n}_jpg`, battlefield(ground).svg);
  }
  // Stands in for the others while they are on their way, so it must be there before them.
  game.picture('mainmap0_jpg', battlefield(grounds[1]).svg, BASE);
  game.sheet('houses', houses);
  game.picture('city_jpg', city().svg);
}
