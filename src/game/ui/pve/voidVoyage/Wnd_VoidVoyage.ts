import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { rowsOf } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { openRules } from '#game/ui/common/openTips';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WndTop2 } from '#game/ui/hub/WndTop2';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { refreshUnlessGood } from '../voyage/qualities';
import { showPriced } from '../voyage/voyageRules';
import { Wnd_VoidVoyageListTbl } from './Wnd_VoidVoyageListTbl';
import { WndVoidVoyageLev } from './WndVoidVoyageLev';
import { WndVoidVoyageMaps } from './WndVoidVoyageMaps';
import { type VoidVoyageInfo, ZXVoidVoyageMgr } from './ZXVoidVoyageMgr';

const RULES = 10000322;
const REFRESH_FOR_FREE = 600000149;
const REFRESH_FOR = 10200034;
const COLLECT_ALL = 21002030;
const TOO_FEW_DIAMONDS = 10000173;

enum Tab {
  offer = 0,
  missions = 1,
  level = 2,
}

const parts = {
  btnTab: each(ToggleButton, Tab.offer, Tab.level),
  void_G: WndVoidVoyageMaps,
  void_L: WndVoidVoyageLev,
  achieve: Group,
  list: rows(Wnd_VoidVoyageListTbl),
  g_none: Group,
  point_num: Label,
  btnRefresh: Button,
  free: UIComponent,
  flag1: UIComponent,
  flag_missed: UIComponent,
  btnRule: Button,
};

/** The void voyages: the events on offer, the missions under way, and the level. */
export class Wnd_VoidVoyage extends UIBase<typeof parts> {
  static get Ins(): Wnd_VoidVoyage {
    return singleton(this);
  }

  static readonly keptAtRelogin = ['isTip'];

  private tab = Tab.offer;
  private isTip = true;
  private readonly missions = new ArrayCollection<VoidVoyageInfo>();
  private readonly subscriptions = new Subscriptions(this);
  private readonly guard = new RequestGuard(Evt.voidVoyageRefreshAnswered, Evt.voidVoyageCompletionAnswered);

  Open(): void {
    this.tab = Tab.offer;
    UIMgr.Ins.OpenWindow(WND.Wnd_VoidVoyage);
  }

  /** Whether the player is asked before he finishes a mission early. */
  get Tip(): boolean {
    return this.isTip;
  }

  SetTip(asks: boolean): void {
    this.isTip = asks;
  }

  /** Collects a mission. With an id of 0, collects all that have ended. */
  Complete(id: number, early = false): boolean {
    return this.guard.send(MsgT7VQ2.CreateUserVoidCompleteEventReq(id, early, !id));
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.missions;
    this.tap(ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnRefresh, () => this.OnBtnRefresh());
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    for (const event of [
      Evt.voidVoyageEventsReplaced,
      Evt.voidVoyageMissionsAdded,
      Evt.voidVoyageDispatchAnswered,
      Evt.voidVoyageCompletionAnswered,
      Evt.voidVoyageMissionRemoved,
    ])
      this.AddObserver(event, this.OnUpdateUI);
    this.subscriptions.every(SECOND_MS, this.OnSecond);
    WndTop2.Ins.SetShowItem(this, [Item.diamonds, Item.voidCharts]);
  }

  override OnUpdateUI(): void {
    const { ui, tab } = this;
    selectOnly(ui.btnTab, tab);
    for (const [n, page] of [ui.void_G, ui.achieve, ui.void_L].entries()) page.visible = n === tab;
    ui.btnRule.visible = ui.btnRefresh.visible = tab !== Tab.level;
    ui.void_G.OnUpdateUI();
    ui.void_L.OnUpdateUI();
    this.missions.replaceAll([...ZXVoidVoyageMgr.Ins.GetVInfoAll().values()]);
    ui.g_none.visible = !this.missions.length;
    ui.point_num.text = `${amountHeld(Item.voidCharts)}/${s_config.Ins.QueryVal('VOID_INFO_MAX_VAL')}`;

    if (tab === Tab.missions) showPriced(ui.btnRefresh, strGet(COLLECT_ALL));
    else if (ZXVoidVoyageMgr.Ins.hasFreeRefresh) showPriced(ui.btnRefresh, strGet(REFRESH_FOR_FREE));
    else showPriced(ui.btnRefresh, strFormat(REFRESH_FOR, refreshPrice()), Item.diamonds);
    this.OnSecond();
  }

  override OnHideWindow(): void {
    this.tab = Tab.offer;
    this.missions.removeAll();
    WndTop2.Ins.RecoverShow(this);
  }

  private OnSecond(): void {
    const { ui, tab } = this;
    const voyages = ZXVoidVoyageMgr.Ins;
    ui.flag1.visible = voyages.Check();
    ui.flag_missed.visible = voyages.CheckPoint();
    ui.free.visible = tab === Tab.offer && voyages.hasFreeRefresh;
    ui.btnRefresh.enabled = tab === Tab.offer || voyages.Check();
    for (const row of rowsOf(ui.list, Wnd_VoidVoyageListTbl)) row.OnUpdateTime();
  }

  private OnBtnTab(tab: Tab): void {
    this.tab = tab;
    this.OnUpdateUI();
  }

  private OnBtnRefresh(): void {
    const offered = ZXVoidVoyageMgr.Ins.offered.map(({ sk_quality }) => sk_quality);
    if (this.tab === Tab.missions) this.Complete(0);
    else refreshUnlessGood(offered, ZX_GLOBAL.VoidVoyageShowData[this.ui.void_L.GetQua()], () => this.refresh());
  }

  private refresh(): void {
    const price = ZXVoidVoyageMgr.Ins.hasFreeRefresh ? 0 : refreshPrice();
    if (amountHeld(Item.diamonds) >= price) this.guard.send(MsgT7VQ2.CreateVoidVoyageRefreshReq().costing(Item.diamonds, price));
    else errorTip_strGet(TOO_FEW_DIAMONDS);
  }
}

const refreshPrice = () => s_config.Ins.QueryVal('VOID_REFRESH_SPEED_EMONEY');

registerWindow('Wnd_VoidVoyage', Wnd_VoidVoyage, parts, { skin: 'VoidVoyageSkin' });
