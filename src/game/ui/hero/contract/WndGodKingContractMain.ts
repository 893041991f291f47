import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { TabHost } from '#game/ui/common/TabHost';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { currentContract } from './contractRules';

const CONTRACT_TAB = 0;
const SHOP_TAB = 1;

const parts = { btnTab: each(ToggleButton, 0, 1) };

/** The tabs over the god-king contract and its shop, which are windows of their own. */
export class WndGodKingContractMain extends TabHost<typeof parts> {
  static get Ins(): WndGodKingContractMain {
    return singleton(this);
  }

  protected readonly pages = [WND.WndGodKingContract, WND.WndShopContract];
  private tab = CONTRACT_TAB;

  Open(): void {
    this.tab = CONTRACT_TAB;
    UIMgr.Ins.OpenWindow(WND.WndGodKingContractMain);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
  }

  override OnInit(): void {
    this.AddObserver(Evt.godKingOpenAnswered, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    this.showPage(this.pages[this.tab]);
    selectOnly(this.ui.btnTab, this.tab);
    visible(this.ui.btnTab[SHOP_TAB], currentContract().mGroup !== 0);
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.tab = CONTRACT_TAB;
  }

  private OnBtnTab(tab: number): void {
    this.tab = tab;
    this.OnUpdateUI();
  }
}

/** This window's skin is the background of the shop. The higher number puts it below the shop. */
registerWindow('WndGodKingContractMain', WndGodKingContractMain, parts, { uiZIndex: WND.WndShopContract + 1 });
registerEntrance(Func.godKingContract, { inCity: true, open: () => WndGodKingContractMain.Ins.Open() });
