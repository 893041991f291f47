import { AnimationFactory } from '#core/anim/AnimationFactory';
import { useThemeAdapter } from '#core/skin/skinFiles';
import { CfgJsonResMgr } from '#game/data/reader/CfgJsonResMgr';
import { BitmapData, Texture } from '#platform/display/Texture';
import { resources } from '#platform/resource/ResourceManager';
import { heroFiles } from '#world/anim/body/heroFiles';
import { effectFiles, effects } from '#world/content/art/effects';
import { battlefield, grounds } from '#world/content/art/grounds';
import { Sketch } from '#world/content/art/Sketch';
import { cast } from '#world/content/figures/cast';
import { type Figure, pose } from '#world/content/figures/Figure';
import { glowingEffects, skillDocuments, skillEffects, skillPictures, skillSkins } from '#world/content/skills/index';
import { eudemons, heroes, heroTables, monsters } from '#world/content/tables/heroes';
import { lookTables } from '#world/content/tables/looks';
import { skillTables } from '#world/content/tables/skills';

const item = (name: string, type: string) => ({ name, url: name, root: '', type });

async function draw(svg: string): Promise<Texture> {
  const image = new Image();
  const url = URL.createObjectURL(new Blob([svg], { type: 'image/svg+xml' }));
  image.src = url;
  await image.decode();
  const source = document.createElement('canvas');
  source.width = image.naturalWidth;
  source.height = image.naturalHeight;
  source.getContext('2d')?.drawImage(image, 0, 0);
  URL.revokeObjectURL(url);
  return new Texture(new BitmapData({ width: source.width, height: source.height, source }));
}

async function picture(name: string, svg: string): Promise<void> {
  resources.put(item(name, 'image'), await draw(svg));
}

/** A face in a circle, for the banners. */
function head(figure: Figure): string {
  const s = new Sketch(110, 110);
  const face = `<g transform="translate(50 190) scale(0.98)">${pose(figure)}</g>`;
  return s.draw(`<g clip-path="${s.clip('<circle cx="55" cy="55" r="53"/>')}">${face}</g>`).svg;
}

/** Everybody who can fight, by card type. */
const fighters = { ...heroes, ...monsters, ...eudemons };

/**
 * What a battle needs, drawn here from the sources of the content, so that a skill can be seen as soon as it is written.
 * Told how far it is from 0 to 1.
 */
export async function loadBattleContent(progress: (share: number) => void): Promise<void> {
  const documents: Record<string, unknown> = { ...heroTables, ...lookTables, ...skillTables, ...skillDocuments() };
  CfgJsonResMgr.Ins.fill((key) => documents[key] ?? {});
  AnimationFactory.Ins.InitCfg(undefined, Object.fromEntries(glowingEffects.map((name) => [name, { sk_mode: 'add' }])));
  useThemeAdapter({
    getTheme(path, onLoaded, onError) {
      const skin = skillSkins[path.replace(/^.*\/|\.exml$/g, '')];
      if (skin) onLoaded(skin);
      else onError();
    },
  });

  const clips = { ...effects, ...Object.fromEntries(Object.entries(skillEffects).map(([name, clip]) => [name, { [name]: clip }])) };
  const work = [
    ...Object.entries(clips).map(([name, of]) => async () => {
      const { description, svg } = effectFiles(of);
      resources.put(item(`${name}_json`, 'json'), JSON.parse(description));
      await picture(`${name}_png`, svg);
    }),
    ...Object.entries(cast).map(([name, { colours, wears }]) => async () => {
      const { skeleton, sheet, svg } = heroFiles(colours, wears);
      resources.put(item(`${name}_ske_dbbin`, 'bin'), skeleton);
      resources.put(item(`${name}_tex_json`, 'json'), sheet);
      await picture(`${name}_tex_png`, svg);
    }),
    ...Object.entries(skillPictures).map(
      ([name, { svg }]) =>
        () =>
          picture(name, svg),
    ),
    ...Object.entries({ ...heroes, ...monsters }).map(([id, { look, camp }]) => async () => {
      const { heads } = portraitsOf(id, look, camp);
      for (const { sketch } of Object.values(heads))
        for (const kind of ['card', 'skillhead']) await picture(`${kind}_${id}_png`, sketch.svg);
    }),
    ...[1, 2, 3].map((n) => () => picture(`map${n}_jpg`, battlefield(grounds[n]).svg)),
  ];
  for (const [i, next] of work.entries()) {
    await next();
    progress((i + 1) / work.length);
  }
}
