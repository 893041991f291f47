import { AnimationFactory } from '#core/anim/AnimationFactory';
import { useTestSkins } from '#core/window/testing/testWindows';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_skill } from '#game/data/tables/s_skill';
import { BitmapData, Texture } from '#platform/display/Texture';
import type { Fields } from '#platform/resource/checked';
import { resources } from '#platform/resource/ResourceManager';
// biome-ignore-start lint/style/noRestrictedImports: tests may use the world's content
import { firstTypeOf } from '#world/battle/skillRules';
import { skillDocuments, skillEffects, skillSkins } from '#world/content/skills/index';
import type { Course } from '#world/content/skills/Show';
import { systemShows } from '#world/content/skills/system';

// biome-ignore-end lint/style/noRestrictedImports: tests may use the world's content

/** Shows that are parts of others, or belong to the running map. */
const isPart = (type: number) => type > 1900 && type < 2000;

/** The types of all skills in the content that somebody casts. Those that heroes learn later look the same, and are left out. */
export const skillTypes: readonly number[] = Object.keys(skillDocuments().skillInfo_json as Fields)
  .map(Number)
  .filter((type) => type > 1000 && !isPart(type) && firstTypeOf(type) === type);

/** Reads the shows of the content, or those that a test has made up, with a row for each skill. */
export function readSkills(courses?: Readonly<Record<number, Course>>): void {
  const documents = skillDocuments(courses && { ...systemShows, ...courses });
  const readers = new Map(TBDataMgr.readers());
  for (const [key, document] of Object.entries(documents)) readers.get(key)?.Init(key, document as Fields);
  const types = courses ? Object.keys(courses).map(Number) : skillTypes;
  fillTable(
    s_skill.Ins,
    types.map((type) => ({ sk_id: type * 1000 + 1, sk_type: 2, sk_name: `Skill ${type}` })),
    'sk_id',
  );
}

/** Publishes effects that last as long as the real ones, and the banners. */
export function publishEffects(): void {
  const item = (name: string, type: string) => ({ name, url: name, root: '', type });
  const sheet = new Texture(new BitmapData({ width: 8, height: 8, source: undefined }));
  for (const [name, { frames, frameRate }] of Object.entries(skillEffects)) {
    const keys = [{ frame: 'a', x: 600, y: 600, hold: frames }];
    resources.put(item(`${name}_png`, 'image'), sheet);
    resources.put(item(`${name}_json`, 'json'), { frames: { a: { x: 0, y: 0, w: 8, h: 8 } }, clips: { [name]: { frameRate, keys } } });
  }
  AnimationFactory.Ins.InitCfg({}, {});
  useTestSkins(skillSkins);
}
