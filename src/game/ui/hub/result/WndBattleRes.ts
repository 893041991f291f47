import { strFormat, strGet } from '#core/base/strings';
import { ZXTimer } from '#core/base/ZXTimer';
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { type BattleResInfo, BattleResMgr, ResWnd } from '#game/battle/flow/BattleResMgr';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { type BtlTypeResItem, BtlTypeResMgr } from '#game/battle/flow/BtlTypeResMgr';
import { BtlNormalReqParam } from '#game/battle/flow/params';
import { FightPha } from '#game/battle/flow/phases';
import type { ItemBase } from '#game/data/ItemBase';
import { IsHeadIcon } from '#game/data/itemKinds';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { getWnd } from '#game/ui/getWnd';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { QQ_GAME } from '#game/ui/social/hosts/hostKinds';
import { ZXSeekHelpMgr } from '#game/ui/social/seekHelp/ZXSeekHelpMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { Events } from '#platform/events/GameEvent';
import { GetTime } from '#platform/time/clock';
import { callLater } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { UserData } from '#wire/UserData';
import { isTaken } from '../../common/isReadingResult';
import { MainCommon } from '../../common/MainCommon';
import { openDetails, playAgain, shareBattle } from '../../reports/battleButtons';
import { WND } from '../../windows';
import { WndBattleInfo } from '../hud/WndBattleInfo';
import { WndBarrageTalkBattle } from '../panel/WndBarrageTalkBattle';
import { followUp } from './closeSteps';
import { type FailHint, failHints } from './failHints';
import { isChapterOver, isEntranceShown, isNextOffered, mapsOf } from './nextMap';
import { clearPanels, showLoss, showWin } from './panels';
import { ResKind } from './ResKind';
import type { ResultView } from './ResultView';
import { resParts } from './resParts';
import { closesByItself, isWin, resultName } from './resultTexts';
import { subscribeToMine } from './subscriptions';
import { goBack } from './wayBack';

const NEXT_CHAPTER = 440000052;
const NEXT_MAP = 440000051;
const CLOSES_IN = 21001241;

const TICK = 500;
const DAMAGE_KINDS: readonly number[] = [ResKind.guildBoss, ResKind.dragon, ResKind.leagueBattle];
/** Victories that can be shared with friends. */
const SHARED_MAPS: readonly number[] = [MapType.familyKingLadder, MapType.trialTower];
const SHARED_RANKINGS: readonly number[] = [Ranking.familyKing, Ranking.arena];

/**
 * Shows the result of a battle and its awards. Further results wait until this one is closed. The window closes by itself after a while,
 * and can go on with a battle on the next map.
 */
export class WndBattleRes extends UIBase<typeof resParts> {
  static get Ins(): WndBattleRes {
    return singleton(this);
  }

  /** Results that wait: the battles, and their awards in the same order. */
  private readonly mBtlTypes: BtlTypeBase[] = [];
  private readonly mBtlResItems: BtlTypeResItem[] = [];
  /** The result on the screen. */
  private mBtlType?: BtlTypeBase;
  private mBtlResItem?: BtlTypeResItem;
  private mInfo?: BattleResInfo;
  /** The ids of equipment among the awards that the player has for a limited time only. */
  private readonly voidarr: number[] = [];
  /** Whether the player wants to go back to where the battle was started. */
  private mDoBack = false;
  /** Whether the next map is offered, and whether it belongs to another chapter. */
  private mNextOpen = false;
  private mNextChapter = false;
  /** Ways to become stronger, in the order of their buttons. */
  private hints: readonly FailHint[] = [];

  /** Milliseconds after which the window closes by itself. */
  private readonly _win_auto_close_time = 6000;
  private readonly _failed_auto_close_time = 7000;
  /** When the countdown began; 0 when none runs. */
  private pre_time = 0;
  private readonly m_timer = new ZXTimer(TICK);

  constructor() {
    super();
    this.m_timer.addEventListener(Events.TIMER, this.OnTimer, this);
  }

  /** The first way to become stronger that is shown; 0 for none. */
  get failedGetWayId(): number {
    return this.hints[0]?.way ?? 0;
  }

  private OnRelogin(): void {
    this.mBtlTypes.length = this.mBtlResItems.length = this.voidarr.length = 0;
    this.mBtlType = this.mBtlResItem = this.mInfo = undefined;
    this.mDoBack = this.mNextOpen = false;
    this.stopCountdown();
  }

  ReloginClearData(): void {
    this.OnRelogin();
  }

  // ---- the queue

  /** Returns whether the result is shown, now or later. */
  Open(battle: BtlTypeBase | undefined, record?: BtlTypeResItem): boolean {
    if (!battle) return false;
    const result = record ?? BtlTypeResMgr.Ins.DelResByID(battle.Data.GetData(Slot.awardId) ?? 0);
    if (battle.GetPhaRes().NoRes()) {
      Observer.dispatchEvent(Evt.battleEndedWithoutResult, battle);
      this.OnBack(battle);
      BtlTypeMgr.Ins.DelType(battle);
      return false;
    }
    if (!result) return false;
    result.mItems = DelHeadItem(result.mItems);
    this.mBtlTypes.push(battle);
    this.mBtlResItems.push(result);
    return [WND.WndBattleRes, WND.WndVideoRes].some(isTaken) || this.RelSetAndOpen();
  }

  HasOther(): boolean {
    return this.mBtlTypes.length > 0;
  }

  /** Shows the next result. If there is none, the window closes. */
  RelSetAndOpen(): boolean {
    const [battle, record] = [this.mBtlTypes.shift(), this.mBtlResItems.shift()];
    if (!battle) {
      this.SimpleClose();
      return false;
    }
    this.OnDelBtl();
    this.mBtlType = battle;
    this.mBtlResItem = record;
    Observer.dispatchEvent(Evt.battleResultComing, battle);
    BattleResMgr.Ins.SetResInfo(battle, record);
    this.mInfo = BattleResMgr.Ins.GetResInfo();
    UIMgr.Ins.OpenWindow(WND.WndBattleRes);
    return true;
  }

  /** Deletes the battle whose result was shown. */
  private OnDelBtl(): void {
    if (this.mBtlType) BtlTypeMgr.Ins.DelType(this.mBtlType);
    this.mBtlType = this.mBtlResItem = undefined;
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    for (const button of [ui.btnConfirm, ui.btnFailConfirm]) this.tap(button, () => this.SimpleClose());
    this.tap(ui.btnNext, () => this.OnBtnNext());
    for (const button of [ui.btnWinBack, ui.Back]) this.tap(button, () => this.OnBtnBack());
    for (const button of [ui.btnGuild_s, ui.btnGuild_f]) this.tap(button, () => this.OnBtnSend(E_CHAT_TYPE.eCT_GUILD));
    for (const button of [ui.btnLeague_s, ui.btnLeague_f]) this.tap(button, () => this.OnBtnSend(E_CHAT_TYPE.eCT_WORLD));
    for (const button of [ui.btnReportWin, ui.btnReportFailed]) this.tap(button, () => this.OnBtnReport());
    for (const button of [ui.btnReplay_s, ui.btnReplay_f]) this.tap(button, () => this.OnBtnReplay());
    this.tap(ui.qqShareG, () => this.OnBtnShare());
    this.tap(ui.checkAutoNext, () => this.OnBtnAutoNext());
    this.tap(ui.btnFGetway, (n) => this.OnBtnFGetway(n));
    this.tap(ui.btnMore, () => this.OnBtnMore());
    this.tap(ui.btnSeek, () => this.OnBtnSeek());
    this.tap(ui.btnLottery, () => this.OnBtnLottery());
    this.tap(ui.btnCard, () => this.OnBtnCard());
    this.tap(ui.btnEquip, () => this.OnBtnEquip());
  }

  override OnInit(): void {
    this.pre_time = GetTime();
    this.m_timer.reset();
    this.m_timer.start();
  }

  override OnUpdateUI(): void {
    const { ui, mInfo: info, mBtlType: battle } = this;
    if (!this.curSkin) return;
    clearPanels(ui);
    if (!info || !battle) return;
    this.PartUI_QQShareG(info);
    this.showFrame(info, battle);
    this.offerNext(info);
    this.PartUI_TotalDmg(info);
    const view = this.viewOf(info, battle);
    if (!view.isWon) {
      this.PartUI_FailedGetway();
      showLoss(view);
    } else if (showWin(view)) this.PlayUITween(ui.ani_win, 0);
    this.OnTimer();
  }

  /** Shows what every victory, or every defeat, has. A panel can hide some of it again. */
  private showFrame(info: BattleResInfo, { Data: { Info: report } }: BtlTypeBase): void {
    const { ui } = this;
    const won = isWin(info);
    for (const part of [ui.g_Suc, ui.g_Win, ui.winBackG, ui.btnWinBack, ui.g_confirm]) visible(part, won);
    for (const part of [ui.g_Failed, ui.g_normalFail, ui.Back, ui.btnMore, ui.g_Failed_Button]) visible(part, !won);
    visible(ui.ImgWin1, info.base_Wnd === ResWnd.won);
    visible(ui.ImgWin2, info.base_Wnd === ResWnd.wonMap);
    visible(ui.ImgFailed1, info.base_Wnd === ResWnd.lost);
    visible(ui.ImgFailed2, info.base_Wnd === ResWnd.lostMap);
    visible(ui.maxRound, !won && report.GetLastRoundNO() >= report.GetTotalRound());
    ui.BattleName.text = ui.BattleNameFailed.text = resultName(info);
    ui.checkAutoNext.selected = !UserDataMgr.Ins.GetData(UserData.autoNextOff);
  }

  private viewOf(info: BattleResInfo, battle: BtlTypeBase): ResultView {
    const { ui, voidarr } = this;
    return {
      ui,
      battle,
      info,
      isWon: isWin(info),
      awards: this.mBtlResItem?.mItems ?? [],
      voidarr,
      PlayAni: (group) => this.PlayUITween(group, 0),
      whenTold: (event, draw) => this.AddObserver(event, ({ data }) => this.mInfo === info && draw(data)),
    };
  }

  private PartUI_FailedGetway(): void {
    const { ui } = this;
    this.hints = failHints([...ui.btnFGetway].length);
    visible(ui.g_failed_getway, !!this.failedGetWayId);
    visible(ui.g_usual_getway, !this.failedGetWayId);
    for (const [n, button] of ui.btnFGetway.entries()) {
      const hint = this.hints[n];
      visible(button, !!hint);
      if (hint) Object.assign(button, { icon: hint.icon, label: hint.name });
    }
    for (const [n, flag] of ui.FlagGetway.entries()) visible(flag, n === 0 && !!this.failedGetWayId);
  }

  /** On some channels the player can share certain victories. */
  private PartUI_QQShareG(info: BattleResInfo): void {
    const canShare = (gGameCfg.sdkType === QQ_GAME || SDKProxy.Ins.IsNoneSDK) && getWnd('WndAct_InviteFriend_Share').CheckOpen(false);
    const mapType = s_sgmap.Ins.Query(info.base_MapID)?.sk_activity_type;
    const isWorthIt = SHARED_RANKINGS.includes(info.PkInfo?.nToptenzType ?? 0) || (mapType !== undefined && SHARED_MAPS.includes(mapType));
    visible(this.ui.qqShareG, canShare && isWin(info) && isWorthIt);
  }

  /** Shows the total damage to a boss. */
  private PartUI_TotalDmg({ base_Type: kind }: BattleResInfo): void {
    const boss = kind === ResKind.leagueBoss ? ZXLeagueMgr.Ins.GetLeagueBossPreBattle() : undefined;
    const result = this.mBtlType?.Data.Info.GetCurUnitRes();
    const isShown = !!result && (DAMAGE_KINDS.includes(kind) || (!!boss && !boss.IsDeath));
    visible(this.ui.g_totalDmg, isShown);
    if (isShown) this.ui.totalDmg.text = MainCommon.NumValFormate(Math.abs(result.GetTotalDmg(2)));
  }

  // ---- the next map

  private offerNext(info: BattleResInfo): void {
    this.mNextOpen = this.CheckNextOpen(info);
    visible(this.ui.g_next, this.mNextOpen);
    this.ui.btnNext.label = strGet(this.mNextOpen && this.mNextChapter ? NEXT_CHAPTER : NEXT_MAP);
  }

  CheckNextOpen(info: BattleResInfo): boolean {
    this.mNextChapter = isChapterOver(this.mBtlType);
    return isNextOffered(this.mBtlType, info);
  }

  /** A new team level may open the way to the next map. */
  NotifyFuncOpen(): void {
    if (this.curSkin && this.mInfo) this.offerNext(this.mInfo);
  }

  /** Starts the battle on the next map. If that belongs to a new chapter, the chapter has to be opened first. */
  OnBtnNext(): void {
    const next = mapsOf(this.mBtlType)?.next;
    if (!next || isChapterOver(this.mBtlType)) {
      this.RelClose();
      if (next) WndBarrageTalkBattle.Ins.OnBtnTaskMain();
      return;
    }
    this.SimpleClose();
    const mapId = next.sk_id;
    const startType = this.ObjMapEntranceIsShowing(mapId) ? 1 : 0;
    BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlNormalReqParam(), { mapId, eventId: 0, startType }));
  }

  /** Whether a battle on this map is shown to the player. Otherwise it runs in the background. */
  ObjMapEntranceIsShowing(map: number): boolean {
    return isEntranceShown(map);
  }

  /** Closes the window without starting another battle. */
  private RelClose(): void {
    this.mNextOpen = false;
    this.SimpleClose();
  }

  // ---- the countdown

  OnTimer(): void {
    const { ui, mInfo: info } = this;
    if (!this.curSkin || !info) return;
    const whole = isWin(info) ? this._win_auto_close_time : this._failed_auto_close_time;
    const left = this.pre_time > 0 && closesByItself(info) ? whole - (GetTime() - this.pre_time) : undefined;
    const text = left !== undefined && left > 0 ? strFormat(CLOSES_IN, Math.floor(left / 1000)) : '';
    ui.labAutoClose.text = ui.labFailAutoClose.text = text;
    if (left === undefined || left > 0) return;
    if (this.mNextOpen && !UserDataMgr.Ins.GetData(UserData.autoNextOff)) this.OnBtnNext();
    else this.RelClose();
  }

  private stopCountdown(): void {
    this.m_timer.stop();
    this.pre_time = 0;
    this.OnTimer();
  }

  // ---- buttons

  private OnBtnBack(): void {
    this.mDoBack = true;
    this.SimpleClose();
  }

  private OnBtnAutoNext(): void {
    UserDataMgr.Ins.SetData(UserData.autoNextOff, this.ui.checkAutoNext.selected ? 0 : 1);
  }

  OnBtnSend(channel: E_CHAT_TYPE): void {
    if (this.mBtlType && shareBattle(this.mBtlType, channel)) this.SimpleClose();
  }

  private OnBtnShare(): void {
    getWnd('WndAct_InviteFriend_Share').Open();
    this.SimpleClose();
  }

  /** Stops the countdown, so that no battle begins while the player reads the details. */
  private OnBtnReport(): void {
    this.stopCountdown();
    if (openDetails(this.mBtlType)) this.SimpleClose();
  }

  private OnBtnReplay(): void {
    const { mBtlType: battle } = this;
    this.SimpleClose();
    playAgain(battle);
  }

  /** The result lies over other windows, so it makes way. */
  private OnBtnMore(): void {
    this.closeForGood();
    UIMgr.Ins.OpenWindow(WND.WndStrongerGetWay);
  }

  private OnBtnFGetway(n: number): void {
    this.leaveFor(this.hints[n].way);
  }

  /** Asks others to win the fight that the player has lost. */
  private OnBtnSeek(): void {
    const map = this.mInfo?.base_MapID ?? 0;
    this.SimpleClose();
    ZXSeekHelpMgr.Ins.CheckMySeekHelpReq(s_sgmap.MapID2MapType(map), map);
  }

  private OnBtnLottery(): void {
    this.leaveFor(Func.recruitment);
  }

  private OnBtnCard(): void {
    this.leaveFor(Func.heroList);
  }

  private OnBtnEquip(): void {
    this.leaveFor(Func.equipCompound);
  }

  private leaveFor(way: number): void {
    this.closeForGood();
    ZXGoFuncMgr.Ins.OnGoFunc(way);
  }

  /** Without its battle, the window does not lead the player back to where that was started when it closes. */
  private closeForGood(): void {
    this.OnDelBtl();
    this.SimpleClose();
  }

  /** Subscribes to the messages about mines without asking the player. */
  DoWxSubTest(): void {
    subscribeToMine();
  }

  // ---- closing

  /** Cleans up as after a normal showing. Otherwise the battle would block the next one of its kind. */
  override OnNeverShown(): void {
    this.OnHideWindow();
  }

  override OnHideWindow(): void {
    const { mInfo: info, mBtlType: battle } = this;
    this.stopCountdown();
    Observer.dispatchEvent(Evt.battleResultClosed, info ?? null);
    if (battle && (this.mDoBack || battle.GetPhaFight().GetEEndPha() === FightPha.frontAgain)) {
      this.mDoBack = false;
      callLater(() => this.OnBack(battle));
    }
    if (this.voidarr.length) getWnd('WndWickedEquipDelBind').OpenWindow(this.voidarr.splice(0));
    this.OnDelBtl();
    if (info) {
      Observer.dispatchEvent(Evt.heldAchievementTips, followUp(info, this.ui.wxSub.selected));
      WndBattleInfo.Ins.OnUpdateUI();
      this.mInfo = undefined;
    }
    if (this.HasOther())
      callLater(() => {
        // Another result may have opened in the meantime.
        if (!this.mBtlType) this.RelSetAndOpen();
      });
    else getWnd('WndTeamLevUp').NeedsOpen(info?.base_Type ?? 0);
  }

  /** Leads the player back to where the battle was started. The result of another battle stays open. */
  OnBack(battle: BtlTypeBase | undefined): void {
    if (battle && !goBack(battle) && (!this.mBtlType || this.mBtlType === battle)) this.SimpleClose();
  }
}

/** Removes the head that comes with a new hero. It is not shown as an award. */
const DelHeadItem = (items: readonly ItemBase[]) => items.filter(({ itemType }) => !IsHeadIcon(itemType));

registerWindow('WndBattleRes', WndBattleRes, resParts, { tellsResult: true });
