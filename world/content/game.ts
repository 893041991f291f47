import { heroFiles } from '../anim/body/heroFiles';
import { badges, heroBadges } from './art/badges';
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
import { skillPictures } from './skills';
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
/** The features around the running map. Their skins and signs are already loaded when the loading bar is full. */
const FIRST_SCREEN = ['hub/tabs', 'hub/hud', 'hub/panel', 'worldMap'];

/** The item types of team experience, diamonds, gold and hero experience. */
const CURRENCIES = [3, 100, 101, 300];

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
  addPictures(game, 'marks', marks);
  addPictures(game, 'features', features);
  game.sheet('trimmings', trimmings);
  for (const [key, { svg }] of Object.entries(banners)) game.picture(key, svg);
  game.picture('item_0_png', unknownItem().svg);
  game.sheet('skills', skills);
  game.sheet('casts', Object.fromEntries(Object.entries(skillPictures).map(([key, sketch]) => [key, { sketch }])));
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

const sheetOf = (kind: string, owner: string) => `${kind}_of_${owner.replaceAll('/', '_')}`;

function addFeaturePictures(game: ReleaseContent): void {
  for (const { file, content } of sources())
    attempt(file, () => addPictures(game.givenIn(file), sheetOf('pictures', ownerOf(file)), content.pictures?.() ?? {}));
}

/**
 * Adds the icons of items and functions. Those of each page of the bag share a sheet, because they are often seen together. The icons of
 * currencies are loaded before the game, because they are always visible.
 */
function addIcons(game: ReleaseContent): void {
  const pages: Record<number, Record<string, Piece>> = {};
  for (const { file, content } of sources()) {
    for (const [id, { icon, page }] of Object.entries(content.items ?? {})) {
      if (!icon || isPictureKey(icon)) continue;
      const key = pictureOfIcon(icon);
      if (game.has(key) || Object.values(pages).some((pieces) => key in pieces)) continue;
      attempt(file, () => {
        if (CURRENCIES.includes(Number(id))) game.picture(key, itemPicture(icon).svg, BASE);
        else if (page === Page.none) game.picture(key, itemPicture(icon).svg);
        else (pages[page] ??= {})[key] = { sketch: itemPicture(icon) };
      });
    }
    for (const [id, { icon }] of Object.entries(content.functions ?? {}))
      if (!game.has(`way_${id}_png`)) attempt(file, () => game.picture(`way_${id}_png`, signPicture(icon, 84).svg));
  }
  for (const [page, pieces] of Object.entries(pages)) game.sheet(`items_${page}`, pieces);
}

/**
 * Draws the pictures that exist only because a skin or a row names them, such as "sign_crossed_swords_png". Those of the first screen share
 * a sheet, and so do those that only one feature uses.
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
  const own: Record<string, Record<string, Piece>> = {};
  for (const [key, { file, owners }] of wanted) {
    const draw = game.has(key) ? undefined : attempt(file, () => namedPicture(key));
    if (!draw) continue;
    const [owner] = owners;
    const isFirst = [...FIRST_SCREEN, ...COMMON, CONTROLS].some((one) => owners.has(one));
    if (isSmall(key) && isFirst) first[key] = { sketch: draw() };
    else if (isSmall(key) && owners.size === 1) (own[owner] ??= {})[key] = { sketch: draw() };
    else game.picture(key, () => draw().svg);
  }
  game.sheet('signs', first, BASE);
  for (const [owner, signs] of Object.entries(own)) game.sheet(sheetOf('signs', owner), signs);
}

/**
 * Adds the skins. Those that other skins wear, such as those of buttons, come with the common ones. Otherwise a window could only ask for
 * them when its own skin has arrived, and the player would wait twice.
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
  for (const [name, layout] of Object.entries(skins)) content.file(`${SKIN_ROOT}/${name}.exml`, () => treeOf(layout));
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

  for (const [name, { colours, awakened, wears, isAnimal }] of Object.entries(figures)) {
    const files = once(() => heroFiles(colours, wears, isAnimal));
    game.bytes(`${name}_ske_dbbin`, `figures/${name}.bin`, () => files().skeleton);
    game.bytes(`${name}_tex_json`, `figures/${name}.json`, () => JSON.stringify(files().sheet), 'json');
    game.picture(`${name}_tex_png`, () => files().svg);
    if (awakened) game.picture(`${name}_awake_tex_png`, () => heroFiles(awakened, wears, isAnimal).svg);
  }
}

function addEffects(game: ReleaseContent): void {
  for (const { file, content } of sources())
    attempt(file, () => {
      for (const [name, clips] of Object.entries(content.effects?.() ?? {})) {
        const files = once(() => effectFiles(clips));
        game.givenIn(file).bytes(`${name}_json`, `effects/${name}.json`, () => files().description, 'json');
        game.givenIn(file).picture(`${name}_png`, () => files().svg);
      }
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
