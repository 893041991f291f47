import { heroFiles } from '../anim/body/heroFiles';
import { badges, bustFrames, heroBadges } from './art/badges';
import { buffPicture } from './art/buffs';
import { city } from './art/city';
import { effectFiles } from './art/effects';
import { banners, features } from './art/features';
import { battleFontLooks } from './art/fontLooks';
import { fontFiles, fonts } from './art/fonts';
import { battlefield, grounds, hills, road, sky } from './art/grounds';
import { houses } from './art/houses';
import { itemPicture, unknownItem } from './art/items';
import { marks } from './art/marks';
import { isSmall, namedPicture, namedPicturesIn } from './art/named';
import { Sketch } from './art/Sketch';
import { trimmings } from './art/scenery';
import { signPicture } from './art/signs';
import type { Content, Piece, ReleaseContent } from './build/Content';
import { Page } from './FeatureContent';
import { portraitsOf } from './figures/portraits';
import { attempt } from './problems';
import { crownPictures, skillPictures } from './skills';
import { COMMON, CONTROLS, LAUNCHER, layoutsOf, ownerOf, readSkins, skinSources } from './skins/skins';
import { treeOf } from './skins/treeOf';
import { addSounds } from './sounds/sounds';
import { gather, sources } from './sources';
import { buffs } from './tables/buffs';
import { documentParts, documents } from './tables/documents';
import { Camp, eudemons, heroes } from './tables/heroes';
import { outfits } from './tables/outfits';
import { isPictureKey, pictureOfIcon } from './tables/rows';
import { skillIcons } from './tables/skills';

/** The group of resources that is loaded before the game is entered. All others are loaded when they are first shown. */
const BASE = 'rc_base';
/** The folder in which the client looks for the skins of windows. */
const SKIN_ROOT = 'resource/eui_skins/ui_skins';
/** A picture with a side longer than this many pixels is a file of its own. */
const LARGEST_PIECE = 160;
/** A sheet with more pictures would mostly bring what is not shown. */
const MOST_PIECES = 30;
/** A sign that so many features use is on a sheet that belongs to all of them. */
const MANY_FEATURES = 5;
/** The features around the running map. Their skins and signs are already loaded when the loading bar is full. */
const FIRST_SCREEN = ['hub/tabs', 'hub/hud', 'hub/panel', 'worldMap'];
/** The features that every player opens next. Their skins come with the first screen, so that these windows show their frame at once. */
const NEXT_SCREENS = [
  'hub/city',
  'hero/list',
  'hero/main',
  'hero/common',
  'formation/editor',
  'formation/lineUp',
  'eudemon/store',
  'bag',
  'pve/adventure',
  'pve/parts',
  // Parts of the city's and the heroes' screens.
  'hub',
  'activity/frame',
  'hero/totems',
  'hero/saints',
  'hero/clergy',
  'forge/godWeapon',
];

/** The item types of team experience, diamonds, gold and hero experience. */
const CURRENCIES = [3, 100, 101, 300];
const CURRENCY_SHEET = 'currencies';

/** Adds everything that the game needs after the launcher. */
export function gameContent(content: Content): void {
  const game = content.release('game');
  game.archive('cfgjson', documents(), 'cfgjson');
  for (const [key, document] of Object.entries(gather('file', ({ files }) => files))) game.json(key, document);
  addSharedPictures(game);
  addSkins(content, game);
  addFighters(game);
  addEffects(game);
  addFonts(content, game);
  addPlaces(game);
  addSounds(game);
  addFeaturePictures(game);
  addIcons(game);
  addNamedPictures(game);
  game.manifest('resource/default.res.json');
}

function once<T>(make: () => T): () => T {
  let made: T | undefined;
  return () => (made ??= make());
}

const pieces = <T>(entries: Readonly<Record<string, T>>, key: (name: string) => string, draw: (value: T) => Sketch) =>
  Object.fromEntries(Object.entries(entries).map(([name, value]): [string, Piece] => [key(name), { sketch: draw(value) }]));

function addSharedPictures(game: ReleaseContent): void {
  const skills = pieces(
    skillIcons,
    (type) => `skillimg_${type}_png`,
    (icon) => signPicture(icon, 96),
  );
  addPictures(game, 'badges', badges, BASE);
  addPictures(game, 'heroBadges', heroBadges);
  game.sheet('bustFrames', bustFrames);
  addPictures(game, 'marks', marks);
  addOnSheets(game, 'features', features);
  game.sheet('trimmings', trimmings);
  for (const [key, { svg }] of Object.entries(banners)) game.picture(key, svg);
  game.picture('item_0_png', unknownItem().svg);
  game.sheet('skills', skills);
  for (const [name, pictures] of Object.entries({ casts: skillPictures, crowns: crownPictures }))
    game.sheet(name, Object.fromEntries(Object.entries(pictures).map(([key, sketch]) => [key, { sketch }])));
  game.sheet(
    'buffs',
    pieces(buffs, (type) => `buff_${type}_png`, buffPicture),
  );
}

/** Adds pictures. The small ones share a sheet, which is loaded with `group`, or else when the first of them is shown. */
function addPictures(game: ReleaseContent, sheet: string, pictures: Readonly<Record<string, Sketch | Piece>>, group?: string): void {
  const small: Record<string, Piece> = {};
  for (const [key, picture] of Object.entries(pictures)) {
    const piece = picture instanceof Sketch ? { sketch: picture } : picture;
    const { width, height } = piece.sketch;
    if (!piece.grid && (key.endsWith('_jpg') || Math.max(width, height) > LARGEST_PIECE)) game.picture(key, () => piece.sketch.svg);
    else small[key] = piece;
  }
  if (Object.keys(small).length) game.sheet(sheet, small, group);
}

/** Adds pictures of which few are shown at a time. If there are many, those that stand together in the record share a sheet. */
function addOnSheets(game: ReleaseContent, name: string, pictures: Readonly<Record<string, Sketch | Piece>>): void {
  const entries = Object.entries(pictures);
  const sheets = Math.ceil(entries.length / MOST_PIECES);
  const size = Math.ceil(entries.length / sheets);
  for (let n = 0; n < sheets; n++)
    addPictures(game, n ? `${name}_${n + 1}` : name, Object.fromEntries(entries.slice(n * size, (n + 1) * size)));
}

const fileOf = (kind: string, owner: string) => `${kind}_of_${owner.replaceAll('/', '_')}`;

function addFeaturePictures(game: ReleaseContent): void {
  for (const { file, content } of sources())
    attempt(file, () => addOnSheets(game.givenIn(file), fileOf('pictures', ownerOf(file)), content.pictures?.() ?? {}));
}

/**
 * Adds the icons of items and functions. Those of each page of the bag share a sheet, because they are often seen together. The icons of
 * currencies are loaded before the game, because they are always visible.
 */
function addIcons(game: ReleaseContent): void {
  const sheets: Record<string, Record<string, Piece>> = { [CURRENCY_SHEET]: {} };
  for (const { file, content } of sources()) {
    for (const [id, { icon, page }] of Object.entries(content.items ?? {})) {
      if (!icon || isPictureKey(icon)) continue;
      const key = pictureOfIcon(icon);
      if (game.has(key) || Object.values(sheets).some((pieces) => key in pieces)) continue;
      const sheet = CURRENCIES.includes(Number(id)) ? CURRENCY_SHEET : `items_${page}`;
      attempt(file, () => {
        if (page === Page.none && sheet !== CURRENCY_SHEET) game.picture(key, itemPicture(icon).svg);
        else (sheets[sheet] ??= {})[key] = { sketch: itemPicture(icon) };
      });
    }
    for (const [id, { icon }] of Object.entries(content.functions ?? {}))
      if (!game.has(`way_${id}_png`)) attempt(file, () => game.picture(`way_${id}_png`, signPicture(icon, 84).svg));
  }
  for (const [name, pieces] of Object.entries(sheets)) game.sheet(name, pieces, name === CURRENCY_SHEET ? BASE : undefined);
}

/**
 * Draws the pictures that exist only because a skin or a row names them, such as "sign_crossed_swords_png". The small ones of the first
 * screen share a sheet, and so do those that many features use. The others are with the first feature that names them.
 */
function addNamedPictures(game: ReleaseContent): void {
  const naming = [
    ...skinSources().map(({ file, owner, layout }) => ({ file, owner, text: layout() ?? '' })),
    ...documentParts().map(({ file, documents: part }) => ({ file, owner: ownerOf(file), text: JSON.stringify(part) })),
  ];
  const wanted = new Map<string, { file: string; owners: Set<string> }>();
  for (const { file, owner, text } of naming)
    for (const key of namedPicturesIn(text)) wanted.set(key, { file, owners: (wanted.get(key)?.owners ?? new Set<string>()).add(owner) });

  const first: Record<string, Piece> = {};
  const others: Record<string, Record<string, Piece>> = {};
  for (const [key, { file, owners }] of wanted) {
    const draw = game.has(key) ? undefined : attempt(file, () => namedPicture(key));
    if (!draw) continue;
    const [owner] = owners;
    const isFirst = [...FIRST_SCREEN, ...COMMON, CONTROLS].some((one) => owners.has(one));
    if (!isSmall(key)) game.picture(key, () => draw().svg);
    else if (isFirst) first[key] = { sketch: draw() };
    else (others[owners.size < MANY_FEATURES ? owner : 'many'] ??= {})[key] = { sketch: draw() };
  }
  game.sheet('signs', first, BASE);
  for (const [owner, signs] of Object.entries(others)) game.sheet(fileOf('signs', owner), signs);
}

/**
 * Adds the skins. Those that other skins wear, such as those of buttons, come with the common ones. Otherwise a window could only ask for
 * them when its own skin has arrived, and the player would wait twice. All others of a feature come in one file.
 */
function addSkins(content: Content, game: ReleaseContent): void {
  const skins = layoutsOf(skinSources().filter(({ owner }) => owner !== LAUNCHER && owner !== CONTROLS));
  const worn = new Set(Object.values(skins).flatMap((layout) => [...layout.matchAll(/ skinName="(\w+)"/g)].map(([, name]) => name)));
  const common = {
    ...readSkins(...COMMON, ...FIRST_SCREEN),
    ...Object.fromEntries(Object.entries(skins).filter(([name]) => worn.has(name))),
  };
  const exmls = Object.values(common).map((layout) => ({ content: treeOf(layout) }));
  game.json('common_skins_json', { exmls }, { group: 'thms', type: 'tjson' });

  const next: Record<string, () => string> = {};
  const others: Record<string, Record<string, () => string>> = {};
  for (const { name, owner } of skinSources()) {
    if (!(name in skins)) continue;
    const path = `${SKIN_ROOT}/${name}.exml`;
    const tree = once(() => treeOf(skins[name]));
    // An operator can serve the skins from elsewhere (`subeuiurl`). The client then asks for each of them alone.
    content.file(path, tree);
    if (name in common) continue;
    const bundle = NEXT_SCREENS.includes(owner) ? next : (others[owner] ??= {});
    bundle[path] = tree;
  }
  // Mini-games keep files with the ending of skins.
  const add = (name: string, layouts: Record<string, () => string>, group?: string) =>
    game.bundle(name, `eui_skins/${name}.exml`, layouts, group);
  add('next_skins', next, BASE);
  for (const [owner, layouts] of Object.entries(others)) add(fileOf('skins', owner), layouts);
}

function addFighters(game: ReleaseContent): void {
  const figures = gather('figure', (content) => content.figures);
  const heads: Record<string, Record<string, Piece>> = {};
  const busts: Record<string, Record<string, Piece>> = {};
  const spirits = Object.entries(eudemons).map(([id, { look, quality }]) => [id, { look, camp: Camp.wild, star: quality }] as const);
  const dressed = Object.entries(outfits).map(([id, { look, hero }]) => [id, { ...heroes[hero], look }] as const);
  for (const [id, { look, camp, star }] of [...Object.entries(gather('s_card', ({ fighters }) => fighters)), ...spirits, ...dressed])
    if (figures[look]) {
      const portraits = portraitsOf(figures[look], camp, star);
      (heads[camp] ??= {})[`card_${id}_png`] = { sketch: portraits.head() };
      (busts[camp] ??= {})[`cardpic_${id}_png`] = { sketch: portraits.bust() };
      game.picture(`cardimg_${id}_png`, () => portraits.whole().svg);
    }
  // Lists of fighters show many of them at once. The first screen only shows a few heads, so each camp has its own sheet.
  for (const [camp, pieces] of Object.entries(heads)) game.sheet(`heads_${camp}`, pieces);
  for (const [camp, pieces] of Object.entries(busts)) game.sheet(`busts_${camp}`, pieces);

  const sheets: Record<string, () => unknown> = {};
  for (const [name, { colours, awakened, wears, isAnimal }] of Object.entries(figures)) {
    const files = once(() => heroFiles(colours, wears, isAnimal));
    game.bytes(`${name}_ske_dbbin`, `figures/${name}.bin`, () => files().skeleton);
    sheets[`${name}_tex_json`] = () => files().sheet;
    game.picture(`${name}_tex_png`, () => files().svg);
    if (awakened) game.picture(`${name}_awake_tex_png`, () => heroFiles(awakened, wears, isAnimal).svg);
  }
  game.bundle('figures', 'figures/sheets.json', sheets);
}

function addEffects(game: ReleaseContent): void {
  for (const { file, content } of sources())
    attempt(file, () => {
      const descriptions: Record<string, () => unknown> = {};
      for (const [name, clips] of Object.entries(content.effects?.() ?? {})) {
        const files = once(() => effectFiles(clips));
        descriptions[`${name}_json`] = () => JSON.parse(files().description);
        game.givenIn(file).picture(`${name}_png`, () => files().svg);
      }
      const name = fileOf('effects', ownerOf(file));
      if (Object.keys(descriptions).length) game.givenIn(file).bundle(name, `effects/${name}.json`, descriptions);
    });
}

function addFonts(content: Content, game: ReleaseContent): void {
  const ofFeatures = Object.entries(gather('font', (feature) => feature.fonts)).map(
    ([name, look]) => [name, fontFiles(look.letters, look)] as const,
  );
  for (const [name, { description, svg }] of [...Object.entries(fonts), ...ofFeatures]) {
    game.bytes(name, `fonts/${name}.json`, description(`${name}.webp`), 'font', name in battleFontLooks ? BASE : undefined);
    content.picture(`resource/fonts/${name}.webp`, svg);
  }
}

function addPlaces(game: ReleaseContent): void {
  for (const [n, ground] of Object.entries(grounds)) {
    game.picture(`mainmap${n}_1_png`, () => road(ground).svg);
    game.picture(`mainmap${n}_2_png`, () => hills(ground).svg);
    game.picture(`mainmap${n}_3_png`, () => sky(ground).svg);
    game.picture(`map${n}_jpg`, () => battlefield(ground).svg);
  }
  // The client shows this picture while another ground is being loaded, so it must be loaded first.
  game.picture('mainmap0_jpg', () => battlefield(grounds[1]).svg, BASE);
  game.sheet('houses', houses);
  game.picture('city_jpg', () => city().svg);
}
