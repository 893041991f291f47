/*
 * The window lists either withdrawals or claimed tasks, depending on `tab`. `Open` and the tab
 * buttons set that field, and `OnUpdateUI` reads it to fetch the lines from `QQWithdrawalMgr`.
 * Only the withdrawals are requested from the server here; their arrival triggers another redraw,
 * while the tasks come from what the manager already holds.
 */
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { MsgCommon } from '#game/msg/MsgCommon';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { DetailTab, QQWithdrawalMgr } from './QQWithdrawalMgr';
import { WndQQWithdrawal_Detail_tbl } from './rows';

const parts = { btnTab: each(ToggleButton, 0, 1), List: rows(WndQQWithdrawal_Detail_tbl), g_none: UIComponent };

/** Lists of the player's withdrawals, and of the tasks for which he got money. */
export class WndQQWithdrawal_Detail extends UIBase<typeof parts> {
  static get Ins(): WndQQWithdrawal_Detail {
    return singleton(this);
  }

  private tab = DetailTab.withdrawals;

  Open(tab: DetailTab): void {
    // The tab is set before the window opens, because the first drawing already depends on it.
    this.tab = tab;
    UIMgr.Ins.OpenWindow(WND.WndQQWithdrawal_Detail);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => {
      this.tab = tab;
      this.OnUpdateUI();
    });
  }

  override OnInit(): void {
    this.AddObserver(Evt.withdrawalsArrived, this.OnUpdateUI);
  }

  override AskServer(): void {
    MsgCommon.UserQQTaskWithdrawalListReq().send();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const lines = QQWithdrawalMgr.Ins.GetDetail(this.tab);
    selectOnly(ui.btnTab, this.tab);
    // The tab is passed along with the lines, since both kinds of entry share one row type.
    fillList(ui.List, lines, this.tab);
    visible(ui.g_none, !lines.length);
  }

  override OnHideWindow(): void {
    this.tab = DetailTab.withdrawals;
  }
}

registerWindow('WndQQWithdrawal_Detail', WndQQWithdrawal_Detail, parts, DIALOG);
