import { strFormat, strGet } from '#core/base/strings';
import { errorTip_str, errorTip_strGet } from '#core/base/tips';
import { ScaleLayoutH } from '#core/controls/scroll/ScaleLayoutH';
import { singleton } from '#core/host/singleton';
import { rowsOf } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { DailyBattleFlag } from '#game/flag/pve/DailyBattleFlag';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { show } from '#game/ui/common/fill';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { buyTry } from '../parts/buyTry';
import { refuseAtVipLimit } from '../parts/vipLimit';
import type { ActivityMapInfo } from '../progress/ActivityMapInfo';
import { tmpAtkInfo } from '../progress/MapAtkInfo';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';
import { buyLimitOf, difficultiesOf, isPassed, lacksAnything, lacksFor, Map2Sac, Map2Vip, NO_DUNGEON } from './dungeons';
import { WndDailyBattleTbl_Comp } from './WndDailyBattleTbl_Comp';
import { WndDailyBattleTbl_Top } from './WndDailyBattleTbl_Top';

const SWEEP = 6000000000140;
const FIGHT = 550020908;
const BUYS_LEFT = 22000360;
const TRIES_LEFT = 500000719;
const LEVEL_TOO_LOW = 500000717;
const POWER_TOO_LOW = 500000708;
const VIP_BUYS_MORE = 310000155;
const NO_BUYS_LEFT = 500000716;
const BUY_FOR = 20009204;
const HAS_CHANGED = 10100060;

const MOVE_MS = 100;
const REWARD_SLOTS = 2;

const parts = {
  ListTop: rows(WndDailyBattleTbl_Top),
  ListComp: rows(WndDailyBattleTbl_Comp),
  scr: UIComponent,
  item: each(Component, 0, REWARD_SLOTS - 1),
  btnFight: Button,
  btnAdd: Button,
  leftNum: Label,
};

/** The daily dungeons: a tab for each, a carousel with its difficulties, and one button that fights, sweeps or buys a try. */
export class WndDailyBattle extends UIBase<typeof parts> {
  static get Ins(): WndDailyBattle {
    return singleton(this);
  }

  /** Set while a try is being bought. The list of difficulties is not rebuilt then. */
  private mIsBuy = false;
  /** Set while a sweep is under way. The carousel does not move then. */
  private mIsSweep = false;
  /** Set when the window has opened, until the difficulties are listed. */
  private bInit = false;
  private mMapType: number = ZX_GLOBAL.Daily2AdvMap[0];
  /** The hardest difficulty that may be attacked. */
  private mCurIdx = 0;
  private readonly mListTop = new ArrayCollection<number>();
  private readonly mListComp = new ArrayCollection<s_sgmap_item>();
  private readonly subscriptions = new Subscriptions(this);
  private readonly guard = new RequestGuard(Evt.sweepAnswered, Evt.diamondBuyAnswered);

  /** Opens the window at this dungeon. By default it shows the first one with a red dot or, if there is none, the one shown last time. */
  Open(mapType = NO_DUNGEON): void {
    const lit = ZX_GLOBAL.Daily2AdvMap.find((type) => DailyBattleFlag.Ins.GetMapFlag(type));
    this.mMapType = mapType === NO_DUNGEON ? (lit ?? this.mMapType) : mapType;
    OpenNewFlag.Ins.SetFlag(Func.dailyDungeons);
    UIMgr.Ins.OpenWindow(WND.WndDailyBattle);
  }

  get MapType(): number {
    return this.mMapType;
  }

  /** The difficulty in the middle of the carousel. */
  get CurIdx(): number {
    return this.carousel?.GetNearIdx() ?? 0;
  }

  get CurMapId(): number {
    return this.mListComp.source[this.mCurIdx]?.sk_id ?? 0;
  }

  OnSelectType(mapType: number): void {
    this.mIsSweep = false;
    if (mapType === this.mMapType) return;
    this.mMapType = mapType;
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.ListTop.dataProvider = this.mListTop;
    ui.ListComp.dataProvider = this.mListComp;
    this.tap(ui.btnFight, () => this.OnBtnFight());
    this.tap(ui.btnAdd, () => this.OnBtnAdd());
    for (const end of [TouchEvents.END, TouchEvents.RELEASE_OUTSIDE])
      this.AddCtrlLsn(ui.scr, () => this.carousel?.OnTouchEnd(this.PartUI_Difficulty, this), end);
    this.guard.onFree = () => (this.mIsBuy = false);
  }

  override OnInit(): void {
    this.mIsBuy = this.mIsSweep = false;
    this.bInit = true;
    this.mListTop.source = ZX_GLOBAL.Daily2AdvMap.filter((type) => s_activity_map.Ins.Query(type));
    this.AddObserver(Evt.mapProgressChanged, this.OnProgress);
    for (const event of [Evt.diamondBuyAnswered, Evt.sweepAnswered]) this.AddObserver(event, this.OnAnswered);
    this.subscriptions.onFlag(DailyBattleFlag.Ins, this.PartUI_Tabs);
    for (const needed of [Attr.teamLevel, Attr.dungeonGatePower]) this.subscriptions.on(AttrObser, needed, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    this.rebuildDifficulties();
    this.PartUI_Difficulty();
    this.PartUI_Tabs();
  }

  override OnHideWindow(): void {
    this.mIsBuy = this.mIsSweep = false;
  }

  ReloginClearData(): void {
    this.mCurIdx = 0;
    this.mListComp.removeAll();
  }

  private get carousel(): ScaleLayoutH | undefined {
    const layout = this.curSkin && this.ui.ListComp.layout;
    return layout instanceof ScaleLayoutH ? layout : undefined;
  }

  private get centred(): s_sgmap_item | undefined {
    return this.mListComp.source[this.CurIdx];
  }

  private get progress(): ActivityMapInfo | undefined {
    return ZXActivityMapMgr.Ins.GetInfo(this.mMapType);
  }

  // ---- drawing

  private PartUI_Tabs(): void {
    for (const tab of rowsOf(this.ui.ListTop, WndDailyBattleTbl_Top)) tab.OnDataChg();
  }

  private rebuildDifficulties(): void {
    const maps = difficultiesOf(this.mMapType);
    if (this.mIsBuy || !maps.length || !this.progress) return;
    const hardest = Math.max(
      0,
      maps.findLastIndex(({ sk_id }) => tmpAtkInfo.SetMapID(sk_id).CanAtk),
    );
    // Otherwise it stays at the difficulty that the player has turned to.
    const moves = maps[0] !== this.mListComp.source[0] || hardest !== this.mCurIdx || this.bInit;
    this.mCurIdx = hardest;
    // A new list would start at its first row, so the same maps are only redrawn.
    if (maps[0] === this.mListComp.source[0]) for (const map of maps) this.mListComp.itemUpdated(map);
    else this.mListComp.source = maps;
    if (moves && !this.mIsSweep) this.moveCarousel();
    if (!this.bInit) return;
    this.bInit = false;
    // The carousel can only find its place when a row has its width.
    const find = () => rowsOf(this.ui.ListComp, WndDailyBattleTbl_Comp).find(({ width }) => width);
    const place = () => {
      this.moveCarousel();
      this.PartUI_Difficulty();
    };
    this.whenThere(find, place, MOVE_MS);
  }

  private moveCarousel(): void {
    this.carousel?.Move2Idx(this.mCurIdx, MOVE_MS, undefined, undefined, true);
  }

  private PartUI_Difficulty(): void {
    const { ui, centred: map, progress } = this;
    if (!map || !progress) return;
    const { RemainAmount: left, BuyAmount: bought, todayFightNum } = progress;
    item.SetGifts(map.sk_boss_gift, 'item', REWARD_SLOTS, this.curSkin);

    const label = strGet(isPassed(map) ? SWEEP : FIGHT);
    ui.btnFight.visible = isPassed(map) || !lacksAnything(lacksFor(map));
    ui.btnFight.label = left > 0 ? label : `${this.nextPrice(progress)} ${label}`;
    show(ui.btnFight, 'iconDisplay', left <= 0);

    const daily = s_activity_map.Ins.Query(this.mMapType)?.sk_amount ?? 0;
    const limit = buyLimitOf(this.mMapType);
    ui.leftNum.text =
      todayFightNum >= daily && limit ? strFormat(BUYS_LEFT, Math.max(limit - bought, 0), limit) : strFormat(TRIES_LEFT, left, daily);
  }

  private nextPrice({ AType, BuyAmount }: ActivityMapInfo): number {
    return s_sacrifice_price.Ins.QueryPrice(Map2Sac(AType), BuyAmount);
  }

  // ---- answers

  private OnProgress({ data: mapTypes }: Heard<'mapProgressChanged'>): void {
    if (!mapTypes?.includes(this.mMapType)) return;
    this.rebuildDifficulties();
    this.OnAnswered();
    this.mIsSweep = false;
  }

  private OnAnswered(): void {
    DailyBattleFlag.Ins.Notify();
    this.PartUI_Difficulty();
  }

  // ---- taps

  private OnBtnFight(): void {
    const { centred: map, progress } = this;
    if (!map || !progress || this.guard.busy) return;
    this.mIsSweep = false;
    if (progress.RemainAmount > 0) this.useTry(map);
    else this.OnBtnAdd();
  }

  private useTry(map: s_sgmap_item): void {
    const lacks = lacksFor(map);
    if (isPassed(map)) this.mIsSweep = this.guard.send(MsgVD.CreateSweepMap(map.sk_id, 1));
    else if (lacks.level) errorTip_strGet(LEVEL_TOO_LOW);
    else if (lacks.power) errorTip_strGet(POWER_TOO_LOW);
    else if (lacks.map) errorTip_str(lacks.map);
    else getWnd('WndForm').OpenForFight(map.sk_activity_type);
  }

  /** Buys a try and uses it at once. If its price is not on the big button, the player is asked first. */
  private OnBtnAdd(): void {
    const { progress, mMapType: mapType, centred: map } = this;
    if (!progress || !map || this.guard.busy) return;
    const left = buyLimitOf(mapType) - progress.BuyAmount;
    const price = this.nextPrice(progress);
    const isPriceShown = this.ui.btnFight.visible && progress.RemainAmount <= 0;
    if (left <= 0) refuseAtVipLimit(Map2Vip(mapType), VIP_BUYS_MORE, NO_BUYS_LEFT);
    else if (MainCommon.CheckItemNum(Item.diamonds, price, true)) {
      if (isPriceShown) this.buy(map);
      else askThen(strFormat(BUY_FOR, price, left), () => this.buyFor(price, map));
    }
  }

  /** Midnight or a late answer may change the price while the player is asked. */
  private buyFor(price: number, map: s_sgmap_item): void {
    if (this.progress && this.nextPrice(this.progress) === price) this.buy(map);
    else errorTip_strGet(HAS_CHANGED);
  }

  private buy(map: s_sgmap_item): void {
    const use = this.whileShown(() => this.useTry(map));
    this.mIsBuy = buyTry(this.guard, Map2Sac(this.mMapType), use);
  }
}

registerWindow('WndDailyBattle', WndDailyBattle, parts);
