import { each, type Ui } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { CupTab } from './CupTab';

/** The window id of a tab, and the function that opens it. */
export type TabPage = readonly [window: number, open: () => void];

export const frameParts = {
  btnTab: each(ToggleButton, 0, 3),
  btnRule: Button,
  btnShop: Button,
  btnBarrrage: Button,
  check_barrage: CheckBox,
};

const overlay = () => getWnd('WndPKMasterBarrage');

/** The window of a tournament. Each of its tabs is another window above it. The chat lines of spectators fly above all of them. */
export abstract class TabFrame<P extends typeof frameParts> extends UIBase<P> {
  override get ui(): Ui<P> & Ui<typeof frameParts> {
    return super.ui as Ui<P> & Ui<typeof frameParts>;
  }

  protected mTab = CupTab.standings;
  private mBarrageOpen = true;
  /** The id of the window that belongs to the open tab. */
  private pageWindow = 0;
  protected readonly subscriptions = new Subscriptions(this);

  /** The chat channel of the spectators. */
  protected abstract get channel(): number;
  protected abstract pageOf(tab: CupTab): TabPage;

  GetTab(): CupTab {
    return this.mTab;
  }

  GetBarrageOpen(): boolean {
    return this.mBarrageOpen;
  }

  SetBarrage(isOpen: boolean): void {
    this.mBarrageOpen = isOpen;
    this.ui.check_barrage.selected = isOpen;
    overlay().Show(isOpen);
  }

  OnBtnBarrage(): void {
    getWnd('WndBarrageSend').Open(this.channel);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnBarrrage, () => this.OnBtnBarrage());
    this.tap(ui.check_barrage, () => this.SetBarrage(!this.mBarrageOpen));
  }

  override OnInit(): void {
    overlay().Open(this.channel);
    this.SetBarrage(this.mBarrageOpen);
  }

  override OnUpdateUI(): void {
    selectOnly(this.ui.btnTab, this.mTab);
  }

  override OnHideWindow(): void {
    this.closePage();
    UIMgr.Ins.CloseWindow(WND.WndPKMasterBarrage);
  }

  ReloginClearData(): void {
    this.mTab = CupTab.standings;
    this.mBarrageOpen = true;
  }

  protected OpenTab(tab: CupTab): void {
    const [window, open] = this.pageOf(tab);
    if (window !== this.pageWindow) this.closePage();
    [this.mTab, this.pageWindow] = [tab, window];
    UIMgr.Ins.OpenPage(open);
  }

  private OnBtnTab(tab: CupTab): void {
    if (tab !== this.mTab) this.OpenTab(tab);
    this.OnUpdateUI();
  }

  /** Closes the tab's window by its id. This also works while its skin is loading, so that it does not appear later. */
  private closePage(): void {
    if (this.pageWindow) UIMgr.Ins.CloseWindow(this.pageWindow);
    this.pageWindow = 0;
  }
}
