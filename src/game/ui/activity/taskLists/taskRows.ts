/** The rows of the task lists. */
import { strFormat, strGet } from '#core/base/strings';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ActLineTbl } from '../frame/page/ActLineTbl';
import { type ActLine, LineState } from '../frame/page/lines';

const SPEND_DIAMONDS = 29999999;
const WEEKEND_GOAL = 30000000404;
const CLAIM = 30000065;

export class WndAct_AchieveDirection_tbl extends ActLineTbl {}

export class WndAct_HolidayGuildauc_tbl extends ActLineTbl {
  /**
   * The amount in the title is the goal of the line, so a line with maxPrg 500 puts 500 into the
   * text.
   */
  protected override titleText(): string {
    return strFormat(SPEND_DIAMONDS, this.data.AItem.maxPrg);
  }
}

/** `relActID` is today's activity, 0 during the week. */
type WeekendLine = ActLine & { readonly relActID: number };

const weekendParts = { value: Label, btnFunc: Button, flagLogin: UIComponent };

/** A goal of Saturday or Sunday. It leads somewhere only on its own day, and is claimed on either. */
export class WndAct_Weekend_Day_tbl extends ActLineTbl<typeof weekendParts, WeekendLine> {
  override OnDataChg(): void {
    // The base class has to draw first, so that the changes to the button below have the last
    // word.
    super.OnDataChg();
    const { ui, state } = this;
    const { relActID, ActID, AItem } = this.data;
    ui.value.text = strFormat(WEEKEND_GOAL, AItem.maxPrg);
    // During the week relActID is 0, which hides the flag even on a claimable line.
    visible(ui.flagLogin, !!relActID && state === LineState.claimable);
    // Leaves the button as the base class drew it for a line of today, and for a line of the other
    // day that is no longer running. On 173, a running line of 174 gets a disabled claim button,
    // while a claimable one stays usable. With relActID 0, every line is disabled.
    if (relActID && (relActID === ActID || state !== LineState.running)) return;
    ui.btnFunc.enabled = false;
    ui.btnFunc.label = strGet(CLAIM);
  }

  protected override get button(): Button {
    return this.ui.btnFunc;
  }
}

registerView('WndAct_AchieveDirection_tbl', WndAct_AchieveDirection_tbl, {}, 'Activity_Wishhelp_tblSkin');
registerView('WndAct_HolidayGuildauc_tbl', WndAct_HolidayGuildauc_tbl, {}, 'Activity_Holiday_Guildauc_tblSkin');
registerView('WndAct_Weekend_Day_tbl', WndAct_Weekend_Day_tbl, weekendParts, 'Activity_weekend_tblSkin');
