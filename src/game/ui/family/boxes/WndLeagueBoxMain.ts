/*
 * Keeps one of two pages in view, chosen by a pair of toggle buttons. OpenWindow and OnBtnTab
 * store the choice in mTab, and OnUpdateUI derives the page, the selected button and the flag from
 * it. The flag is also redrawn by itself when LeagueFlag reports a change.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { E_LEAGUE_FUNC_TYPE, LeagueFlag } from '#game/flag/family/LeagueFlag';
import { TabHost } from '#game/ui/common/TabHost';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { UIComponent } from '#platform/ui/UIComponent';

const parts = { tab: each(ToggleButton, 0, 1), flag0: UIComponent };

/** The tabs of the stages' boxes and of the warehouse. */
export class WndLeagueBoxMain extends TabHost<typeof parts> {
  static get Ins(): WndLeagueBoxMain {
    return singleton(this);
  }

  /** A relogin need not clear this, because each opening sets it. */
  static readonly keptAtRelogin = ['mTab'];

  /**
   * The place in this list is the tab's number, so it must keep the order of the buttons in
   * parts.tab.
   */
  protected readonly pages = [WND.WndLeagueBox, WND.WndLeagueWarehouse];
  private readonly subscriptions = new Subscriptions(this);
  private mTab = 0;

  OpenWindow(tab: number): void {
    // For an array, the in operator tests the index: 0 and 1 pass, while 2 or -1 leave mTab and
    // the window untouched.
    if (!(tab in this.pages)) return;
    this.mTab = tab;
    UIMgr.Ins.OpenWindow(WND.WndLeagueBoxMain);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.tab, (tab) => this.OnBtnTab(tab));
  }

  override OnInit(): void {
    this.subscriptions.onFlag(LeagueFlag.Ins, this.PartUI_Flag);
  }

  override OnUpdateUI(): void {
    this.showPage(this.pages[this.mTab]);
    selectOnly(this.ui.tab, this.mTab);
    this.PartUI_Flag();
  }

  private PartUI_Flag(): void {
    visible(this.ui.flag0, LeagueFlag.Ins.GetFlag(E_LEAGUE_FUNC_TYPE.e_league_box));
  }

  private OnBtnTab(tab: number): void {
    // This comes before the early return because a toggle button flips itself when tapped. Without
    // it, a second tap on the current tab would leave that tab unselected.
    selectOnly(this.ui.tab, tab);
    if (tab === this.mTab) return;
    this.mTab = tab;
    this.OnUpdateUI();
  }
}

// This places it above its pages and below the window of details.
registerWindow('WndLeagueBoxMain', WndLeagueBoxMain, parts, { uiZIndex: WND.WndLeagueBoxDetail + 0.5 });
