/*
 * Sets two neighbouring medals side by side, the level given to Open on the right and the level
 * below it on the left. Open stores the level before it asks for the window, because OnUpdateUI
 * reads it from there. When the window is hidden, control passes on to the ladder's main window,
 * which then plays its effect.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { GetEffectVal, s_effect } from '#game/data/tables/s_effect';
import { s_league_job_buff } from '#game/data/tables/s_league_job_buff';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const parts = {
  l_icon: Image,
  l_name: Label,
  r_icon: Image,
  r_name: Label,
  g_attr: each(Group, 0, 3),
  attr_icon: each(Image, 0, 3),
  attr_name: each(Label, 0, 3),
  l_num: each(Label, 0, 3),
  r_num: each(Label, 0, 3),
};

/** The medal that the player has just won, beside the one that he had. */
export class WndFamilyKingMedal extends UIBase<typeof parts> {
  static get Ins(): WndFamilyKingMedal {
    return singleton(this);
  }

  private mLev = 0;

  Open(medalLev: number): void {
    this.mLev = medalLev;
    UIMgr.Ins.OpenWindow(WND.WndFamilyKingMedal);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const [old, won] = [s_league_job_buff.Ins.Query(this.mLev - 1), s_league_job_buff.Ins.Query(this.mLev)];
    // Both levels need a table row. If either is missing, the parts are left as they were.
    if (!old || !won) return;
    [ui.l_icon.source, ui.l_name.text] = [old.sk_icon, old.sk_name];
    [ui.r_icon.source, ui.r_name.text] = [won.sk_icon, won.sk_name];
    for (const [n, line] of ui.g_attr.entries()) {
      const [before, after] = [old.arrAttr.at(n), won.arrAttr.at(n)];
      // Bonuses are paired by index, and one caption serves both numbers, so both medals must list
      // their attributes in the same order. If the old medal has one bonus and the new one two,
      // the second line takes its type from the new medal.
      const type = before?.eType || after?.eType;
      visible(line, !!type);
      if (!type) continue;
      ui.attr_icon[n].source = s_effect.Ins.QueryIcon(type);
      ui.attr_name[n].text = s_effect.Ins.QueryDesc(type);
      // A bonus that one medal lacks counts as 0, so a newly gained attribute is shown rising from
      // 0.
      [ui.l_num[n].text, ui.r_num[n].text] = [before, after].map((bonus) => GetEffectVal(type, bonus?.val ?? 0, '', -1, false, true));
    }
  }

  override OnHideWindow(): void {
    getWnd('WndFamilyKingMain').PlayEft();
  }

  ReloginClearData(): void {
    this.mLev = 0;
  }
}

registerWindow('WndFamilyKingMedal', WndFamilyKingMedal, parts, { ...DIALOG, opensByItself: true });
