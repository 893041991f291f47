import { AnimationFactory } from '#core/anim/AnimationFactory';
import { AFTER_PICTURES } from '#core/res/DataAsyncMgr';
import { LockKind, ResMgr } from '#core/res/ResMgr';
import { s_skill } from '#game/data/tables/s_skill';
import { resources } from '#platform/resource/ResourceManager';
import { readEvent } from './data/eventForms';
import { SkillEventMgr } from './data/SkillEventMgr';
import { SkillInfoMgr } from './data/SkillInfoMgr';
import { SkillShowMgr } from './data/SkillShowMgr';

/** The names of all effects that the show of a skill places. */
function effectsOf(skillType: number): string[] {
  const show = SkillShowMgr.Ins.Query(SkillInfoMgr.Ins.Query(skillType, 1)) ?? [];
  return show
    .flatMap(([, ...steps]) => steps)
    .flatMap((step) => {
      const record = SkillEventMgr.Ins.Query(step);
      const { tag, effect }: { tag?: string | readonly string[]; effect?: string } = record ? readEvent(record) : {};
      return [tag, effect].flat().flatMap((name) => name || []);
    });
}

/**
 * Loads the effects of these skills, in their order. Otherwise the first cast of a skill would lack them, because a step loads its effect only
 * when it begins. What nobody shows is released like everything else.
 */
export function loadEffects(skillIds: readonly number[]): void {
  const types = new Set(skillIds.map((id) => s_skill.getSkillType(id)));
  for (const name of new Set([...types].flatMap(effectsOf))) {
    const { img, json } = AnimationFactory.Ins.GetAniKey(name, '');
    for (const key of [json, img])
      if (resources.has(key)) ResMgr.Ins.getResAsync(key, () => ResMgr.Ins.unlockFile(LockKind.resource, key), undefined, AFTER_PICTURES);
  }
}
