/*
 * Switches between the two content pages of the cyclic activities according to the chosen side
 * tab. The base class gets its rows from `allRows` and its content through `showContent` and
 * `enter`, which both end in `OpenAct`. Tab numbers are one higher than the group numbers in the
 * activity table, so each change from one to the other needs the shift by 1.
 */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { s_en_activity_config } from '#game/data/tables/s_en_activity_config';
import { WND } from '#game/ui/windows';
import { cyclicPages, DAILY_PAY_TAB } from './sideTabs/cyclicPages';
import { SideTabWindow } from './sideTabs/SideTabWindow';
import { cyclicRows, type SideRow } from './sideTabs/sideRows';
import { Wnd_Cyclic_ActMainEnterBtnTbl } from './sideTabs/sideTabRows';

const parts = { TypeList: rows(Wnd_Cyclic_ActMainEnterBtnTbl) };

/** The tabs of the activities that come again and again. Each has one of two pages. */
export class Wnd_Cyclic_ActMainEnter extends SideTabWindow<typeof parts> {
  static get Ins(): Wnd_Cyclic_ActMainEnter {
    return singleton(this);
  }

  protected readonly windowId = WND.Wnd_Cyclic_ActMainEnter;

  OpenAct(tab: number): void {
    const { totals, dailyPay } = cyclicPages();
    if (tab === DAILY_PAY_TAB) {
      // The other page is closed first, so that the two do not stand in the window together.
      totals.CloseWnd();
      dailyPay.OpenWnd();
    } else {
      dailyPay.CloseWnd();
      totals.OpenWnd(tab);
    }
  }

  /** Called when the page in this window has ended. Only the page of totals ends. */
  dropTabOf(windowId: number): void {
    // `mActWnd` holds a tab number: tab 206 leaves group 205. At 0 there is no tab to drop.
    if (windowId === WND.WndAct_CyclicActivitys && this.mActWnd) this.leaveGroup(this.mActWnd - 1);
  }

  protected allRows(): SideRow[] {
    return cyclicRows();
  }

  protected showContent({ sk_act_wnd }: SideRow): void {
    // Tab 206 is looked up as group 205. If that group has no activities, the page is left as it
    // is.
    if (s_en_activity_config.Ins.QueryArr(sk_act_wnd - 1).length) this.OpenAct(sk_act_wnd);
  }

  protected enter(row: SideRow): void {
    this.showContent(row);
  }

  protected closeContent(): void {
    // Closes both pages without asking which one is open.
    for (const page of Object.values(cyclicPages())) page.CloseWnd();
  }
}

registerWindow('Wnd_Cyclic_ActMainEnter', Wnd_Cyclic_ActMainEnter, parts, { skin: 'Activity_SideTabsSkin' });
