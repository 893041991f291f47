import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { eventForms, readEvent } from '#game/battle/skill/data/eventForms';
import { SkillEventMgr } from '#game/battle/skill/data/SkillEventMgr';
import { SkillInfoMgr } from '#game/battle/skill/data/SkillInfoMgr';
import { SkillShowMgr } from '#game/battle/skill/data/SkillShowMgr';
import { CfgJsonResMgr } from '#game/data/reader/CfgJsonResMgr';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';
import { s_card } from '#game/data/tables/s_card';
import { s_card_rank } from '#game/data/tables/s_card_rank';
import { s_card_skill } from '#game/data/tables/s_card_skill';
import { s_card_star } from '#game/data/tables/s_card_star';
import { s_chaptermap } from '#game/data/tables/s_chaptermap';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_offline } from '#game/data/tables/s_offline';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_skill } from '#game/data/tables/s_skill';
import type { Documents } from '../tables/table';

/** Fills the client's tables as the client does, and follows every id that a row names. `keys` are those of the manifests. */
export function checkTables(documents: Documents, keys: ReadonlySet<string>): string[] {
  const problems: string[] = [];
  const want = (there: unknown, problem: string) => {
    if (!there) problems.push(problem);
  };
  const picture = (key: string, owner: string) => want(!key || keys.has(key), `${owner}: there is no picture ${key}`);

  for (const [key] of TBDataMgr.readers()) want(key in documents, `table ${key} has no document`);
  CfgJsonResMgr.Ins.fill((key) => JSON.parse(JSON.stringify(documents[key] ?? null)));

  const thing = (type: number, owner: string) =>
    want(s_item_type.Ins.Query(type) ?? s_card.Ins.Query(type), `${owner}: there is no item ${type}`);
  const gift = (id: number, owner: string) => want(!id || s_gift.Ins.Query(id).length, `${owner}: gift ${id} is empty`);

  for (const { sk_id, sk_star } of Object.values(s_card.Ins.QueryAll())) {
    const card = `card ${sk_id}`;
    const star = s_card_star.Ins.Query(sk_id, sk_star);
    want(star, `${card} has no row for its star ${sk_star}`);
    want(s_card_rank.Ins.Query(sk_id, 1), `${card} has no first rank`);
    for (const key of [`card_${sk_id}_png`, `cardpic_${sk_id}_png`, `cardimg_${sk_id}_png`]) picture(key, card);
    const look = RoleInfoMgr.Ins.Query(star?.sk_card_model || sk_id)?.look;
    want(look, `${card} has no look`);
    for (const ending of ['ske_dbbin', 'tex_json', 'tex_png']) picture(`${look}_${ending}`, card);
    for (const { arrSkill } of Object.values(s_card_skill.Ins.QueryCardObj(sk_id) ?? {}))
      for (const skill of arrSkill) want(!skill || s_skill.Ins.Query(skill), `${card}: there is no skill ${skill}`);
  }

  for (const map of Object.values(s_sgmap.Ins.mapItems) as {
    sk_id: number;
    sk_battle_bg: string;
    sk_chapter: number;
    sk_boss_gift: number;
  }[]) {
    const owner = `map ${map.sk_id}`;
    picture(map.sk_battle_bg, owner);
    for (const strip of [1, 2, 3]) picture(`main${map.sk_battle_bg.replace('_jpg', '')}_${strip}_png`, owner);
    want(s_offline.Ins.Query(map.sk_id), `${owner} brings no income`);
    want(s_chaptermap.Ins.Query(map.sk_chapter), `${owner}: there is no chapter ${map.sk_chapter}`);
    gift(map.sk_boss_gift, owner);
  }
  for (const item of Object.values(s_item_type.Ins.QueryAll())) gift(item.sk_package_id, `item ${item.sk_id}`);
  for (const id of Object.keys(s_gift.Ins.mapItems)) for (const { itemType } of s_gift.Ins.Query(Number(id))) thing(itemType, `gift ${id}`);

  for (const [document, content] of Object.entries(documents))
    for (const key of filesNamedIn(content)) want(keys.has(key), `${document}: there is no file ${key}`);

  const types = new Set(Object.keys(s_skill.Ins.mapItems).map((id) => s_skill.getSkillType(Number(id))));
  for (const type of types) problems.push(...checkSkill(type, keys));
  return problems;
}

/** The effects and sounds that the steps of a show name. */
function checkSkill(type: number, keys: ReadonlySet<string>): string[] {
  const owner = `skill ${type}`;
  const course = SkillShowMgr.Ins.Query(SkillInfoMgr.Ins.Query(type, 1));
  if (!course?.length) return [`${owner} has no show`];
  return course.flatMap(([, ...events]) =>
    events.flatMap((id) => {
      const record = SkillEventMgr.Ins.Query(id);
      const form = Object.values(eventForms).find(({ type: kind }) => kind === record?.[1]);
      if (!record || !form) return [`${owner}: there is no event ${id}`];
      const { tag, effect, sound } = readEvent(record) as Partial<Record<string, string | readonly string[]>>;
      const named = [tag, effect].flat().filter((name) => name);
      const missing = named.filter((name) => !keys.has(`${name}_png`)).map((name) => `${owner}: there is no effect ${name}`);
      return typeof sound === 'string' && sound && !keys.has(sound) ? [...missing, `${owner}: there is no sound ${sound}`] : missing;
    }),
  );
}

/** Whatever a value names that ends like a picture, a sound or a font. */
function filesNamedIn(value: unknown): string[] {
  if (typeof value === 'string') return /^\w+_(?:png|jpg|mp3|fnt)$/.test(value) ? [value] : [];
  if (!value || typeof value !== 'object') return [];
  return Object.entries(value).flatMap(([name, inner]) => (name.endsWith('_field') ? [] : filesNamedIn(inner)));
}
