import { eventForms, readEvent } from '#game/battle/skill/data/eventForms';
import { SkillEventMgr } from '#game/battle/skill/data/SkillEventMgr';
import { SkillInfoMgr } from '#game/battle/skill/data/SkillInfoMgr';
import { SkillShowMgr } from '#game/battle/skill/data/SkillShowMgr';
import { s_skill } from '#game/data/tables/s_skill';
import type { Documents } from '../tables/table';

/** The shows without which a battle would stop: the run back, death, rebirth, a death on the road, and the run onto the field. */
const NEEDED = [3, 5, 12, 24, 25];
const CAMPS = [1, 2];
/** The members of steps, buffs and missiles that hold the name of an effect. */
const EFFECT_NAMES = ['tag', 'effect', 'hitEffect'];

/** Checks that every skill has a show, each show its steps, and each step its effects. The client's tables must be filled. */
export function* checkShows(documents: Documents, keys: ReadonlySet<string>): Iterable<string> {
  const effects = (owner: string, value: unknown) =>
    effectsIn(value)
      .filter((name) => !keys.has(`${name}_png`) || !keys.has(`${name}_json`))
      .map((name) => `${owner}: there is no effect ${name}`);

  // A skill that only raises values is never played. Passive skills that are played have an entry in the documents, and are checked because
  // of it.
  const cast = Object.values(s_skill.Ins.QueryAll()).filter(({ sk_id }) => s_skill.Ins.IsActSkill(sk_id));
  const skills = cast.map(({ sk_id }) => s_skill.getSkillType(sk_id));
  for (const type of new Set([...NEEDED, ...skills, ...Object.keys(documents.skillInfo_json as object).map(Number)]))
    if (CAMPS.some((camp) => !SkillShowMgr.Ins.Query(SkillInfoMgr.Ins.Query(type, camp))?.length)) yield `skill ${type} has no show`;

  for (const show of Object.keys(documents.skillShow_json as object))
    for (const event of SkillShowMgr.Ins.Query(Number(show))?.flatMap(([, ...events]) => events) ?? []) {
      const record = SkillEventMgr.Ins.Query(event);
      if (record && Object.values(eventForms).some(({ type }) => type === record[1])) yield* effects(`show ${show}`, readEvent(record));
      else yield `show ${show}: there is no event ${event}`;
    }

  for (const name of ['buffEffect_json', 'actionInfo_json']) yield* effects(name, documents[name]);
}

function effectsIn(value: unknown, member = ''): string[] {
  if (typeof value === 'string') return value && EFFECT_NAMES.includes(member) ? [value] : [];
  if (Array.isArray(value)) return value.flatMap((inner) => effectsIn(inner, member));
  return value && typeof value === 'object' ? Object.entries(value).flatMap(([name, inner]) => effectsIn(inner, name)) : [];
}
