/** The skills of the player's server, in the panel on the map. */

import { each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_skill } from '#game/data/tables/s_skill';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ServerBattleMgr } from '../ServerBattleMgr';

const EMPTY_SLOT = 'ywbg850_png';

export const consoleParts = {
  btnbuff: each(Button, 0, 5),
  flagbuff: each(UIComponent, 0, 5),
  buff_need_point: each(Label, 0, 5),
  buff_bar: ProgressBar,
  g_extra_buff: each(UIComponent, 0, 2),
  btnExtraBuff: each(Button, 0, 2),
};

export function showConsole(ui: Ui<typeof consoleParts>): void {
  const model = ServerBattleMgr.Ins;
  const { nCollectSkillNum, nSkillPoint } = model.GetSkillnfo();
  const thresholds = ZX_GLOBAL.SERVER_BATTLE_SKILL_NEED_POINT;
  for (const [slot, needed] of thresholds.entries()) {
    const skill = nCollectSkillNum[slot] ?? 0;
    ui.buff_need_point[slot].text = String(needed);
    ui.btnbuff[slot].icon = s_skill.Ins.Query(skill)?.picture || EMPTY_SLOT;
    visible(ui.flagbuff[slot], model.GetSelfInfo().bLeader && nSkillPoint >= needed && !skill);
  }
  const last = thresholds.at(-1);
  ui.buff_bar.value = last ? (100 * nSkillPoint) / last : 0;
  const { extraSkills } = model;
  for (const [n, button] of ui.btnExtraBuff.entries()) {
    visible(ui.g_extra_buff[n], n < extraSkills.length);
    button.icon = s_skill.Ins.Query(extraSkills[n] ?? 0)?.picture;
  }
}
