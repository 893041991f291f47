import { strGet } from '#core/base/strings';
import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_skill } from '#game/data/tables/s_skill';
import { s_skill_spskill_show } from '#game/data/tables/s_skill_spskill_show';
import { openSkillTip } from '#game/ui/common/openTips';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

/** Text ids of the kinds of special skills are this number plus the kind. */
const SKILL_KINDS = 440000110;

export const specialSkillParts = { gSkill: Group, skillIcon: Image, skillType: Label };

/** The first level of a god king's special skill; 0 for none. */
function specialSkillOf(cardType: number): number {
  const row = s_skill_spskill_show.Ins.QueryCard(cardType);
  return row ? s_skill.getSkillFirstId(row.sk_skill_id) : 0;
}

export function showSpecialSkill(ui: Ui<typeof specialSkillParts>, cardType: number): void {
  const special = s_skill_spskill_show.Ins.QueryCard(cardType);
  const skill = s_skill.Ins.Query(specialSkillOf(cardType));
  visible(ui.gSkill, !!special && !!skill);
  if (!special || !skill) return;
  ui.skillIcon.source = skill.picture;
  ui.skillType.text = strGet(SKILL_KINDS + special.sk_type);
}

export function openSpecialSkill(cardType: number): void {
  const skill = specialSkillOf(cardType);
  openSkillTip(skill);
}
