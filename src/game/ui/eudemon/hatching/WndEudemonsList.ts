import { strGet, strHtmlFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_config } from '#game/data/tables/s_config';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { FuncOpen } from '#game/flag/check';
import { EudemonFlag } from '#game/flag/eudemon/EudemonFlag';
import { slotState } from '#game/flag/eudemon/eudemonDots';
import { KataFlag } from '#game/flag/kata/KataFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { MainCommon } from '#game/ui/common/MainCommon';
import { TabHost } from '#game/ui/common/TabHost';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WndKnapsack } from '#game/ui/hub/sale/WndKnapsack';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WndTop2 } from '#game/ui/hub/WndTop2';
import { ZXKataMgr } from '#game/ui/kata/cards/ZXKataMgr';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { MINUTE_S, SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { OpenType } from '../detail/OpenType';
import { WndEudemonsMain } from '../detail/WndEudemonsMain';
import { WndEudemonsSell } from '../release/WndEudemonsSell';
import { BAG_FULL, bagPurchases, GetEudemonBagNum, isBagFull } from '../store/bag';
import type { EudemonInfo } from '../store/EudemonInfo';
import { ZxEudemonMgr } from '../store/ZxEudemonMgr';
import { ANY_TYPE, handbook, ownedEudemons } from './collection';
import { FIRST_HAMMER, openEggShop } from './eggs';
import { HatchCollector, secondsLeft } from './HatchCollector';
import { HatchSlot } from './HatchSlot';
import { WndEudemonsChoiceItem } from './WndEudemonsChoiceItem';
import { WndEudemonsFasthatch } from './WndEudemonsFasthatch';
import { WndEudemonsList_tbl } from './WndEudemonsList_tbl';

const NO_EUDEMONS = 410000505;
const NONE_OF_TYPE = 410000506;
const NO_MORE_PLACES = 410000515;
const BUY_PLACES = 410000516;
const SPEED_UP = 410000530;

const NO_MAP_TYPE = -1;

enum Tab {
  hatching = 0,
  owned = 1,
  handbook = 2,
  kata = 3,
}

const tabOfFunction: Readonly<Record<number, Tab>> = { [Func.eudemonListTab1]: Tab.owned, [Func.eudemonListTab3]: Tab.kata };

const OWNED_EVENTS = [
  Evt.eudemonListArrived,
  Evt.eudemonUpdated,
  Evt.eudemonRemoved,
  Evt.eudemonBagPlacesChanged,
  Evt.eudemonRenameAnswered,
];
const HATCH_EVENTS = [Evt.hatchSlotsChanged, Evt.hatchListArrived, Evt.hatchSlotEmptied];

const parts = {
  btnTab: each(ToggleButton, 0, 3),
  flagHatch: Image,
  flagEudemon: Image,
  flagKata: Image,
  btnClose: Button,
  // Hatching.
  gHatch: Group,
  eudemon: each(HatchSlot, 1, 6),
  btnGetAll: Button,
  gHammer: each(Group, 0, 3),
  imgHammer: each(Image, 0, 3),
  hammer: each(Label, 0, 3),
  btnShop: Button,
  gCard: Group,
  btnCard: Button,
  txtCard: Label,
  flagCard: Image,
  // The player's eudemons, and the handbook.
  gList: Group,
  btnType: each(ToggleButton, 0, 2),
  DataList: rows(WndEudemonsList_tbl),
  gNone: Group,
  descNone: Label,
  gEudmon: Group,
  bagNum: Label,
  btnAdd: Button,
  btnSell: Button,
  btnForm: Button,
  flagForm: Image,
};

const tabBar = () => getWnd('WndBattle');
const weekCards = () => getWnd('WndAct_EudemonWeekCard');

/** The home screen of the eudemons: the hatch slots, the player's eudemons, the handbook, and the frame for the kata cards. */
export class WndEudemonsList extends TabHost<typeof parts> {
  static get Ins(): WndEudemonsList {
    return singleton(this);
  }

  protected readonly pages = [WND.WndKataOpen, WND.WndKataMain];
  private mTab = Tab.hatching;
  private mType = ANY_TYPE;
  private readonly mList = new ArrayCollection<EudemonInfo>();
  /** The place in the list of the eudemon whose details are open. */
  private mFlagCur = -1;
  /** Runs while an egg counts down. */
  private readonly mTimer = new ZXTimer(SECOND_MS);
  private readonly collector = new HatchCollector();
  private readonly subscriptions = new Subscriptions(this);

  Open(func: number = Func.eudemons): void {
    if (!FuncOpen(Func.eudemons, true)) return;
    OpenNewFlag.Ins.SetFlag(Func.eudemons);
    this.SetBtnTab(tabOfFunction[func] ?? Tab.hatching);
    UIMgr.Ins.OpenRefresh(WND.WndEudemonsList);
  }

  /** Leads back to the running map, which closes this window with all others. */
  override SimpleClose(): void {
    tabBar().OnBtnTab(TabNo.fight);
  }

  get Tab(): number {
    return this.mTab;
  }

  /** Does not redraw. */
  SetBtnTab(tab: Tab): void {
    this.mTab = tab;
  }

  // ---- for the detail window, which pages through the list

  OpenDetail(eudemon: EudemonInfo): void {
    this.SetmFlagCur(this.mList.getItemIndex(eudemon));
    WndEudemonsMain.Ins.Open(eudemon, this.mTab === Tab.handbook ? OpenType.handbook : OpenType.owned);
  }

  GetShowList(): readonly EudemonInfo[] {
    return this.mList.source;
  }

  GetmFlagCur(): number {
    return this.mFlagCur;
  }

  SetmFlagCur(index: number): void {
    if (index >= 0 && index <= this.mList.length) this.mFlagCur = index;
  }

  /** Returns the next eudemon after one has left the list: the one that took its place, or the one before it. */
  GoToNextEudemon(): EudemonInfo | undefined {
    if (!this.mList.getItemAt(this.mFlagCur)) this.SetmFlagCur(this.mFlagCur - 1);
    return this.mList.getItemAt(this.mFlagCur);
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.DataList.dataProvider = this.mList;
    for (const [n, image] of ui.imgHammer.entries()) image.source = IconInfoMgr.Ins.QueryItem(FIRST_HAMMER + n);
    this.tap(ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnType, (type) => this.OnBtnType(type));
    this.tap(ui.eudemon, (slot) => this.OnBtnSlot(slot));
    this.tap(ui.btnGetAll, () => this.collector.collectAll());
    this.tap(ui.gHammer, (n) => WndEudemonsFasthatch.Ins.Open(FIRST_HAMMER + n));
    this.tap(ui.btnShop, openEggShop);
    this.tap(ui.btnCard, openWeekCards);
    this.tap(ui.btnAdd, buyPlaces);
    this.tap(ui.btnSell, () => WndEudemonsSell.Ins.Open());
    this.tap(ui.btnForm, () => getWnd('WndForm').Open(FormType.main, NO_MAP_TYPE, true));
  }

  override OnInit(): void {
    const { subscriptions } = this;
    WndTop2.Ins.SetShowItem(this, [Item.diamonds, Item.gold, Item.spiritDust]);
    subscriptions.on(this.mTimer, Events.TIMER, this.OnTimer);
    for (const end of [Attr.eudemonWeekCard1End, Attr.eudemonWeekCard2End]) subscriptions.on(AttrObser, end, this.PartUI_Card);
    for (const claim of [Attr.eudemonWeekCard1Claimed, Attr.eudemonWeekCard2Claimed]) subscriptions.on(AttrObser, claim, this.OnFlag);
    for (const flag of [EudemonFlag.Ins, KataFlag.Ins]) subscriptions.onFlag(flag, this.OnFlag);

    for (const event of OWNED_EVENTS) this.AddObserver(event, () => this.redraw(Tab.owned));
    for (const event of HATCH_EVENTS) this.AddObserver(event, () => this.redraw(Tab.hatching));
    for (const event of [Evt.eudemonPositionsChanged, Evt.eudemonSaleAnswered]) this.AddObserver(event, this.OnRetPlaced);
    this.AddObserver(Evt.bagRecordChanged, this.PartUI_Hammers);
    this.AddObserver(Evt.formationRead, ({ data }) => data === FormType.main && this.redraw(Tab.owned));
    this.AddObserver(Evt.activityChanged, ({ data }) => data === Act.eudemonArena && this.redrawRows());
  }

  override OnUpdateUI(): void {
    const { ui, mTab: tab } = this;
    visible(ui.btnClose, tab !== Tab.kata);
    visible(ui.gHatch, tab === Tab.hatching);
    visible(ui.gList, tab === Tab.owned || tab === Tab.handbook);
    if (tab === Tab.kata) this.showPage(ZXKataMgr.Ins.GetIsOpen() ? WND.WndKataMain : WND.WndKataOpen);
    else this.closePages();
    if (tab === Tab.hatching) this.PartUI_Hatch();
    else if (tab !== Tab.kata) this.PartUI_List();
    this.PartUI_Tabs();
    this.OnTimer();
    this.OnFlag();
  }

  override OnHideWindow(): void {
    WndTop2.Ins.RecoverShow(this);
    this.mTimer.stop();
    this.collector.stop();
    super.OnHideWindow();
  }

  ReloginClearData(): void {
    this.mList.removeAll();
    this.mFlagCur = -1;
    this.mTab = Tab.hatching;
    this.mType = ANY_TYPE;
  }

  private redraw(tab: Tab): void {
    if (tab === this.mTab) this.OnUpdateUI();
  }

  private redrawRows(): void {
    this.mList.allUpdated();
  }

  private PartUI_Tabs(): void {
    selectOnly(this.ui.btnTab, this.mTab);
    selectOnly(this.ui.btnType, this.mType);
  }

  private PartUI_Hatch(): void {
    MainCommon.setComponentGray(this.ui.btnShop, !FuncOpen(Func.eudemonShop));
    for (const [slot, view] of this.ui.eudemon.entries()) view.show(slot);
    this.PartUI_Card();
    this.PartUI_Hammers();
    this.mList.removeAll();
  }

  private PartUI_Card(): void {
    visible(this.ui.gCard, FuncOpen(Func.eudemonWeekCards));
    visible(this.ui.txtCard, !weekCards().GetAllActivated());
  }

  private PartUI_Hammers(): void {
    for (const [n, label] of this.ui.hammer.entries()) label.text = MainCommon.NumValFormate(amountHeld(FIRST_HAMMER + n));
  }

  private PartUI_List(): void {
    const { ui, mType: type } = this;
    const isOwned = this.mTab === Tab.owned;
    this.mList.source = isOwned ? ownedEudemons(type) : handbook(type);
    MoveListFocus(ui.DataList, 0, 0);
    ui.bagNum.text = `${ZxEudemonMgr.Ins.GetMyEudemonNum()}/${GetEudemonBagNum()}`;
    ui.descNone.text = strGet(type === ANY_TYPE ? NO_EUDEMONS : NONE_OF_TYPE);
    visible(ui.gNone, !this.mList.length);
    visible(ui.gEudmon, isOwned);
    visible(ui.btnSell, isOwned);
  }

  private OnTimer(): void {
    const counting = this.ui.eudemon.entries().filter(([slot, view]) => view.showTime(slot));
    if (counting.length) this.mTimer.start();
    else this.mTimer.stop();
  }

  private OnFlag(): void {
    const { ui } = this;
    const { Ins: flag } = EudemonFlag;
    const cardWaits = weekCards().GetAllActivated() && weekCards().GetAllSign();
    const canGrow = flag.GetAttrFlags() || flag.GetAllAwakeFlag() || flag.GetAllPowerMagFlag() || flag.GetAllHeartFlag();
    for (const [slot, view] of ui.eudemon.entries()) visible(view.ui.flag, flag.GetHatchPos(slot));
    visible(ui.flagForm, flag.GetFormFlag());
    visible(ui.flagEudemon, canGrow || flag.GetFormFlag());
    visible(ui.flagCard, cardWaits);
    visible(ui.flagHatch, cardWaits || flag.GetHatchPos(0));
    visible(ui.flagKata, KataFlag.Ins.GetAllFlag());
    this.redrawRows();
  }

  private OnRetPlaced(): void {
    EudemonFlag.Ins.UpdFlags();
    this.redraw(Tab.owned);
  }

  private OnBtnTab(tab: Tab): void {
    if (tab !== this.mTab) {
      this.mTab = tab;
      if (tab !== Tab.hatching) this.mType = ANY_TYPE;
      this.OnUpdateUI();
    } else this.PartUI_Tabs();
  }

  private OnBtnType(type: number): void {
    if (type !== this.mType && this.mTab !== Tab.hatching) {
      this.mType = type;
      this.OnUpdateUI();
    } else this.PartUI_Tabs();
  }

  private OnBtnSlot(slot: number): void {
    if (this.collector.busy || slotState(slot) === 'locked') return;
    const hatch = ZxEudemonMgr.Ins.GetHatchByPos(slot);
    if (!hatch) WndEudemonsChoiceItem.Ins.Open(slot);
    else if (isBagFull()) errorTip_strGet(BAG_FULL);
    else if (secondsLeft(hatch)) this.offerSpeedUp(slot, secondsLeft(hatch));
    else this.collector.collect(slot);
  }

  /** Each minute that has begun costs the full price. */
  private offerSpeedUp(slot: number, seconds: number): void {
    const cost = Math.ceil(seconds / MINUTE_S) * s_config.Ins.QueryVal('SPEED_EUDEMON_HATCH_NUM');
    if (!MainCommon.CheckItemNum(Item.diamonds, cost, true)) return;
    const question = tmpConfirmInfo.get().SetBtnNum(2).SetContent(strHtmlFormat(SPEED_UP, cost));
    question.SetCbFunc(() => this.collector.collect(slot)).OpenWnd();
  }
}

function buyPlaces(): void {
  const { Ins: config } = s_config;
  if (bagPurchases() >= config.QueryVal('EUDEMON_MAX_BUY_BACKPACK')) {
    errorTip_strGet(NO_MORE_PLACES);
    return;
  }
  const price = s_sacrifice_price.Ins.QueryPrice(BuyType.eudemonPlaces, bagPurchases());
  const content = strHtmlFormat(BUY_PLACES, price, config.QueryVal('EUDEMON_BUY_BACKPACK_ADD_NUM'));
  WndKnapsack.Ins.Open({ content, costItem: Item.diamonds, costNum: price, sacType: BuyType.eudemonPlaces });
}

function openWeekCards(): void {
  if (FuncOpen(Func.eudemonWeekCards)) tabBar().OnBtnTab(TabNo.city, () => getWnd('WndActMain').OpenForAct(LocalAct.eudemonWeekCards));
}

registerWindow('WndEudemonsList', WndEudemonsList, parts);
