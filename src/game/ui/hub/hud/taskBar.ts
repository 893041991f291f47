/** How the task bar is drawn. Its parts lie in the skin of the HUD, numbered by the type of the task. */

import { strGet } from '#core/base/strings';
import { each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_achieve_op } from '#game/data/tables/s_achieve_op';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { missingOf } from '../../common/main/maps';

const CLAIM = 30000276;
const MAPS_A_CHAPTER = 100;

export const taskParts = {
  g_task: each(UIComponent, 1, 2),
  txt_task: each(Label, 1, 2),
  prg_task: each(Label, 1, 2),
  flag_task: each(UIComponent, 1, 2),
  btnAutoTask: ToggleButton,
  btnChapterBox: Button,
  flagChapterBox: UIComponent,
};

type TaskUi = Ui<typeof taskParts>;

export function showTask(ui: TaskUi, type: number, goal: s_achieve_item | undefined): void {
  visible(ui.g_task[type], !!goal);
  if (!goal) return;
  const isReached = goal.CanGet(true);
  ui.txt_task[type].text = goal.GetDesc();
  ui.prg_task[type].text = isReached ? strGet(CLAIM) : progressText(goal);
  visible(ui.flag_task[type], isReached);
}

export function showChapterBox(ui: TaskUi): void {
  visible(ui.flagChapterBox, !!s_achieve.Ins.QueryCanGet(ZX_GLOBAL.ACHIEVE_TYPE_BOSS_MAP));
}

/** "3/5". Maps are counted within their chapter. */
function progressText(goal: s_achieve_item): string {
  const { sk_achieveType: type, sk_goalVal } = goal;
  const isBrief = s_achieve_op.Ins.IsBrief(type);
  const counted = isBrief || goal.sk_showPrgBrief ? 1 : sk_goalVal;
  const total = type === ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND ? sk_goalVal % MAPS_A_CHAPTER : counted;
  return `${total - missingOf(goal, goal.GetCurVal(), isBrief)}/${total}`;
}
