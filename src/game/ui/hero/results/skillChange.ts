import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_skill, type s_skill_item } from '#game/data/tables/s_skill';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

/** The old skill, an arrow and the new skill, as `t:SkillChange` lays them out. */
export const skillChangeParts = {
  g_skillLeft: Group,
  g_skillMiddle: Group,
  g_skillRight: Group,
  img_skill: Image,
  lev_skill: Label,
  img_skill2: Image,
  lev_skill2: Label,
  skill_name2: Label,
};

/** If `oldId` is 0, only the new skill is shown. Returns the row of the new skill. */
export function showSkillChange(ui: Ui<typeof skillChangeParts>, oldId: number, newId: number): s_skill_item | undefined {
  const [old, raised] = [oldId, newId].map((id) => s_skill.Ins.QueryItem(id));
  for (const group of [ui.g_skillLeft, ui.g_skillMiddle]) visible(group, !!oldId);
  ui.img_skill.source = old?.picture;
  ui.lev_skill.text = String(old?.sk_lev ?? '');
  ui.img_skill2.source = raised?.picture;
  ui.lev_skill2.text = String(raised?.sk_lev ?? '');
  ui.skill_name2.text = raised?.sk_name ?? '';
  return raised;
}
