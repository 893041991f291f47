import { getWnd } from '#game/ui/getWnd';

/** Opens the rules of a feature, for its "?" button. */
export function openRules(textId: number): void {
  getWnd('WndTipRule').OpenFor(textId);
}

/** Opens the ways to get an item. */
export function openWaysTo(itemType: number): void {
  getWnd('WndTipItemGetway').Open(itemType);
}

/** Opens the tip of a skill. 0 opens nothing. */
export function openSkillTip(skillId = 0): void {
  if (skillId) getWnd('WndTipSkill').OpenSkill(skillId);
}
