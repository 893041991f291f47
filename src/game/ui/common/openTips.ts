import { getWnd } from '#game/ui/getWnd';
import type { WndTipItemGetway } from '#game/ui/hub/tips/WndTipItemGetway';
import type { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import type { WndTipSkill } from '#game/ui/hub/tips/WndTipSkill';

/** Opens the rules of a feature, for its "?" button. */
export function openRules(textId: number): void {
  getWnd<WndTipRule>('WndTipRule').OpenFor(textId);
}

/** Opens the ways to get an item. */
export function openWaysTo(itemType: number): void {
  getWnd<WndTipItemGetway>('WndTipItemGetway').Open(itemType);
}

/** Opens the tip of a skill. 0 opens nothing. */
export function openSkillTip(skillId = 0): void {
  if (skillId) getWnd<WndTipSkill>('WndTipSkill').OpenSkill(skillId);
}
