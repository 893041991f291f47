import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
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
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { Events } from '#platform/events/GameEvent';
import { GetTime } from '#platform/time/clock';
import { callLater } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';
import { hide } from '../../common/fill';
import { MainCommon } from '../../common/MainCommon';
import { ZXLeagueMgr } from '../../family/ZXLeagueMgr';
import { ZXGuildMgr } from '../../guild/ZXGuildMgr';
import { WndTeamLevUp } from '../../pve/WndTeamLevUp';
import { ContestMgr } from '../../pvp/ContestMgr';
import { openDetails, playAgain } from '../../reports/battleButtons';
import { WndTalentlearn_Plunder } from '../../rune/WndTalentlearn_Plunder';
import { WndTalentRecord } from '../../rune/WndTalentRecord';
import { WndTalentRob } from '../../rune/WndTalentRob';
import { WndWickedEquipDelBind } from '../../rune/WndWickedEquipDelBind';
import { E_CHAT_TYPE } from '../../social/E_CHAT_TYPE';
import { WndAct_InviteFriend_Share } from '../../social/WndAct_InviteFriend_Share';
import { WND } from '../../windows';
import { WndBattleInfo } from '../hud/WndBattleInfo';
import { WndBarrageTalkBattle } from '../panel/WndBarrageTalkBattle';
import { followUp } from './closeSteps';
import { showFailHints } from './failHints';
import { isChapterOver, isNextOffered, mapsOf, ObjMapEntranceIsShowing } from './nextMap';
import { showLoss, showWin } from './panels';
import { PkRanking, ResKind } from './ResKind';
import type { ResultView } from './ResultView';
import { resParts } from './resParts';
import { closesByItself, isWin, resultName, timeToClose } from './resultTexts';
import { subscribeToMine } from './subscriptions';
import { goBack } from './wayBack';

interface Result {
  readonly battle: BtlTypeBase;
  readonly record: BtlTypeResItem;
}

const TICK = 500;
/** Panels of single modes, which the skin may have. */
const PANELS = [
  'g_Trial',
  'g_TrialBase',
  'g_PkSuc',
  'g_PkFail',
  'g_heroic',
  'g_ore',
  'g_Ore',
  'g_seek',
  'btnWinBack',
  'winBackG',
  'Back',
  'g_challenge',
  'g_Contest_f',
  'g_Contest_s',
  'g_ms_Suc',
  'g_MSFail',
  'guildBattleWin',
  'gBtlScore',
  'g_dmg_record',
];

const DAMAGE_KINDS: readonly number[] = [ResKind.guildBoss, ResKind.dragon, ResKind.leagueBattle];
const QQ_GAME = 451;
/** Victories worth telling friends of. */
const SHARED_MAPS: readonly number[] = [MapType.familyKingLadder, MapType.trialTower];
const SHARED_RANKINGS: readonly number[] = [PkRanking.familyKing, PkRanking.arena];

/**
 * How a battle has ended, and what it has brought. Results that come while one is on the screen wait for their turn. The window
 * closes by itself after a while, and where there is a next map it can go on with that one.
 */
export class WndBattleRes extends UIBase<typeof resParts> {
  static get Ins(): WndBattleRes {
    return singleton(this);
  }

  /** Things among the awards that the player may only keep for a while. */
  readonly voidarr: number[] = [];
  private queue: readonly Result[] = [];
  private shown?: Result;
  private mInfo?: BattleResInfo;
  /** The player wants to go back to where the battle was started. */
  private mDoBack = false;
  private mNextOpen = false;
  /** Ways to grow, by their buttons. */
  private failWays: readonly number[] = [];
  /** When the countdown began; 0 when none runs. */
  private pre_time = 0;
  private readonly m_timer = new ZXTimer(TICK);

  constructor() {
    super();
    Observer.addEventListener(Evt.relogin, this.OnRelogin, this);
    this.m_timer.addEventListener(Events.TIMER, this.OnTimer, this);
  }

  private OnRelogin(): void {
    this.queue = [];
    this.shown = this.mInfo = undefined;
    this.mDoBack = false;
  }

  // ---- the queue

  /** Answers whether it shows the result, now or when its turn comes. */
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
    this.queue = [...this.queue, { battle, record: result }];
    return [WND.WndBattleRes, WND.WndVideoRes].some(isTaken) || this.RelSetAndOpen();
  }

  HasOther(): boolean {
    return this.queue.length > 0;
  }

  /** Shows the next result; without one the window closes. */
  RelSetAndOpen(): boolean {
    const [next, ...rest] = this.queue;
    if (!next) {
      this.SimpleClose();
      return false;
    }
    this.queue = rest;
    this.letGo();
    this.shown = next;
    Observer.dispatchEvent(Evt.battleResultComing, next.battle);
    BattleResMgr.Ins.SetResInfo(next.battle, next.record);
    this.mInfo = BattleResMgr.Ins.GetResInfo();
    UIMgr.Ins.OpenWindow(WND.WndBattleRes);
    return true;
  }

  private letGo(): void {
    if (this.shown) BtlTypeMgr.Ins.DelType(this.shown.battle);
    this.shown = undefined;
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
    this.tap(ui.qqShareG, () => WndAct_InviteFriend_Share.Ins.Open());
    this.tap(ui.checkAutoNext, () => UserDataMgr.Ins.SetData(UserData.autoNextOff, ui.checkAutoNext.selected ? 0 : 1));
    this.tap(ui.btnFGetway, (n) => this.leaveFor(this.failWays[n]));
    this.tap(ui.btnMore, () => UIMgr.Ins.OpenWindow(WND.WndStrongerGetWay));
    this.tap(ui.btnSeek, () => this.leaveFor(Func.seekHelp));
    this.tap(ui.btnLottery, () => this.leaveFor(Func.recruitment));
    this.tap(ui.btnCard, () => this.leaveFor(Func.heroList));
    this.tap(ui.btnEquip, () => this.leaveFor(Func.equipCompound));
  }

  override OnInit(): void {
    this.pre_time = GetTime();
    this.m_timer.reset();
    this.m_timer.start();
  }

  override OnUpdateUI(): void {
    const { ui, curSkin: skin, mInfo: info, shown } = this;
    if (!skin) return;
    for (const group of [ui.group1, ui.group2]) visible(group, true);
    hide(skin, ...PANELS);
    if (!info || !shown) return;
    visible(ui.qqShareG, this.isShareable(info));
    const { Info: report } = shown.battle.Data;
    visible(ui.maxRound, !isWin(info) && report.GetLastRoundNO() >= report.GetTotalRound());
    ui.BattleName.text = ui.BattleNameFailed.text = resultName(info);
    if (ui.wxSub) ui.wxSub.selected = false;
    ui.checkAutoNext.selected = !UserDataMgr.Ins.GetData(UserData.autoNextOff);
    this.offerNext(info);
    this.PartUI_TotalDmg(info);
    this.showOutcome(info, { ...shown, ...this.viewOf(info, skin) });
    this.OnTimer();
  }

  private viewOf(info: BattleResInfo, skin: ResultView['skin']): Omit<ResultView, keyof Result> {
    const { ui, voidarr } = this;
    return {
      ui,
      skin,
      info,
      voidarr,
      play: (group) => this.PlayUITween(group, 0),
      whenTold: (event, draw) => this.AddObserver(event, () => this.mInfo === info && draw()),
    };
  }

  private showOutcome(info: BattleResInfo, view: ResultView): void {
    const { ui } = this;
    const won = isWin(info);
    for (const part of [ui.g_Suc, ui.g_Win, ui.winBackG, ui.btnWinBack, ui.g_confirm]) visible(part, won);
    for (const part of [ui.g_Failed, ui.g_normalFail, ui.Back, ui.btnMore, ui.g_Failed_Button]) visible(part, !won);
    visible(ui.ImgWin1, info.base_Wnd === ResWnd.won);
    visible(ui.ImgWin2, info.base_Wnd === ResWnd.wonMap);
    visible(ui.ImgFailed1, info.base_Wnd === ResWnd.lost);
    visible(ui.ImgFailed2, info.base_Wnd === ResWnd.lostMap);
    if (won) {
      if (showWin(view)) this.PlayUITween(ui.ani_win, 0);
      return;
    }
    if (!closesByItself(info)) tellRobbers();
    visible(ui.BossDead, false);
    this.failWays = showFailHints(ui);
    showLoss(view);
  }

  private isShareable(info: BattleResInfo): boolean {
    const canShare = gGameCfg.sdkType === QQ_GAME || SDKProxy.Ins.IsNoneSDK;
    if (!canShare || !WndAct_InviteFriend_Share.Ins.CheckOpen(false) || !isWin(info)) return false;
    const { PkInfo } = info;
    const mapType = s_sgmap.Ins.Query(info.base_MapID)?.sk_activity_type;
    return PkInfo ? SHARED_RANKINGS.includes(PkInfo.nToptenzType) : mapType !== undefined && SHARED_MAPS.includes(mapType);
  }

  /** What a boss has lost. */
  private PartUI_TotalDmg({ base_Type: kind }: BattleResInfo): void {
    const boss = kind === ResKind.leagueBoss ? ZXLeagueMgr.Ins.GetLeagueBossPreBattle() : undefined;
    const result = this.shown?.battle.Data.Info.GetCurUnitRes();
    const isShown = !!result && (DAMAGE_KINDS.includes(kind) || (!!boss && !boss.isDead));
    visible(this.ui.g_totalDmg, isShown);
    if (isShown) this.ui.totalDmg.text = MainCommon.NumValFormate(Math.abs(result.GetTotalDmg(2)));
  }

  // ---- the next map

  private offerNext(info: BattleResInfo): void {
    this.mNextOpen = this.CheckNextOpen(info);
    visible(this.ui.g_next, this.mNextOpen);
    this.ui.btnNext.label = strGet(this.mNextOpen && isChapterOver(this.shown?.battle) ? 440000052 : 440000051);
  }

  CheckNextOpen(info: BattleResInfo): boolean {
    return isNextOffered(this.shown?.battle, info);
  }

  /** A new team level may open the way to the next map. */
  NotifyFuncOpen(): void {
    if (this.curSkin && this.mInfo) this.offerNext(this.mInfo);
  }

  /** Goes on with the next map; a new chapter has to be opened first. */
  OnBtnNext(): void {
    const battle = this.shown?.battle;
    const maps = mapsOf(battle);
    this.SimpleClose();
    if (!maps) return;
    if (isChapterOver(battle)) {
      WndBarrageTalkBattle.Ins.OnBtnTaskMain();
      return;
    }
    const mapId = maps.next.sk_id;
    const startType = ObjMapEntranceIsShowing(mapId) ? 1 : 0;
    BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlNormalReqParam(), { mapId, eventId: 0, startType }));
  }

  // ---- the countdown

  OnTimer(): void {
    const { ui, mInfo: info } = this;
    if (!this.curSkin || !info) return;
    const left = this.pre_time > 0 && closesByItself(info) ? timeToClose(info) - (GetTime() - this.pre_time) : undefined;
    const text = left !== undefined && left > 0 ? strFormat(21001241, Math.floor(left / 1000)) : '';
    ui.labAutoClose.text = ui.labFailAutoClose.text = text;
    if (left === undefined || left > 0) return;
    this.m_timer.stop();
    if (this.mNextOpen && !UserDataMgr.Ins.GetData(UserData.autoNextOff)) this.OnBtnNext();
    else this.SimpleClose();
  }

  // ---- buttons

  private OnBtnBack(): void {
    this.mDoBack = true;
    this.SimpleClose();
  }

  /** Takes the player elsewhere. */
  private leaveFor(way: number): void {
    this.SimpleClose();
    ZXGoFuncMgr.Ins.OnGoFunc(way);
  }

  private OnBtnSend(channel: E_CHAT_TYPE): void {
    const battle = this.shown?.battle;
    if (!battle) return;
    if (channel === E_CHAT_TYPE.eCT_GUILD && !ZXGuildMgr.Ins.GetMyGuildInfo()) errorTip_strGet(310403010);
    else if (channel === E_CHAT_TYPE.eCT_WORLD && !ZXLeagueMgr.Ins.JoinLeague) errorTip_strGet(310403009);
    else {
      ContestMgr.Ins.ReqShare(battle.Data.GetData(Slot.type) ?? 0, channel);
      this.SimpleClose();
    }
  }

  private OnBtnReport(): void {
    if (openDetails(this.shown?.battle)) this.SimpleClose();
  }

  private OnBtnReplay(): void {
    const battle = this.shown?.battle;
    this.SimpleClose();
    playAgain(battle);
  }

  /** Registers the messages of mines without asking. */
  DoWxSubTest(): void {
    subscribeToMine();
  }

  // ---- closing

  override OnHideWindow(): void {
    const { mInfo: info, shown } = this;
    this.m_timer.stop();
    this.pre_time = 0;
    Observer.dispatchEvent(Evt.battleResultClosed, info ?? null);
    if (shown && (this.mDoBack || shown.battle.GetPhaFight().GetEEndPha() === FightPha.frontAgain)) {
      this.mDoBack = false;
      callLater(() => this.OnBack(shown.battle));
    }
    if (this.voidarr.length) WndWickedEquipDelBind.Ins.OpenWindow(this.voidarr.splice(0));
    this.letGo();
    if (info) {
      Observer.dispatchEvent(Evt.heldAchievementTips, followUp(info, !!this.ui.wxSub?.selected));
      WndBattleInfo.Ins.OnUpdateUI();
      this.mInfo = undefined;
    }
    if (this.HasOther())
      callLater(() => {
        // One that has come meanwhile is on the screen already.
        if (!this.shown) this.RelSetAndOpen();
      });
    else WndTeamLevUp.Ins.NeedsOpen(info?.base_Type ?? 0);
  }

  /** Leads the player back to where the battle was started. */
  OnBack(battle: BtlTypeBase | undefined): void {
    if (battle && !goBack(battle)) this.SimpleClose();
  }
}

/** A result is on the screen, or about to be. */
const isTaken = (id: number) => UIMgr.Ins.IsWndVisible(id) || !!UIMgr.Ins.QuerySkin(id)?.$IsLoadingSkin();

/** The free tries and records of robbers have changed. */
function tellRobbers(): void {
  WndTalentRob.Ins.PartUI_FreeBtn();
  WndTalentlearn_Plunder.Ins.PartUI_FreeBtn();
  WndTalentRecord.Ins.OnUpdateUI();
}

registerWindow('WndBattleRes', WndBattleRes, resParts);
