import { getWnd } from '#game/ui/getWnd';
import type { WndTipItemGetway } from '#game/ui/hub/tips/WndTipItemGetway';
import type { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import type { WndTipSkill } from '#game/ui/hub/tips/WndTipSkill';

/** The rules of a feature, behind its "?". */
export function openRules(textId: number): void {
  getWnd<WndTipRule>('WndTipRule').OpenFor(textId);
}

/** Where an item can be got. */
export function openWaysTo(itemType: number): void {
  getWnd<WndTipItemGetway>('WndTipItemGetway').Open(itemType);
}

/** Nothing opens for 0. */
export function openSkillTip(skillId = 0): void {
  if (skillId) getWnd<WndTipSkill>('WndTipSkill').OpenSkill(skillId);
}
