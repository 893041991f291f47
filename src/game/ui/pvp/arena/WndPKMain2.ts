/*
 * Runs the arena window on top of ArenaFront and tells the fight mode of `MapType.arena` whom to
 * fight. AskServer requests data, arriving events redraw single parts, and a tick each second
 * updates the countdowns. A tap on an opponent stores him in `fightTarget` and opens the line-up;
 * the mode registered at the end reads him back through GetFightTarget to name the enemy and build
 * the battle request. The target therefore has to be stored before the line-up opens.
 */
import { strGet } from '#core/base/strings';
import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlPKReqParam } from '#game/battle/flow/params';
import { AchieveState, s_achieve } from '#game/data/tables/s_achieve';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncPreShow } from '#game/flag/check';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { PVPFlag } from '#game/flag/pvp/PVPFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { countdownText } from '#game/model/timeTexts';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { MsgShop2 } from '#game/msg/MsgShop2';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { item } from '#game/ui/common/item';
import { loopWhile } from '#game/ui/common/loopWhile';
import { MainCommon } from '#game/ui/common/MainCommon';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { returnToFight } from '#game/ui/hub/result/returnToFight';
import { WndTipItemGetway } from '#game/ui/hub/tips/WndTipItemGetway';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import type { ToptenzUserInfo } from '../rankings/ToptenzUserInfo';
import { ZXToptenzMgr } from '../rankings/ZXToptenzMgr';
import { ArenaFront, frontParts, OPPONENT_SLOTS, type Opponent } from './ArenaFront';
import { WndPKDef } from './WndPKDef';
import { WndPKRecord } from './WndPKRecord';
import { WndPKReward } from './WndPKReward';
import { ZXPVP_PkData } from './ZXPVP_PkData';
import { ZXPVPMgr } from './ZXPVPMgr';

const RULES = 10000231;
const UNRANKED = 20003106;
const ARENA_SHOP = 26;
/**
 * Also the number of ticks given to `refreshWait`, so PartUI_Refresh can compare the timer's count
 * with it.
 */
const REFRESH_WAIT_S = 3;

const parts = {
  ...frontParts,
  my_pos: Label,
  my_point: Label,
  left_time: Label,
  fight_num: Label,
  btnAddNum: Button,
  g_free_time: UIComponent,
  free_time: Label,
  g_box: UIComponent,
  box_num: Label,
  box_item: Component,
  box_eft: UIComponent,
  g_boxget: UIComponent,
  flag_box: UIComponent,
  flagForm: UIComponent,
  g_shop: UIComponent,
  g_pkcs: UIComponent,
};

/** The arena: the player's place and points, three opponents, and how many fights are left. */
export class WndPKMain2 extends ArenaFront<typeof parts> {
  static get Ins(): WndPKMain2 {
    return singleton(this);
  }

  /** Kept after the window has closed, because the line-up's editor and the result need it. */
  private fightTarget?: ToptenzUserInfo;
  /** Runs while the opponents cannot be refreshed again. */
  private readonly refreshWait = new ZXTimer(SECOND_MS, REFRESH_WAIT_S);

  Open(): void {
    OpenNewFlag.Ins.SetFlag(Func.arena);
    UIMgr.Ins.OpenWindow(WND.WndPKMain2);
  }

  GetFightTarget(): ToptenzUserInfo | undefined {
    return this.fightTarget;
  }

  ClearFightTarget(): void {
    this.fightTarget = undefined;
  }

  /**
   * Hiding the window leaves the target in place, so it is dropped here instead.
   */
  ReloginClearData(): void {
    this.ClearFightTarget();
  }

  override OnCreateWindow(): void {
    // Binds the opponent, shop and line-up buttons, which would otherwise have no handler.
    super.OnCreateWindow();
    const { ui } = this;
    this.tap(ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES));
    this.tap(ui.btnToptenz, () => getWnd('WndToptenzAll').OpenFor(Ranking.arena));
    this.tap(ui.btnReward, () => WndPKReward.Ins.OpenPK());
    this.tap(ui.btnRecord, () => WndPKRecord.Ins.Open(Ranking.arena));
    this.tap(ui.g_box, () => getWnd('WndClearanceReward').Open(AchieveType.arenaWins));
    this.tap(ui.btnAddNum, () => this.OnBtnAddNum());
    this.tap(ui.btnRefresh, () => this.OnBtnRefresh());
    this.tap(ui.btnPK, () => this.PartUI_Tabs());
    this.tap(ui.btnPKCS, () => this.OnBtnPKCS());
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.newDay, this.PartUI_Refresh);
    // Events that carry a number are filtered by it, so a change to another item, or an answer for
    // another ranking below, redraws nothing here.
    this.AddObserver(Evt.bagRecordChanged, ({ data }) => data === Item.arenaTicket && this.PartUI_Tickets());
    this.AddObserver(Evt.rankingArrived, ({ data }) => data === Ranking.arena && this.PartUI_MyRank());
    this.AddObserver(Evt.arenaOpponentsArrived, this.PartUI_Targets);
    this.AddObserver(Evt.pkResultArrived, this.OnPKResult);
    for (const event of [Evt.pkRecordsArrived, Evt.talentOpponentChanged, Evt.formationRead]) this.AddObserver(event, this.PartUI_Flags);
    this.subscriptions.on(AttrObser, Attr.arenaFreeFights, this.PartUI_FightButtons);
    this.subscriptions.on(AchieveObserver, AchieveType.arenaWins, this.PartUI_Chest);
    // When the last tick has passed, the button is drawn again and becomes usable.
    this.subscriptions.on(this.refreshWait, Events.TIMER_COMPLETE, this.PartUI_Refresh);
  }

  override AskServer(): void {
    // An unknown shop and one without items both lead to a request.
    if (!ZXShopMgr.Ins.GetShopByType(ARENA_SHOP)?.GetShopItemAmount()) MsgShop2.CreateShopReq(ARENA_SHOP).send();
    askForOwnRank();
    // One empty slot is enough to ask for opponents. If all three are filled, reopening the window
    // keeps the same ones.
    if (OPPONENT_SLOTS.some((slot) => !targetIn(slot))) askForOpponents();
  }

  override OnUpdateUI(): void {
    if (gGameAdp.GetData().IsIOSShopClose()) visible(this.ui.g_shop, false);
    this.PartUI_Chest();
    this.PartUI_MyRank();
    this.PartUI_Tickets();
    this.PartUI_FightButtons();
    this.PartUI_Targets();
    this.PartUI_Tabs();
    // Fills the countdowns at once, which would otherwise stay blank or old until the first tick.
    this.OnSecond();
    this.PartUI_Refresh();
    this.PartUI_Flags();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    // Closing the window ends the wait, so the refresh button is enabled when it opens again.
    this.refreshWait.reset();
  }

  private OnPKResult({ data: error }: Heard<'pkResultArrived'>): void {
    // After a failed fight neither the rank nor the opponents are asked for again.
    if (error) return;
    askForOwnRank();
    askForOpponents();
  }

  // ---- drawing

  private PartUI_Chest(): void {
    const { ui } = this;
    const goals = s_achieve.Ins;
    // The box stands for the last goal in the list. With no goals it is left as it is.
    const last = goals.QueryAllAchiData(AchieveType.arenaWins).at(-1);
    if (!last) return;
    const wins = goals.QueryCurVal(AchieveType.arenaWins);
    const state = goals.GetEasyState(last.sk_goalVal, goals.QueryGetVal(AchieveType.arenaWins), wins);
    const prize = s_gift.Ins.QueryFirstItem(last.sk_achieveItem);
    // The count is capped at the goal: with a goal of 10 and 13 wins the text is "10/10".
    ui.box_num.text = `${Math.min(last.sk_goalVal, wins)}/${last.sk_goalVal}`;
    if (prize) item.SetType(ui.box_item, prize.itemType, prize.itemNum);
    visible(ui.g_boxget, state === AchieveState.claimed);
    loopWhile(state === AchieveState.claimable, ui.box_eft, 'ui_lingqu');
  }

  private PartUI_MyRank(): void {
    const ranking = ZXToptenzMgr.Ins.GetTData(Ranking.arena);
    // Before the ranking is known the labels keep their text; `rankingArrived` calls this method
    // again.
    if (!ranking) return;
    this.ui.my_pos.text = ranking.myPos ? String(ranking.myPos) : strGet(UNRANKED);
    // `||` also replaces a value of 0, so a player without points sees the default points.
    this.ui.my_point.text = String(ranking.myVal || ZX_GLOBAL.PK_USER_DEFAULT_POINT);
  }

  private PartUI_Tickets(): void {
    this.ui.fight_num.text = String(tickets());
  }

  private PartUI_FightButtons(): void {
    this.showFightCost(ZXPVP_PkData.GetLeftFightTimes() > 0);
  }

  private PartUI_Targets(): void {
    // Every slot is drawn, also one without a target, so that an opponent who is gone gets
    // cleared.
    for (const slot of OPPONENT_SLOTS) {
      const target = targetIn(slot);
      this.showOpponent(slot, target && opponentOf(target));
    }
  }

  private PartUI_Tabs(): void {
    visible(this.ui.g_pkcs, FuncPreShow(Func.csArena));
    // This window is itself the first tab, so that one is always marked. OnBtnPKCS calls this too,
    // which undoes the toggle's own change before it goes to the other arena.
    this.selectTab('btnPK');
  }

  protected OnSecond(): void {
    const { ui } = this;
    const [left, most] = [ZXPVP_PkData.GetLeftFightTimes(), s_config.Ins.QueryVal('PK_RECOVER_MAX_NUM')];
    // A free fight comes back one interval after the last recovery. If that was at 1000, the
    // interval is 600 and it is now 1200, `waitS` is 1000 + 600 - 1200 = 400.
    const nextAt = ZXPVP_PkData.GetLastRecoverPkNumTime() + s_config.Ins.QueryVal('PK_AUTO_RECOVER_INTERVAL');
    // At the maximum nothing recovers, so the wait is 0 and the countdown is hidden. A time that
    // has already passed gives a negative wait, which hides it as well.
    const waitS = left < most ? nextAt - TimeSeviceGet.Ins.NowSec : 0;
    ui.left_time.text = ZXPVPMgr.Ins.awardCountdown();
    ui.free_fight_num.text = `${left}/${most}`;
    visible(ui.g_free_time, waitS > 0);
    if (waitS > 0) ui.free_time.text = countdownText(waitS);
  }

  private PartUI_Refresh(): void {
    // The count is checked as well as `running`, so the wait is over at the third tick even if the
    // timer still counts as running. A count of 2 blocks the button, a count of 3 does not.
    const waits = this.refreshWait.running && this.refreshWait.currentCount < REFRESH_WAIT_S;
    this.ui.btnRefresh.enabled = !waits;
    MainCommon.setComponentGray(this.ui.btnRefresh, waits);
  }

  protected PartUI_Flags(): void {
    const { ui } = this;
    const flag = PVPFlag.Ins;
    visible(ui.flag_record, flag.FlagDefFail || flag.FlagNew);
    visible(ui.flag_box, flag.FlagAchi);
    this.showSharedDots(canFight(), ui.flagForm);
  }

  // ---- taps

  protected OnBtnTargetInfo(slot: number): void {
    const target = targetIn(slot);
    if (target) WndPKDef.Ins.Open(target.idRole, FormType.defence, target.val);
  }

  protected OnBtnTarget(slot: number): void {
    const target = targetIn(slot);
    // returnToFight is asked first. If it returns true the tap is finished, and the stored target
    // stays unchanged.
    if (!target || returnToFight(fightAgainst(target))) return;
    if (canFight()) {
      // Must come before the line-up opens, because the registered mode gets its enemy from this
      // field.
      this.fightTarget = target;
      getWnd('WndForm').OpenForFight(MapType.arena, FormType.main);
    } else this.OnBtnAddNum();
  }

  private OnBtnAddNum(): void {
    WndTipItemGetway.Ins.Open(Item.arenaTicket);
  }

  private OnBtnRefresh(): void {
    // Sets the count back to 0. After a finished wait it would still stand at 3, and
    // PartUI_Refresh would not block the button.
    this.refreshWait.reset();
    this.refreshWait.start();
    // Has to follow the start, since it reads the state of the timer.
    this.PartUI_Refresh();
    askForOpponents();
  }

  private OnBtnPKCS(): void {
    this.PartUI_Tabs();
    ZXGoFuncMgr.Ins.OnGoFunc(Func.csArena);
  }
}

const targetIn = (slot: number) => ZXPVPMgr.Ins.GetTargetInfo(Ranking.arena, slot);
const tickets = () => amountHeld(Item.arenaTicket);
/**
 * Either a free fight or a ticket is enough. With 0 free fights and 1 ticket the line-up still
 * opens; with neither, the tap leads to the ways of getting tickets.
 */
const canFight = () => ZXPVP_PkData.GetLeftFightTimes() > 0 || tickets() > 0;
const fightAgainst = ({ idRole: idTarget, pos }: ToptenzUserInfo) =>
  Object.assign(new BtlPKReqParam(), { idTarget, pos, type: Ranking.arena });
const askForOwnRank = () => ZXToptenzMgr.Ins.UpdateData(Ranking.arena, 0, 1, true);
const askForOpponents = () => MsgCard2.CreateQueryPKTarget(Ranking.arena).send();

/**
 * Brings a ranking entry into the shape that showOpponent draws. The entry itself serves as the
 * figure.
 */
const opponentOf = (target: ToptenzUserInfo): Opponent => ({
  name: target.name,
  growthVip: target.growthVip,
  power: target.battlePower,
  points: MainCommon.NumValFormate(target.val, 1),
  figure: target,
  godWeapon: [target.u32FacadeCardGodWeapon, target.u8FacadeCardGodWeaponStar],
});

registerWindow('WndPKMain2', WndPKMain2, parts);

// Both functions read the target when they are called, not when the mode is registered, and give
// `undefined` if none is stored. The enemy stands in his defence form, while the player's line-up
// is opened with the main form.
registerFightMode(MapType.arena, {
  enemy() {
    const target = WndPKMain2.Ins.GetFightTarget();
    return target && { id: target.idRole, form: FormType.defence, queryType: E_QUERY_INFO_TYPE.eQIT_USER };
  },
  battle() {
    const target = WndPKMain2.Ins.GetFightTarget();
    return target && fightAgainst(target);
  },
});
