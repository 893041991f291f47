import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { TabHost } from '#game/ui/common/TabHost';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Func } from '#wire/Func';
import { WndWickedEquipMake } from './WndWickedEquipMake';

const TABS: readonly number[] = [Func.wickedEquipMaking, Func.inscriptionCompose, Func.inscriptionSale];

const parts = { btnTab: each(ToggleButton, 0, 2), flag0: Image };

/** The tabs of the void forge: making wicked equipment, composing inscriptions, and selling inscriptions. */
export class WndWickedEquipMakeTab extends TabHost<typeof parts> {
  static get Ins(): WndWickedEquipMakeTab {
    return singleton(this);
  }

  protected readonly pages = [WND.WndWickedEquipMake, WND.WndInscriptionCompose, WND.WndInscriptionSell];
  private mTab = 0;
  private readonly subscriptions = new Subscriptions(this);

  Open(func: number = Func.wickedEquipMaking): void {
    this.mTab = Math.max(0, TABS.indexOf(func));
    UIMgr.Ins.OpenWindow(WND.WndWickedEquipMakeTab);
  }

  /** If the list of recipes is shown, this only returns to the slots. */
  override SimpleClose(): void {
    const making = WndWickedEquipMake.Ins;
    if (making.GetMakePos() > 0) {
      making.SetMakePos(0);
      making.OnUpdateUI();
    } else super.SimpleClose();
  }

  override OnCreateWindow(): void {
    if (this.curSkin) this.curSkin.touchEnabled = false;
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
  }

  override OnInit(): void {
    this.subscriptions.onFlag(WickedEquipFlag.Ins, this.OnFlag);
  }

  override OnUpdateUI(): void {
    this.showPage(this.pages[this.mTab]);
    selectOnly(this.ui.btnTab, this.mTab);
    this.OnFlag();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.mTab = 0;
  }

  private OnFlag(): void {
    visible(this.ui.flag0, WickedEquipFlag.Ins.GetAnyMakeFlag());
  }

  private OnBtnTab(tab: number): void {
    selectOnly(this.ui.btnTab, tab);
    if (tab === this.mTab) return;
    this.mTab = tab;
    this.OnUpdateUI();
  }
}

registerWindow('WndWickedEquipMakeTab', WndWickedEquipMakeTab, parts);
registerEntrance(Func.wickedEquipMaking, { open: () => WndWickedEquipMakeTab.Ins.Open(Func.wickedEquipMaking) });
registerEntrance(Func.inscriptionCompose, { open: () => WndWickedEquipMakeTab.Ins.Open(Func.inscriptionCompose) });
registerEntrance(Func.inscriptionSale, { open: () => WndWickedEquipMakeTab.Ins.Open(Func.inscriptionSale) });
registerEntrance(Func.voidShop, { open: () => getWnd('WndShopWickedEquip').Open() });
