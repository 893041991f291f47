/*
 * Fills a side-tab window with the rows of `comboRows` and passes a picked row on to the
 * `WndActMain` hub, which does the showing. Opening goes through `WndActMain`, by activity or by
 * group, while closing goes straight to the combo hub's window id.
 */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { HubMode } from './hubs/HubMode';
import { SideTabWindow } from './sideTabs/SideTabWindow';
import { comboRows, type SideRow } from './sideTabs/sideRows';
import { Wnd_En_ActMainEnterBtnTbl } from './sideTabs/sideTabRows';
import { WndActMain } from './WndActMain';

const parts = { TypeList: rows(Wnd_En_ActMainEnterBtnTbl) };

/** The tabs of the combo groups; the chosen group is shown by the combo hub. */
export class Wnd_En_ActMainEnter extends SideTabWindow<typeof parts> {
  static get Ins(): Wnd_En_ActMainEnter {
    return singleton(this);
  }

  protected readonly windowId = WND.Wnd_En_ActMainEnter;

  protected allRows(): SideRow[] {
    return comboRows();
  }

  protected showContent({ sk_act_wnd }: SideRow): void {
    // `sk_act_wnd` holds the group number plus one, which leaves 0 free for no group: 101 opens
    // group 100.
    WndActMain.Ins.OpenWnd(sk_act_wnd - 1, HubMode.normal, this.mOpenAddParams ?? this.mActId);
  }

  protected enter({ sk_act_id, sk_act_wnd }: SideRow): void {
    // A row's own activity decides before its group does.
    if (sk_act_id) WndActMain.Ins.OpenForAct(sk_act_id);
    else WndActMain.Ins.OpenWnd(sk_act_wnd - 1, HubMode.combo);
  }

  protected closeContent(): void {
    UIMgr.Ins.CloseWindow(WND.WndActMainCombo_En);
  }
}

registerWindow('Wnd_En_ActMainEnter', Wnd_En_ActMainEnter, parts, { skin: 'Activity_SideTabsSkin' });
