/*
 * Makes the tables, texts, skins and pictures of a battle in the browser and hands them to the
 * game's own readers and resource store. The tables are gathered in an archive and given to their
 * readers first, then come the texts, the animation settings and the theme adapter. After that the
 * pictures are drawn from SVG by several lanes that share one queue, and each finished job reports
 * the progress. Resources are stored under names with endings such as _json, _png or _tex_png, so
 * a changed ending here must match the name by which the resource is requested.
 */
import { AnimationFactory } from '#core/anim/AnimationFactory';
import { ZXComStrPre } from '#core/base/ZXComStrPre';
import { useThemeAdapter } from '#core/skin/skinFiles';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';
import { Rectangle } from '#platform/display/geometry';
import { BitmapData, Texture } from '#platform/display/Texture';
import type { Fields } from '#platform/resource/checked';
import { resources } from '#platform/resource/ResourceManager';
import { heroFiles } from '#world/anim/body/heroFiles';
import { effectFiles, effects } from '#world/content/art/effects';
import { battleFontLooks } from '#world/content/art/fontLooks';
import { battlefield, grounds } from '#world/content/art/grounds';
import { Sketch } from '#world/content/art/Sketch';
import { theme } from '#world/content/art/theme';
import { type CastName, cast } from '#world/content/figures/cast';
import { type Figure, pose } from '#world/content/figures/Figure';
import { glowingEffects, skillDocuments, skillEffects, skillPictures } from '#world/content/skills/index';
import { Archive } from '#world/content/tables/Archive';
import { buffs, buffTables } from '#world/content/tables/buffs';
import { bosses, eudemons, heroes, monsters } from '#world/content/tables/heroes';
import { heroContent } from '#world/content/tables/heroRows';
import { itemContent } from '#world/content/tables/items';
import { looksOf, lookTables } from '#world/content/tables/looks';
import { tablesOf } from '#world/content/tables/rows';
import { shapeContent } from '#world/content/tables/shapes';
import { skillTables } from '#world/content/tables/skills';
import { table } from '#world/content/tables/table';
import { kinds } from '#world/features/eudemon/store/kinds';
import { drawFont } from '../samples';
import { battleSkins } from './battleSkins';

/**
 * The files arrive as unparsed strings, and loadBattleContent parses them.
 */
const texts = import.meta.glob(['../../../world/content/texts/game.json', '../../../world/features/**/texts.json'], {
  eager: true,
  query: '?raw',
  import: 'default',
});

const item = (name: string, type: string) => ({ name, url: name, root: '', type });

/**
 * Turns SVG source into a texture by painting it on a canvas of its natural size. The decoding has
 * to finish first, because the size and the pixels are not available before.
 */
async function draw(svg: string): Promise<Texture> {
  const image = new Image();
  const url = URL.createObjectURL(new Blob([svg], { type: 'image/svg+xml' }));
  image.src = url;
  await image.decode();
  const source = document.createElement('canvas');
  source.width = image.naturalWidth;
  source.height = image.naturalHeight;
  source.getContext('2d')?.drawImage(image, 0, 0);
  // Released only now, since the image loads from this address until it is decoded.
  URL.revokeObjectURL(url);
  return new Texture(new BitmapData({ width: source.width, height: source.height, source }));
}

/**
 * Stores the SVG as an image under the given name. The grid holds the four arguments of a
 * Rectangle in order, and without it the texture gets no scale9Grid.
 */
async function picture(name: string, svg: string, grid?: readonly number[]): Promise<void> {
  const texture = await draw(svg);
  if (grid) texture.scale9Grid = new Rectangle(...grid);
  resources.put(item(name, 'image'), texture);
}

/** A face in a circle, for the banners. */
function head(figure: Figure): string {
  const s = new Sketch(110, 110);
  const face = `<g transform="translate(50 190) scale(0.98)">${pose(figure)}</g>`;
  return s.draw(`<g clip-path="${s.clip('<circle cx="55" cy="55" r="53"/>')}">${face}</g>`).svg;
}

/** The picture of a buff. It shows a letter and no sign, because the set of signs is too large for the gallery. */
function buffTile({ word = '', isBad }: { word?: string; isBad?: boolean }): string {
  // Red marks a bad buff and green any other. A buff without a word gets a tile without a letter.
  const s = new Sketch(48, 48).box(2, 2, 44, 44, 10, { fill: isBad ? '#b03a30' : '#2e8044', stroke: '#141a36', line: 3 });
  return s.text(20, 34, 30, word.charAt(0), { fill: '#ffffff', family: 'sans-serif' }).svg;
}

/**
 * Each battle font is drawn with exactly these characters, so a text with another one needs it
 * added here.
 */
const LETTERS = '0123456789+-! abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ';
/** The number of pictures that are drawn at the same time. */
const LANES = 8;

/** All fighters by card type. */
const fighters = { ...heroes, ...monsters, ...bosses, ...eudemons };

/**
 * Loads everything that a battle needs. It is made here from the sources of the content, so that a skill can be seen as soon as it is
 * written. `progress` receives the progress from 0 to 1.
 */
export async function loadBattleContent(progress: (share: number) => void): Promise<void> {
  const archive = new Archive();
  // The looks of the shapes are spread last and replace a hero look with the same key.
  const looks = lookTables({ ...looksOf(heroContent), ...shapeContent.looks }, cast, Object.keys(cast));
  const eudemonContent = { tables: [table('s_eudemon', ['sk_id'], kinds)] };
  for (const part of [
    buffTables,
    skillTables,
    skillDocuments(),
    looks,
    ...[heroContent, shapeContent, itemContent, eudemonContent].flatMap(tablesOf),
  ])
    archive.add('gallery', part);
  const { documents } = archive;
  // Readers whose table was not made here are skipped and stay as they are.
  for (const [key, reader] of TBDataMgr.readers()) if (documents[key]) reader.Init(key, documents[key] as Fields);
  // The keys of a JSON object are strings, so each id becomes a number before it is handed over.
  ZXComStrPre.Ins.Init('guistr', {
    guistr: Object.values(texts)
      .flatMap((file) => Object.entries<string>(JSON.parse(file)))
      .map(([id, text]) => [Number(id), text] as const),
  });
  AnimationFactory.Ins.InitCfg(undefined, Object.fromEntries(glowingEffects.map((name) => [name, { sk_mode: 'add' }])));
  useThemeAdapter({
    getTheme(path, onLoaded, onError) {
      // Reduces a path to the bare skin name: "a/b/Bar.exml" becomes "Bar", the form of the keys
      // in battleSkins.
      const skin = battleSkins[path.replace(/^.*\/|\.exml$/g, '')];
      if (skin) onLoaded(skin);
      else onError();
    },
  });

  // An entry of effects is a group of clips by name, while a skill effect is a single clip. Each
  // one is wrapped as a group of one so that effectFiles can take both. A skill effect replaces an
  // effect of the same name.
  const clips = { ...effects, ...Object.fromEntries(Object.entries(skillEffects).map(([name, clip]) => [name, { [name]: clip }])) };
  // The jobs are functions, not promises, so nothing is drawn until a lane calls one. The length
  // of the list is also the total for the progress.
  const work = [
    ...Object.entries(clips).map(([name, of]) => async () => {
      const { description, svg } = effectFiles(of);
      resources.put(item(`${name}_json`, 'json'), JSON.parse(description));
      await picture(`${name}_png`, svg);
    }),
    ...Object.entries<Figure>(cast).map(([name, { colours, wears, isAnimal }]) => async () => {
      const { skeleton, sheet, svg } = heroFiles(colours, wears, isAnimal);
      resources.put(item(`${name}_ske_dbbin`, 'bin'), skeleton);
      resources.put(item(`${name}_tex_json`, 'json'), sheet);
      await picture(`${name}_tex_png`, svg);
    }),
    ...Object.entries(theme).map(
      ([name, { sketch, grid }]) =>
        async () =>
          picture(name, sketch.svg, grid),
    ),
    ...Object.entries(skillPictures).map(
      ([name, { svg }]) =>
        async () =>
          picture(name, svg),
    ),
    ...Object.entries(fighters).map(([id, { look }]) => async () => {
      // The same head serves under both names, and the two are drawn one after the other within
      // one job.
      for (const kind of ['card', 'skillhead']) await picture(`${kind}_${id}_png`, head(cast[look as CastName]));
    }),
    ...Object.entries(buffs).map(
      ([type, buff]) =>
        async () =>
          picture(`buff_${type}_png`, buffTile(buff)),
    ),
    ...[1, 2, 3].map((n) => async () => picture(`map${n}_jpg`, battlefield(grounds[n]).svg)),
  ];
  for (const [name, look] of Object.entries(battleFontLooks)) resources.put(item(name, 'font'), drawFont(LETTERS, look));
  // One iterator for all lanes: each step takes the next job away from the others, so no job runs
  // twice. Looping over the array itself would make every lane do all the work.
  const queue = work.values();
  let done = 0;
  const lane = async () => {
    for (const next of queue) {
      await next();
      // Counts finished jobs, not started ones: with 200 jobs, the 50th to finish reports 0.25,
      // whichever it is.
      progress(++done / work.length);
    }
  };
  // Resolves when all lanes have run out of jobs. If one job fails, the whole loading is rejected,
  // though the other lanes carry on with the queue.
  await Promise.all(Array.from({ length: LANES }, lane));
}
