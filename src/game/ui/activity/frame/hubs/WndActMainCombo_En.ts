import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Group } from '#platform/ui/Group';
import { WndActMainCombo_En_tbl } from './hubTabs';
import { WndActMainBase } from './WndActMainBase';

const parts = { TypeList: rows(WndActMainCombo_En_tbl), g_tabs: Group };

/** The hub of a combo group. It comes and goes with the side tabs that choose the group. */
export class WndActMainCombo_En extends WndActMainBase<typeof parts> {
  static get Ins(): WndActMainCombo_En {
    return singleton(this);
  }

  GetWndID(): number {
    return WND.WndActMainCombo_En;
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    for (const part of [this.ui.TypeList, this.ui.g_tabs]) visible(part, this.ListArr.length > 1);
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    UIMgr.Ins.CloseWindow(WND.Wnd_En_ActMainEnter);
  }

  /** The side tabs move on to a group that still has something to show, and close when there is none. */
  protected override onEmpty(): void {
    if (UIMgr.Ins.IsWndVisible(WND.Wnd_En_ActMainEnter)) getWnd('Wnd_En_ActMainEnter').leaveGroup(this.m_ActWnd);
    else this.OnBtnClose();
  }
}

registerWindow('WndActMainCombo_En', WndActMainCombo_En, parts);
