/*
 * Draws one area of the mine at a time and leads from it to fights, records, rankings, the shop
 * and the collecting of ore. `OpenFor` returns to a running battle or opens the window; `OnInit`
 * then subscribes to the mine's events and picks the area. `focusIndex` ties the rest together:
 * requests, drawing, sharing and taps on positions work with it, so it has to be set before any of
 * them. Occupants are not stored here but read from `KuangBattleMgr` at each drawing, which is why
 * the events only need to call `OnUpdateUI`. The timer redraws just the parts that change with
 * time.
 */
import { strFormat, strGet, strHtmlFormat } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { ItemBase } from '#game/data/ItemBase';
import { s_ore_vein } from '#game/data/tables/s_ore_vein';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { MineFlag } from '#game/flag/pve/MineFlag';
import { countdownText } from '#game/model/timeTexts';
import { MsgGuild } from '#game/msg/MsgGuild';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZXSvrActiveTaskMgr } from '#game/ui/activity/serverTasks/ZXSvrActiveTaskMgr';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { openRules } from '#game/ui/common/openTips';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { runningBattleOf } from '#game/ui/pve/adventure/runningBattles';
import { postCodedLine } from '#game/ui/social/chat/coded/codedLines';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { WND } from '#game/ui/windows';
import { MINUTE_MS, SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgT7VQ2';
import { KuangBattleMgr } from './KuangBattleMgr';
import { MineRole } from './MineRole';
import { type Place, PRIVATE_MINE } from './mineRecords';
import { areaName, checkArea, checkMineOpen, closeOnLeavingGuild, PERCENT, veinPicture } from './mineWindows';
import { LINKS, MAX_AREA, MIN_AREA, MINE_TASK, PRIVATE_PLACE, priceOfCooldown } from './veins';
import { WndMineBattleFortress } from './WndMineBattleFortress';
import { WndMineRankReward } from './WndMineRankReward';
import { WndMineRecord } from './WndMineRecord';
import { WndMineSuppress } from './WndMineSuppress';
import { WndTipMineAddItem } from './WndTipMineAddItem';

const POINTS = 20010393;
const TIME_LEFT = 20010394;
const CHAINED = 20010434;
const NO_POSITION = 20010435;
const RATE = 20010445;
const REALLY_SHARE = 20010382;
const SHARED = 20010383;
const JUST_SHARED = 20010391;
const NEEDS_GUILD = 310403010;
const REALLY_CLEAR = 20010395;
const RULES = 20010446;
const CHAIN_RULES = 20010447;
const WEEKEND = 20010444;
/** The label on the player's own position shows these texts in turn. */
const WORKING = [20010441, 20010442, 20010443];
/**
 * Both numbers are indexes into `TABS` in WndMineRankReward, so they must follow the order of the
 * entries there.
 */
const PERSONAL_TAB = 0;
const GUILD_TAB = 1;

/**
 * The numbers given to `each` are the first and the last, and they count from 1 like the
 * positions. `k_` and `peo` run on to the private mine, while `eff` and `def_eff` stop at 9, so
 * the private mine gets no effects. `line` has to match the links that `lineState` looks up in
 * `LINKS`.
 */
const parts = {
  k_: each(Button, 1, PRIVATE_PLACE),
  peo: each(MineRole, 1, PRIVATE_PLACE),
  eff: each(UIComponent, 1, 9),
  def_eff: each(UIComponent, 1, 9),
  line: each(UIComponent, 1, 12),
  area_name: Label,
  btn_left: Button,
  btn_right: Button,
  g_rate: UIComponent,
  rate: Label,
  bpgw_num: Label,
  connect_people: Label,
  integral_num: Label,
  occupy_time: Label,
  stone_num: Label,
  btnReach: Button,
  btnShare: Button,
  bth_record: Button,
  record_flag: UIComponent,
  bth_rank: Button,
  btnGuildRank: Button,
  bth_shop: Button,
  shop_flag: UIComponent,
  btnRule: Button,
  btnRule1: Button,
  btnSuppress: Button,
  suppress_flag: UIComponent,
};

/**
 * A function, not a constant, so the manager is looked up at the time of use and not while the
 * modules are still loading.
 */
const mines = () => KuangBattleMgr.Ins;

/** Whether there are fights now. At the weekend there are none, and the player is told so. */
function mayFight(): boolean {
  const isClosed = mines().IsBattleClose;
  if (isClosed) errorTip_strGet(WEEKEND);
  return !isClosed;
}

/** One area of the mine with its nine positions. The player's private mine is shown as the tenth. */
export class WndMineMain extends TickingWindow<typeof parts> {
  static get Ins(): WndMineMain {
    return singleton(this);
  }

  /** The area that is shown. */
  private focusIndex = MIN_AREA;
  /**
   * An area wished for from outside. 0 means that there is no wish; `initFocusIndex` uses the wish
   * once and then resets it.
   */
  private mTmpFocus = 0;
  /**
   * Carries the argument of `OpenFor` over to `OnInit`, which clears it.
   */
  private mNeedReach = false;
  /**
   * In milliseconds, while the server clock gives seconds. 0 means not shared yet.
   */
  private mLastShareTm = 0;
  /** The index in `WORKING` of the next text. */
  private time = 0;
  private readonly clearing = new RequestGuard(Evt.mineCooldownCleared, wire.UserOreVeinInfo);

  /** Opens the mine. With `needReach`, the player's ore is collected as soon as the window is open. */
  OpenFor(needReach = false): void {
    if (!checkMineOpen()) return;
    const battle = runningBattleOf(Func.mine);
    // A battle that is still running takes precedence: the player is led back into it, and neither
    // the window nor `mNeedReach` is touched.
    if (battle) {
      BtlTypeMgr.Ins.ContinueBtl(battle);
      return;
    }
    this.mNeedReach = needReach;
    OpenNewFlag.Ins.SetFlag(Func.mine);
    MsgGuild.CreateMSGGUILD_GUILD_MYINFO_REQ().send();
    // A window that is already visible is not opened a second time. The wished area is then taken
    // over here, because that otherwise happens in `OnInit`. Without a wish the player stays where
    // he is.
    if (!UIMgr.Ins.IsWndVisible(WND.WndMineMain)) UIMgr.Ins.OpenWindow(WND.WndMineMain);
    else if (this.mTmpFocus) {
      this.initFocusIndex();
      this.AskServer();
    }
  }

  /** Sets the area that the next `OpenFor` shows. */
  SetOpFocus(area: number): void {
    // An area that has no row in the table becomes 0, thus no wish, so `focusIndex` can't be led
    // to an area without veins.
    this.mTmpFocus = s_ore_vein.Ins.getItemByGroup(area) ? area : 0;
  }

  /** The seconds until the player loses his position. */
  GetDTime(): number {
    // Without a position the end counts as 0, and a position that has run out would give a
    // negative number; both come out as 0. With an end at 5000 and the clock at 4940, 60 seconds
    // are left.
    return Math.max(0, (mines().GetMyKuangInfo()?.nEndTime ?? 0) - TimeSeviceGet.Ins.NowSec);
  }

  /** Whether the same guild holds both ends of a link. Links are numbered from 1. */
  lineState(link: number): boolean {
    // Link 1 is the first entry of `LINKS`, hence the subtraction. A number outside the list finds
    // no ends and counts as not linked.
    const ends = LINKS[link - 1];
    return !!ends && this.getLineState(...ends);
  }

  /** Offers the player to end his cooldown for diamonds. */
  clearRecoverTime(): void {
    if (!checkMineOpen() || !mayFight()) return;
    // The price is fixed at this moment. The question and the later check of the diamonds use the
    // same number, even if the cooldown goes on running while the player thinks it over.
    const price = priceOfCooldown(mines().cooldownLeft);
    // The mine may close while the player is asked. When it opens again, his heroes will have rested anyway.
    const clear = () => mayFight() && CheckItemNum(Item.diamonds, price, true) && this.clearing.send(MsgT7VQ2.CreateMineClearCD());
    askThen(strHtmlFormat(REALLY_CLEAR, price), clear);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.k_, (n) => this.onFight(n));
    this.tap(ui.peo, (n) => this.onOccupy(n));
    this.tap(ui.btn_left, () => this.onLeft());
    this.tap(ui.btn_right, () => this.onRight());
    this.tap(ui.btnShare, () => this.OnBtnShare());
    this.tap(ui.btnReach, () => this.OnBtnReach());
    this.tap(ui.bth_record, () => this.OnBtnRecord());
    this.tap(ui.bth_rank, () => this.opnRank());
    this.tap(ui.btnGuildRank, () => this.opnRank2());
    this.tap(ui.bth_shop, () => this.OnBtnShop());
    this.tap(ui.btnRule, () => this.onRule());
    this.tap(ui.btnRule1, () => this.onRule1());
    this.tap(ui.btnSuppress, () => this.OnBtnSuppress());
  }

  override OnInit(): void {
    super.OnInit();
    // Changes what the top bar shows for as long as this window is open. `OnHideWindow` has to
    // undo it with `RecoverShow`.
    getWnd('WndTop2').SetShowItem(this, [Item.diamonds, Item.ore]);
    const changes = [Evt.mineOccupantFiled, Evt.myMineChanged, Evt.guildMinePositionsArrived, Evt.mineDataChanged, Evt.mineCooldownCleared];
    for (const event of changes) this.AddObserver(event, this.OnUpdateUI);
    const tasks = [Evt.serverTasksChanged, Evt.serverTaskFlagsArrived, Evt.serverTaskStateChanged];
    const shop = [Evt.shopListEnded, Evt.shopPurchaseDone, Evt.shopRefreshAnswered, Evt.shopGoodsEnded, Evt.teamLevelChanged];
    for (const event of [...tasks, ...shop]) this.AddObserver(event, this.PartUI_Flags);
    this.subscriptions.onFlag(MineFlag.Ins, this.PartUI_Flags);
    this.AddObserver(Evt.mineStoneCollected, this.OnReachRet);
    closeOnLeavingGuild(this, this.OnUpdateUI);
    this.initFocusIndex();
    this.time = 0;
    // The wish to collect is dropped right afterwards. If it were kept, the next opening would
    // collect again without being asked to.
    if (this.mNeedReach) WndMineBattleFortress.Ins.OnBtnReach(false);
    this.mNeedReach = false;
  }

  override AskServer(): void {
    MsgT7VQ2.QueryInfo(this.focusIndex).send();
  }

  override OnUpdateUI(): void {
    this.updPosInfo();
    this.UpdImgRate();
    this.updMyAddition();
    this.updHasTimeAndScore();
    this.PartUI_Flags();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    getWnd('WndTop2').RecoverShow(this);
  }

  /**
   * Puts the fields back to their first values, since the window object is shared through `Ins`.
   * With the time of sharing at 0, the minute's wait does not carry over to the next login.
   */
  ReloginClearData(): void {
    this.focusIndex = MIN_AREA;
    this.mTmpFocus = this.mLastShareTm = this.time = 0;
    this.mNeedReach = false;
  }

  protected OnTimer(): void {
    // Runs through the texts in a circle: with three texts, 0 is followed by 1, then 2, and (2 +
    // 1) % 3 leads back to 0. It must come before the drawing below, which reads `time`.
    this.time = (this.time + 1) % WORKING.length;
    this.UpdImgRate();
    this.updHasTimeAndScore();
  }

  private initFocusIndex(): void {
    const start = ZX_GLOBAL.getKuangInitArea(ZXGuildMgr.Ins.GetMyGuildInfo()?.lev ?? 0);
    // A wished area wins, even when there are no fights.
    if (this.mTmpFocus) this.focusIndex = this.mTmpFocus;
    else if (!mines().IsBattleClose) this.focusIndex = mines().getPersonInfo()?.group || start;
    this.mTmpFocus = 0;
  }

  /** `n`: the number of the position in this window; `PRIVATE_PLACE` is the private mine. */
  private placeAt(n: number): Place {
    // The private mine doesn't depend on `focusIndex`, so the tenth place has the same holder
    // whichever area is shown.
    return n === PRIVATE_PLACE ? PRIVATE_MINE : { group: this.focusIndex, pos: n };
  }

  private getLineState(one: number, other: number): boolean {
    const guildAt = (pos: number) => mines().getBattleInfo(this.focusIndex, pos)?.guildName;
    // The first check matters: two positions without a holder both give undefined and would
    // otherwise count as held by the same guild.
    return !!guildAt(one) && guildAt(one) === guildAt(other);
  }

  // ---- drawing

  private updPosInfo(): void {
    const { ui, focusIndex: area } = this;
    ui.area_name.text = areaName(area);
    ui.btn_left.visible = area > MIN_AREA;
    ui.btn_right.visible = area < MAX_AREA;
    for (const [n, role] of ui.peo.entries()) {
      const { group, pos } = this.placeAt(n);
      const holder = mines().getBattleInfo(group, pos);
      role.visible = !!holder;
      // Only a place with a holder is filled in. An empty one keeps its old contents but is hidden
      // by the line above.
      if (holder) role.SetMineRole(holder, mines().GetAddition(group, pos));
      ui.k_[n].icon = veinPicture(s_ore_vein.Ins.GetItemByGroupPos(area, n));
      ui.k_[n].label = n === PRIVATE_PLACE ? '' : String(area);
    }
    // Links depend on the holders of the shown area, so they are worked out again at each drawing.
    for (const [link, line] of ui.line.entries()) line.visible = this.lineState(link);
    for (const [pos, anchor] of ui.def_eff.entries()) showEffect(anchor, mines().GetIsHaveHelper(area, pos) ? 'ui_zz01' : '', 'ui_zz01');
  }

  /** If a multiplier is running in the area, it is shown, and the veins glitter. */
  private UpdImgRate(): void {
    const { ui, focusIndex: area } = this;
    const rate = mines().GetOreVeinRandAddInfo(area);
    visible(ui.g_rate, !!rate);
    // A multiplier of 0 is shown as 1. The end is a server time in seconds, so the remaining time
    // is its distance from the server clock.
    if (rate) ui.rate.text = strFormat(RATE, rate.nExtAdd || 1, countdownText(rate.nEndTime - TimeSeviceGet.Ins.NowSec));
    for (const [pos, anchor] of ui.eff.entries()) {
      const [, , effect] = ZX_GLOBAL.getKuangImgRes(s_ore_vein.Ins.GetItemByGroupPos(area, pos)?.sk_type ?? 0);
      // Called on every tick, which works without flicker only because `showEffect` leaves a
      // playing effect alone. Without a multiplier the empty name ends the effect.
      showEffect(anchor, rate ? effect : '');
    }
  }

  private updMyAddition(): void {
    const { mConnectPeopleNum } = mines();
    // The bonus is kept in hundredths of a percent and rounded down to whole percents: 1250 gives
    // 12.5 and is shown as 12.
    this.ui.bpgw_num.text = strFormat(PERCENT, Math.floor(mines().Addition / 100));
    this.ui.connect_people.text = strFormat(CHAINED, mConnectPeopleNum);
    // One position alone is no chain, so the number appears from 2 on.
    visible(this.ui.connect_people, mConnectPeopleNum > 1);
  }

  private updHasTimeAndScore(): void {
    const { ui } = this;
    // Without a position there is neither a time nor a score: a text takes the place of the
    // countdown, and the points show 0. The ore is shown in either case.
    const holds = mines().GetIsHavePos();
    ui.occupy_time.text = holds ? strFormat(TIME_LEFT, countdownText(this.GetDTime())) : strGet(NO_POSITION);
    ui.integral_num.text = strFormat(POINTS, holds ? Math.floor(mines().GetCurCapurePoint()) : 0);
    ui.stone_num.text = NumValFormate(mines().getPersonInfo()?.u32CurCaptureOreStone ?? 0);
    for (const role of ui.peo) role.ui.kaicai.text = strGet(WORKING[this.time]);
  }

  private PartUI_Flags(): void {
    const [{ ui }, flag, tasks] = [this, MineFlag.Ins, ZXSvrActiveTaskMgr.Ins];
    // Has to run before `mShopFlag` is read, or the mark would show the state before the latest
    // change.
    flag.UpdShopFlag();
    visible(ui.shop_flag, flag.mShopFlag);
    visible(ui.record_flag, flag.FlagNew);
    // The mark stands for a reward that is waiting: the task is over, and its reward has not been
    // received.
    visible(ui.suppress_flag, tasks.TaskOver(MINE_TASK) && !tasks.IsRecv(MINE_TASK));
  }

  // ---- taps and events

  private onFight(n: number): void {
    const { group, pos } = this.placeAt(n);
    // The order decides which message the player sees: while fights are closed he is told only
    // that, and `checkArea` isn't reached. The private mine belongs to no area and skips that
    // check.
    if (mayFight() && (n === PRIVATE_PLACE || checkArea(group))) WndMineBattleFortress.Ins.Open(group, pos);
  }

  private onOccupy(n: number): void {
    this.onFight(n);
  }

  private onLeft(): void {
    this.onMove(-1);
  }

  private onRight(): void {
    this.onMove(1);
  }

  private onMove(delta: number): void {
    const area = this.focusIndex + delta;
    // The lower end is checked by number, the upper end by the table: a step past the last area
    // finds no row and is ignored. `checkArea` comes last, so it is asked only about areas that
    // exist.
    if (area < MIN_AREA || !s_ore_vein.Ins.getItemByGroup(area) || !checkArea(area)) return;
    this.focusIndex = area;
    // The request uses `focusIndex`, which must therefore be set first. The drawing below doesn't
    // wait for the answer but shows what is already known; the observers draw again when news
    // arrives.
    this.AskServer();
    this.OnUpdateUI();
  }

  private OnBtnShare(): void {
    // Remembered now, because `focusIndex` may have changed by the time the player agrees.
    const area = this.focusIndex;
    // Seconds are turned into milliseconds before comparing. After sharing at second 100, an
    // attempt at second 130 is 30000 ms later and is refused; at second 160 the minute is over.
    if (TimeSeviceGet.Ins.NowSec * SECOND_MS - this.mLastShareTm < MINUTE_MS) errorTip_strGet(JUST_SHARED);
    else if (!ZXGuildMgr.Ins.GetMyGuildInfo()) errorTip_strGet(NEEDS_GUILD);
    else askThen(strGet(REALLY_SHARE), () => this.share(area));
  }

  private share(area: number): void {
    // If the line can't be posted, the time isn't noted, so the player may try again without
    // waiting a minute.
    if (!postCodedLine('mineShare', E_CHAT_TYPE.eCT_GUILD, areaName(area), area)) return;
    successTip_strGet(SHARED);
    this.mLastShareTm = TimeSeviceGet.Ins.NowSec * SECOND_MS;
  }

  private OnBtnRecord(): void {
    WndMineRecord.Ins.Open();
  }

  private opnRank(): void {
    WndMineRankReward.Ins.Open(PERSONAL_TAB);
  }

  private opnRank2(): void {
    WndMineRankReward.Ins.Open(GUILD_TAB);
  }

  private OnBtnShop(): void {
    getWnd('WndShopMine').Open();
  }

  private onRule(): void {
    openRules(RULES);
  }

  private onRule1(): void {
    openRules(CHAIN_RULES);
  }

  private OnBtnSuppress(): void {
    WndMineSuppress.Ins.Open(MINE_TASK);
  }

  private OnBtnReach(): void {
    WndMineBattleFortress.Ins.OnBtnReach(true);
  }

  private OnReachRet(): void {
    WndTipMineAddItem.Ins.Open([new ItemBase(Item.ore, mines().mCollected)]);
  }
}

/** Starts an effect, unless it is already playing. Without a name, the present effect ends. */
function showEffect(anchor: UIComponent, name = '', action = ''): void {
  // Starting an effect again at each redraw would throw it back to its beginning, so one that is
  // already there is left alone.
  if (name && UIEffect.GetEffect(anchor, name)) return;
  // The old effect goes first in either case, so a new name replaces the present effect and does
  // not join it.
  UIEffect.DelSeqAni(anchor);
  if (name) UIEffect.AddEffectFront(anchor, action ? tmpEft.get().SetEft(name).SetAction(action) : tmpEft.get().SetEft(name));
}

registerWindow('WndMineMain', WndMineMain, parts);
// Entering from the city also collects the ore, because this entrance passes `needReach`.
registerEntrance(Func.mine, { inCity: true, open: () => WndMineMain.Ins.OpenFor(true) });
