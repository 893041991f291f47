import { strFormat, strGet, strHtmlFormat } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { GetNumberFlagOpenDate, s_activity_map } from '#game/data/tables/s_activity_map';
import { s_guild_battle } from '#game/data/tables/s_guild_battle';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen, TeamLev } from '#game/flag/check';
import { DailyFirstLoginTimeFlag } from '#game/flag/DailyFirstLoginTimeFlag';
import { getTimeServer_HHMM } from '#game/model/packedTimes';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { MsgGuild } from '#game/msg/MsgGuild';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZXSvrActiveTaskMgr } from '#game/ui/activity/serverTasks/ZXSvrActiveTaskMgr';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { runningBattleOf } from '#game/ui/pve/adventure/runningBattles';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { askForMessages, offersMessages } from '#game/ui/social/hosts/subscriptionOffer';
import { WX_SUBSCRIBE_TYPE } from '#game/ui/social/hosts/WX_SUBSCRIBE_TYPE';
import { WND } from '#game/ui/windows';
import { callLater, clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { ConfirmKey } from '#wire/ConfirmKey';
import { DailyFlag } from '#wire/DailyFlag';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { closeWithGuild } from '../home/guildWindows';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { askOnce, checkAttack, hasFreeAttack } from './allowance';
import type { EvilDragonInfo } from './battleRecords';
import { DragonMark } from './dragons/DragonMark';
import { dragonTypes } from './dragons/dragonRules';
import { WndGuildBattleBossList } from './dragons/WndGuildBattleBossList';
import { FortMark } from './forts/FortMark';
import { approachFort, checkFortAccess, openFort } from './forts/fortAttack';
import { SUPPRESS_TASK } from './forts/fortRewards';
import { WndGuildBattleRecord } from './forts/WndGuildBattleRecord';
import { WndGuildBattleReport } from './forts/WndGuildBattleReport';
import { WndGuildFortRank } from './forts/WndGuildFortRank';
import { GuildBattlePhase } from './phases';
import { WndGuildBattleJoinRank } from './ranks/WndGuildBattleJoinRank';
import { WndGuildBattleRank } from './ranks/WndGuildBattleRank';
import { areMapHours, checkMapHours, firstStage, lastStage, nextStage, passedStage } from './stages';
import { PartUI_Guild, PartUI_Rect, PartUI_Time, PartUI_Top, standingParts } from './standings';
import { WndGuildBattleFortress } from './WndGuildBattleFortress';
import { WndGuildBattleInspire } from './WndGuildBattleInspire';
import { ZXGuildBattleMgr } from './ZXGuildBattleMgr';

const RULES = 410000351;
const NO_GUILD = 10000383;
const ALL_PASSED = 410000373;
const SWEEP_NEEDS_VIP = 410000392;
const NEEDS_LEVEL = 410000414;
const INSPIRED = 320000411;
const REALLY_ATTACK = 320000483;
const OFFER_MESSAGES = 410000380;
const SWEEP_PRIVILEGE = 80;
const STAGE_PASSED = 2;
const DESIGN_HEIGHT = 1280;

const parts = {
  ...standingParts,
  scr: Scroller,
  gComp: Group,
  compS: each(Image, 0, 23),
  arrow: UIComponent,
  arrowtween: TweenGroup,
  compB: each(FortMark, 1, 4),
  compDragon: each(DragonMark, 0, 5),
  g_inspire: Group,
  inspire_desc: Label,
  lblMap: UIComponent,
  flag_dragon: UIComponent,
  flagSuppress: UIComponent,
  imgSuppressed: Image,
  gDragon: Group,
  gReport: Group,
  gRecord: Group,
  btnRule: Button,
  btnForm: Button,
  btnFight: Button,
  btnSweep: Button,
  btnReward: Button,
  btnTop: Button,
  btnRecord: Button,
  btnReport: Button,
  btnDragon: Button,
  btnInspire: Button,
  btnSuppress: Button,
  btnToptenz: Button,
};

/** The map of the guild battle, with its stages, forts and dragons. Everything else of the battle is reached from here. */
export class WndGuildBattleMain extends TickingWindow<typeof parts> {
  static get Ins(): WndGuildBattleMain {
    return singleton(this);
  }

  /** The phase at the last tick. */
  private mTimeState = GuildBattlePhase.none;
  /** Whether the ranking has opened by itself. It does so once after the battle. */
  private hasShownRanks = false;
  /** The timer that shows the arrow at the next stage after a pause. */
  private mTimeOut = 0;
  private readonly joining = new RequestGuard(Evt.guildBattleJoinAnswered);
  private readonly sweeping = new RequestGuard(Evt.sweepAnswered);

  Open(): void {
    if (!FuncOpen(Func.guildBattle, true)) return;
    const running =
      runningBattleOf(Func.guildBattle) ??
      dragonTypes()
        .map((type) => BtlTypeMgr.Ins.GetBtlByType(type, BtlKind.normal))
        .find(Boolean);
    if (running) {
      BtlTypeMgr.Ins.ContinueBtl(running);
      return;
    }
    if (!ZXGuildMgr.Ins.GetMyGuildInfo()) {
      errorTip_strGet(NO_GUILD);
      return;
    }
    DailyFirstLoginTimeFlag.Ins.SetFirstLoginBit(DailyFlag.guildBattleOpened, true);
    this.RequsetWx();
    UIMgr.Ins.OpenWindow(WND.WndGuildBattleMain);
  }

  /** Whether the map phase or the fort phase is running. */
  get IsOpen(): boolean {
    return this.mTimeState !== GuildBattlePhase.none;
  }

  /** Offers the platform's reminders of today's battle, once a day. */
  RequsetWx(): void {
    if (DailyFirstLoginTimeFlag.Ins.GetFirstLoginBit(DailyFlag.guildBattleSubscription)) return;
    DailyFirstLoginTimeFlag.Ins.SetFirstLoginBit(DailyFlag.guildBattleSubscription, true);
    const types = this.GetWxType();
    if (offersMessages(types)) askThen(strGet(OFFER_MESSAGES), () => askForMessages(types));
  }

  /** The reminders that are still to come today. */
  GetWxType(): WX_SUBSCRIBE_TYPE[] {
    const slot = ZX_GLOBAL.GetGuildBattleTime(10_000 * TimeSeviceGet.Ins.clock.weekday + getTimeServer_HHMM());
    // The types have the same order as the slots: for each battle day first the map, then the forts.
    const type = WX_SUBSCRIBE_TYPE.eWST_GUILD_BATTLE_WEEK3_MAP + slot - 1;
    if (!slot) return [];
    return slot % 2 ? [type, type + 1] : [type];
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.btnForm, () => getWnd('WndForm').Open(FormType.defence));
    this.tap(ui.btnFight, () => checkStagesLeft() && WndGuildBattleFortress.Ins.Open(MapType.guildBattleMap, nextStage()));
    this.tap(ui.btnSweep, () => this.OnBtnSweep());
    this.tap(ui.btnReward, () => WndGuildBattleRank.Ins.Open(1));
    this.tap(ui.btnTop, () => WndGuildBattleRank.Ins.Open(0));
    this.tap(ui.btnRecord, () => WndGuildBattleRecord.Ins.Open());
    this.tap(ui.btnReport, () => WndGuildBattleReport.Ins.Open());
    this.tap(ui.btnJoin, () => this.OnBtnJoin());
    for (const way of [ui.btnDragon, ...ui.compDragon]) this.tap(way, () => WndGuildBattleBossList.Ins.Open());
    this.tap(ui.btnInspire, () => WndGuildBattleInspire.Ins.Open());
    this.tap(ui.btnSuppress, () => getWnd('WndMineSuppress').Open(SUPPRESS_TASK));
    this.tap(ui.btnToptenz, () => WndGuildFortRank.Ins.Open());
    this.tap(ui.compB, OnBtnFort);
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.rankingArrived, this.UpdateTop);
    this.AddObserver(Evt.guildBattlePairingChanged, this.UpdateInfo);
    this.AddObserver(Evt.guildFortsArrived, () => this.UpdateFort(true));
    this.AddObserver(Evt.guildFortChanged, () => this.UpdateFort(false));
    this.subscriptions.on(AttrObser, Item.siegePoints, this.UpdateGuildBattleScore);
    this.AddObserver(Evt.mapProgressChanged, this.UpdateMap);
    this.AddObserver(Evt.sweepAnswered, this.OnUpdateUI);
    this.AddObserver(Evt.guildBattleJoinAnswered, this.RetJoin);
    closeWithGuild(this, this.UpdateMyGuild);
    for (const event of [Evt.evilDragonsChanged, Evt.dragonTriesArrived]) this.AddObserver(event, this.PartUI_Dragon);
    for (const event of [Evt.serverTasksChanged, Evt.serverTaskFlagsArrived]) this.AddObserver(event, this.PartUI_Suppress);
    this.OnScroll();
    this.mTimeState = ZXGuildBattleMgr.Ins.GetTimeState();
    this.hasShownRanks = false;
  }

  override AskServer(): void {
    queryRegistration();
    queryScores();
    MsgGuild.CreateQueryGuildBattleFort().send();
    MsgCommon.CreateQueryEvilDragonInfo().send();
  }

  override OnUpdateUI(): void {
    this.PartUI_Standings();
    PartUI_Time(this.ui, this.mTimeState);
    this.PartUI_MapS();
    this.PartUI_MapB();
    this.PartUI_Dragon();
    this.PartUI_Inspire();
    this.PartUI_Suppress();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.stopArrow();
  }

  ReloginClearData(): void {
    this.mTimeState = GuildBattlePhase.none;
  }

  protected OnTimer(): void {
    const before = this.mTimeState;
    const now = ZXGuildBattleMgr.Ins.GetTimeState();
    this.mTimeState = now;
    // The last minutes belong to the map phase again, but a device that has slept may have missed them.
    if (before !== now && now === GuildBattlePhase.none) queryRegistration();
    if (before === GuildBattlePhase.forts && now === GuildBattlePhase.map && !UIMgr.Ins.IsWndVisible(WND.WndGuildFortRank))
      WndGuildFortRank.Ins.Open();
    if (before !== now) {
      // Each phase has points of its own. The winner is asked for too, as his news may have come just before this clock reached the end.
      queryScores();
      this.OnUpdateUI();
    }
    for (const [place, lair] of this.ui.compDragon.entries()) {
      const dragon = this.dragonAt(place);
      if (dragon) lair.countDown(dragon);
    }
  }

  // ---- news

  private UpdateTop({ data: topType }: Heard<'rankingArrived'>): void {
    if (topType === Ranking.guildFort) PartUI_Top(this.ui, this.IsOpen);
    else if (topType === Ranking.guildBattleEntry) PartUI_Rect(this.ui, this.IsOpen);
  }

  private UpdateInfo(): void {
    this.PartUI_Standings();
    this.PartUI_Dragon();
    this.PartUI_Inspire();
    if (this.hasShownRanks || !ZXGuildBattleMgr.Ins.GroupInfo?.idWiner || !hasEndedToday()) return;
    this.hasShownRanks = true;
    if (UIMgr.Ins.IsWndVisible(WND.WndGuildBattleRank)) WndGuildBattleRank.Ins.AskServer();
    else WndGuildBattleRank.Ins.Open(0);
  }

  private UpdateFort(scroll: boolean): void {
    queryScores();
    if (scroll) this.OnScroll();
    this.PartUI_MapB();
  }

  private UpdateGuildBattleScore(): void {
    this.UpdateFort(false);
  }

  private UpdateMap({ data: mapTypes }: Heard<'mapProgressChanged'>): void {
    if (!mapTypes?.includes(MapType.guildBattleMap)) return;
    this.PartUI_MapS(false);
    this.UpdateFort(true);
    this.stopArrow();
    this.mTimeOut = setTimeOut(this.showArrow, this, ZX_GLOBAL.ARROW_DELAY_TIME);
  }

  private RetJoin({ data: isRegistered }: Heard<'guildBattleJoinAnswered'>): void {
    if (isRegistered) queryRegistration();
  }

  private UpdateMyGuild(): void {
    PartUI_Rect(this.ui, this.IsOpen);
    this.PartUI_Inspire();
  }

  // ---- drawing

  private get isFighting(): boolean {
    return this.IsOpen && !ZXGuildBattleMgr.Ins.UnJoinFlag;
  }

  private dragonAt(place: number): EvilDragonInfo | undefined {
    return this.isFighting ? ZXGuildBattleMgr.Ins.GetDragonInfo(MapType.evilDragonFirst + place) : undefined;
  }

  private PartUI_Standings(): void {
    for (const draw of [PartUI_Rect, PartUI_Top, PartUI_Guild]) draw(this.ui, this.IsOpen);
    this.PartUI_Btn();
  }

  private PartUI_MapS(showArrow = true): void {
    const { compS, arrow } = this.ui;
    const stages = Object.values(s_sgmap.Ins.QueryMapGroup(MapType.guildBattleMap, 1) ?? {});
    arrow.visible = false;
    for (const [n, mark] of compS.entries()) {
      const id = stages[n]?.sk_id;
      mark.source = `ywbattlebg043_1${id <= passedStage() ? STAGE_PASSED : 0}_png`;
      if (id === nextStage()) Object.assign(arrow, { x: mark.x + mark.width / 2, y: mark.y + mark.height, visible: showArrow });
    }
  }

  private showArrow(): void {
    this.mTimeOut = 0;
    this.PartUI_MapS();
    this.PlayUITween(this.ui.arrowtween, 0);
  }

  private stopArrow(): void {
    clearTimeOut(this.mTimeOut);
    this.mTimeOut = 0;
    this.ui.arrowtween.stop();
  }

  private PartUI_MapB(): void {
    for (const [fortId, mark] of this.ui.compB.entries()) {
      const row = s_guild_battle.Ins.Query(fortId);
      if (row) mark.show(row, this.mTimeState);
    }
  }

  private PartUI_Btn(): void {
    const { ui } = this;
    const battle = ZXGuildBattleMgr.Ins;
    for (const part of [ui.gReport, ui.gRecord]) visible(part, !!battle.GroupInfo && this.mTimeState === GuildBattlePhase.forts);
    const isOn = !battle.UnJoinFlag && areMapHours();
    const isThrough = passedStage() >= lastStage();
    visible(ui.btnFight, isOn && !isThrough);
    visible(ui.btnSweep, isOn && !isThrough && ZXActivityMapMgr.Ins.GetInfo(MapType.guildBattleMap, true).LogMaxMap >= lastStage());
    visible(ui.lblMap, isOn && isThrough);
  }

  private PartUI_Dragon(): void {
    const { ui } = this;
    const isAnyAlive = [...ZXGuildBattleMgr.Ins.GetDragonInfoAll().values()].some(({ nCurHp }) => nCurHp > 0);
    visible(ui.gDragon, this.isFighting);
    visible(ui.flag_dragon, this.isFighting && hasFreeAttack() && isAnyAlive);
    for (const [place, lair] of ui.compDragon.entries()) {
      const dragon = this.dragonAt(place);
      visible(lair, !!dragon);
      if (dragon) lair.show(dragon);
    }
  }

  private PartUI_Inspire(): void {
    visible(this.ui.g_inspire, this.isFighting);
    this.ui.inspire_desc.text = strFormat(INSPIRED, ZXGuildMgr.Ins.GetMyGuildInfo()?.nInspireNum ?? 0);
  }

  private PartUI_Suppress(): void {
    const isOver = ZXSvrActiveTaskMgr.Ins.TaskOver(SUPPRESS_TASK);
    this.ui.imgSuppressed.source = isOver ? 'ywwd436_8_png' : undefined;
    visible(this.ui.flagSuppress, isOver && !ZXSvrActiveTaskMgr.Ins.IsRecv(SUPPRESS_TASK));
  }

  /** Scrolls to the player's fort, or outside the fort phase to his stage. */
  private OnScroll(): void {
    const fort = ZXGuildBattleMgr.Ins.GetMyFort();
    if (!fort && this.mTimeState === GuildBattlePhase.forts) return;
    const y = fort
      ? ZX_GLOBAL.GetGuildBattleScroll(MapType.guildBattleFort, fort.nFortId)
      : ZX_GLOBAL.GetGuildBattleScroll(MapType.guildBattleMap, passedStage() || firstStage());
    callLater(this.scrollTo, this, y);
  }

  private scrollTo(y: number): void {
    const { gComp, scr } = this.ui;
    const screen = gComp.stage?.stageHeight;
    if (!screen || !scr.viewport) return;
    scr.viewport.scrollV = Math.max(0, Math.min(y - (screen - DESIGN_HEIGHT), gComp.height - screen));
  }

  // ---- buttons

  private OnBtnJoin(): void {
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    if (!guild) return;
    const level = ZX_GLOBAL.GetJoinGuildBattleLev(guild.nGuildBattleBatch);
    if (guild.u8JoinGuildBattle) WndGuildBattleJoinRank.Ins.Open();
    else if (TeamLev(level).bOpen) this.joining.send(MsgGuild.CreateJoinGuildBattleReq());
    else errorTip_strFormat(NEEDS_LEVEL, level);
  }

  private OnBtnSweep(): void {
    const privileges = s_vip2.Ins;
    if (!checkStagesLeft() || !privileges.Query(SWEEP_PRIVILEGE)) return;
    const level = privileges.QueryMinLev(SWEEP_PRIVILEGE);
    if (privileges.QueryVipNum(SWEEP_PRIVILEGE)) this.sweeping.send(MsgVD.CreateSweepMap(passedStage() || firstStage()));
    else getWnd('WndTipVipup').OpenFor(strHtmlFormat(SWEEP_NEEDS_VIP, level), level, SWEEP_PRIVILEGE);
  }
}

function queryRegistration(): void {
  MsgGuild.CreateMSGGUILD_GUILD_MYINFO_REQ().send();
  ZXToptenzMgr.Ins.UpdateData(Ranking.guildBattleEntry, 0, 5, true);
}

function queryScores(): void {
  MsgGuild.CreateQueryGuildBattleInfo().send();
  ZXToptenzMgr.Ins.UpdateData(Ranking.guildFort, 0, 2, true);
}

function hasEndedToday(): boolean {
  const days = s_activity_map.Ins.Query(MapType.guildBattleMap);
  return !!days && GetNumberFlagOpenDate(days.sk_open_date, TimeSeviceGet.Ins.clock.weekday) && getTimeServer_HHMM() >= days.sk_end_time;
}

function checkStagesLeft(): boolean {
  if (!checkMapHours()) return false;
  if (passedStage() === lastStage()) errorTip_strGet(ALL_PASSED);
  return passedStage() !== lastStage();
}

function OnBtnFort(fortId: number): void {
  const row = s_guild_battle.Ins.Query(fortId);
  if (!row || !checkFortAccess(row)) return;
  if (ZXGuildBattleMgr.Ins.GetMyFort()?.nFortId === fortId) openFort(fortId);
  else if (checkAttack()) askOnce(ConfirmKey.guildBattle, REALLY_ATTACK, () => approachFort(fortId));
}

registerWindow('WndGuildBattleMain', WndGuildBattleMain, parts);
registerEntrance(Func.guildBattle, { open: () => WndGuildBattleMain.Ins.Open() });
