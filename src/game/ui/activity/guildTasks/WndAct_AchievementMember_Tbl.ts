import { strGet, strHtmlFormat } from '#core/base/strings';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { wearSkin } from '#game/ui/common/wearSkin';
import { getWnd } from '#game/ui/getWnd';
import type { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ActLineTbl } from '../frame/page/ActLineTbl';
import { ButtonSkin } from '../frame/page/ButtonSkin';
import { LineState } from '../frame/page/lines';
import { leaveFor, operateAct } from '../frame/page/requests';
import { GetCurPrg, SPRING_TASKS, springStateOf } from './springTasks';

const BUTTONS = {
  [LineState.running]: { label: 10000159, skin: ButtonSkin.other },
  [LineState.claimable]: { label: 22000181, skin: ButtonSkin.main },
  [LineState.claimed]: { label: 22000187, skin: ButtonSkin.other },
};

const parts = { resetInfo: Label, img_done: UIComponent };

/** A line of the spring festival's guild tasks. */
export class WndAct_AchievementMember_Tbl extends ActLineTbl<typeof parts> {
  override OnDataChg(): void {
    super.OnDataChg();
    visible(this.ui.resetInfo, getWnd('WndAct_AchievementMember').NeedRSet());
    visible(this.ui.img_done, this.state === LineState.claimed);
  }

  protected override get state(): LineState {
    return springStateOf(this.data);
  }

  protected override get progress(): number {
    return Math.min(GetCurPrg(this.data.ActID), this.data.AItem.maxPrg);
  }

  protected override titleText(): string {
    const { ActID, AItem } = this.data;
    return strHtmlFormat(SPRING_TASKS[ActID].title, AItem.maxPrg, AItem.u32Param2);
  }

  protected override showButton(button: Button): void {
    const { label, skin } = BUTTONS[this.state];
    button.label = strGet(label);
    button.enabled = this.state !== LineState.claimed;
    wearSkin(button, skin, () => {});
  }

  protected override OnBtnDo(): void {
    const { ActID, AItem } = this.data;
    const { way, counter } = SPRING_TASKS[ActID];
    if (this.state === LineState.running) leaveFor(way);
    else if (counter) operateAct(ActID, [AItem.id, 0]);
    else this.claim();
  }
}

registerView('WndAct_AchievementMember_Tbl', WndAct_AchievementMember_Tbl, parts, 'Activity_Achievement_member_tblSkin');
