import { each, rows, type Ui } from '#core/ui/parts';
import { s_gift } from '#game/data/tables/s_gift';
import { MainCommon } from '#game/ui/common/MainCommon';
import type { TextRun } from '#platform/text/TextRun';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { WndVoyageLevTbl } from './WndVoyageLevTbl';

/** The parts that the level pages of both kinds of voyages have. */
export const levelParts = {
  curLev: Label,
  limit_qua_desc: Label,
  btnCheck: each(CheckBox, 1, 14),
  g_team_need: Group,
  team_need: Label,
  g_next: Group,
  next_add_qua: Label,
  g_next_gift: Group,
  list: rows(WndVoyageLevTbl),
  desc_max: Label,
  btnRule: Button,
};

/** Shows what the next level requires and what it gives. `next` is undefined at the highest level. */
export function showNextLevel(ui: Ui<typeof levelParts>, next?: { has: number; needs: number; qualities: TextRun[]; gift: number }): void {
  const gifts = next ? s_gift.Ins.Query(next.gift) : [];
  ui.g_team_need.visible = ui.g_next.visible = !!next;
  ui.desc_max.visible = !next;
  ui.g_next_gift.visible = gifts.length > 0;
  ui.list.dataProvider = new ArrayCollection([...gifts]);
  if (!next) return;
  ui.team_need.text = `${Math.min(next.has, next.needs)}/${next.needs}`;
  MainCommon.SetCommonTextColor(ui.team_need, next.has >= next.needs);
  ui.next_add_qua.textFlow = next.qualities;
}
