import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { rowsOf } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { TRIAL_TOWER_ORDER, TrialTowerAwardFlag } from '#game/flag/pve/TrialTowerAwardFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { RewardOrderMgr } from '#game/model/RewardOrderMgr';
import { GetSrvOpenDay } from '#game/model/time';
import { countdownText } from '#game/model/timeTexts';
import type { Heard } from '#game/msg/EventData';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { openRules } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { BuyType } from '#wire/BuyType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { WndAdventure } from '../adventure/WndAdventure';
import { WndClearanceReward } from '../clearance/WndClearanceReward';
import { isDestinyRanking, Step } from '../destiny/schedule';
import { countdownOf, hasRanking, showSignUp } from '../destiny/standing';
import { WndClimbTowerReward } from '../destiny/WndClimbTowerReward';
import { WndTowerRank } from '../destiny/WndTowerRank';
import { ZXTowerRankMgr } from '../destiny/ZXTowerRankMgr';
import { badgeParts, showClearanceBadge } from '../parts/clearanceBadge';
import { FloorStrip } from '../parts/FloorStrip';
import { godKingParts, openGodKingTemple, showGodKingPanel } from '../parts/godKingPanel';
import { SweepOrBuy } from '../parts/SweepOrBuy';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';
import { rankingParts, showRanking } from './rankingPanel';
import { WndTrialTowerTbl } from './WndTrialTowerTbl';

const RULES = 21999989;
const GOD_KING_KIND = 1;
/** The lottery for new servers is offered only during their first days. */
const LOTTERY_DAYS = 7;

const parts = {
  ...badgeParts,
  ...godKingParts,
  btnGodKingRank: Button,
  ...rankingParts,
  DataList: rows(WndTrialTowerTbl),
  btnTips: Button,
  btnContract: Button,
  img_flag: UIComponent,
  g_FightOrder: Group,
  g_FightOrderTime: Group,
  timeFightOrder: Label,
  flagFightOrder: UIComponent,
};

/** The trial tower: floors that are cleared one by one, with sweeps, clearance rewards and the ranking of the destiny tower. */
export class WndTrialTower extends UIBase<typeof parts> {
  static get Ins(): WndTrialTower {
    return singleton(this);
  }

  readonly sweep = new SweepOrBuy(MapType.trialTower, BuyType.trialTowerSweep, 'DESTINY_TOWER_BUY_SWEEP_NUM');
  private strip = new FloorStrip(MapType.trialTower);
  /** Set when a floor has been won, until the animation of the victory begins. */
  private isFloorWon = false;
  private isLotteryPushed = false;
  private isLotteryDue = false;
  private helpDelay = 0;
  private mLastToptype = 0;
  private mLastStep = Step.none;
  private readonly subscriptions = new Subscriptions(this);

  OpenWindow(): void {
    OpenNewFlag.Ins.SetFlag(Func.trialTower);
    UIMgr.Ins.OpenWindow(WND.WndTrialTower);
  }

  /** The last passed floor, as the window shows it. It can be behind the player's real progress. */
  get passMap(): number {
    return this.strip.mPassMap;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTips, () => openRules(RULES));
    this.tap(ui.g_Spe, () => WndClearanceReward.Ins.Open(AchieveType.trialTowerRewards));
    this.tap(ui.btnTopReward, () => this.OnBtnTopReward());
    this.tap(ui.btnTopSignup, () => ZXTowerRankMgr.Ins.SignUp());
    this.tap(ui.btnReward, () => WndClimbTowerReward.Ins.OpenWindow());
    this.tap(ui.btnGodKingTemple, openGodKingTemple);
    this.tap(ui.btnGodKingRank, () => getWnd('WndAct_GodKingToptenz').Open());
    this.tap(ui.g_FightOrder, () => getWnd('WndRewardOrder').Open(TRIAL_TOWER_ORDER));
    this.tap(ui.btnContract, () => ZXGoFuncMgr.Ins.OnGoFunc(Func.godKingContract));
  }

  override OnInit(): void {
    this.listen();
    this.subscriptions.every(SECOND_MS, this.OnTimer);
    this.mLastToptype = 0;
    this.OnBtlStar();
  }

  override AskServer(): void {
    MsgT7VQ2.CreateQueryFightOrderTaskListReq(TRIAL_TOWER_ORDER).send();
    MsgT7VQ2.CreateQueryMsDesitnyTowerToptenz().send();
  }

  override OnUpdateUI(): void {
    this.PartUI_Toptenz();
    this.PartUI_AwardAch();
    this.PartUI_GodKingTemple();
    this.OnFlag();
    this.OnTimer();
  }

  override OnHideWindow(): void {
    this.cancelNextFloor();
    this.strip.Clear();
    this.isLotteryPushed = false;
    this.mLastToptype = 0;
    this.mLastStep = Step.none;
    WndAdventure.Ins.UpdateFlags();
  }

  ReloginClearData(): void {
    this.isLotteryDue = false;
    this.strip.Clear();
    this.strip = new FloorStrip(MapType.trialTower);
  }

  private listen(): void {
    this.AddObserver(Evt.battleShowStarts, this.OnBtlStar);
    this.AddObserver(Evt.battleResultClosed, this.RelNextFloor);
    for (const event of [Evt.battleResultClosed, Evt.battleEndedWithoutResult, Evt.missedMessagesArrived])
      this.AddObserver(event, this.catchUp);
    this.AddObserver(Evt.towerMonstersArrived, this.OnRetMonsterInfo);
    this.AddObserver(Evt.mapClearRecordArrived, this.OnRecord);
    this.AddObserver(Evt.mapProgressChanged, this.OnProgress);
    this.AddObserver(Evt.rankingArrived, this.OnRetToptenz);
    for (const event of [Evt.destinyTowerSignUpAnswered, Evt.destinyTowerRecordArrived]) this.AddObserver(event, this.PartUI_Toptenz);
    for (const event of [Evt.fightOrderChanged, Evt.fightOrderRewardAnswered]) this.AddObserver(event, this.PartUI_FightOrder);
    this.subscriptions.onGroup(AchieveGroup.towerClearance, this.PartUI_AwardAch);
    this.subscriptions.onFlag(TrialTowerAwardFlag.Ins, this.OnFlag);
  }

  // ---- floors

  private get floors(): WndTrialTowerTbl[] {
    return rowsOf(this.ui.DataList, WndTrialTowerTbl);
  }

  private floorOf(mapId: number): WndTrialTowerTbl | undefined {
    return this.floors.find((floor) => floor.mapId === mapId);
  }

  private OnRetMonsterInfo({ data }: Heard<'towerMonstersArrived'>): void {
    for (const { mapId } of data) this.floorOf(mapId)?.PartUI_Monster();
  }

  private OnRecord({ data: mapId }: Heard<'mapClearRecordArrived'>): void {
    this.floorOf(mapId)?.PartUI_Report();
  }

  /** The progress includes the number of tries, which also changes after a sweep, a purchase or at midnight. */
  private OnProgress(): void {
    this.PartUI_GodKingTemple();
    this.floorOf(this.passMap)?.PartUI_Sweep();
    this.floorOf(this.passMap + 1)?.PartUI_Seek();
  }

  /**
   * Offers the lottery for new servers when the player has reached its floor. Each opening of the tower does so only once. Whoever has gone on
   * to the next floor at once is not interrupted: he sees it after his victory there, or when he opens the tower again.
   */
  PushLottery(): void {
    if (!this.isLotteryPushed && passedFloor() === ZX_GLOBAL.CRAZY_LOTTERY_MAP) this.isLotteryDue = true;
    if (!this.isLotteryDue || GetSrvOpenDay() > LOTTERY_DAYS || isFighting()) return;
    this.isLotteryDue = false;
    this.isLotteryPushed = true;
    getWnd('Wnd_Crazy_Ten').OpenWnd();
  }

  // ---- from one floor to the next

  /** Called when a battle has been won. The view moves up once the player has closed the result. */
  OnBtlEndShow(): void {
    if (passedFloor() <= this.passMap) return;
    this.strip.mPassMap = passedFloor();
    this.EnterNextFloor();
    this.PartUI_AwardAch();
    this.askStanding();
    // The event may start a guide, which closes all windows. While the result is open, `RelNextFloor` raises it later.
    if (!this.isFloorWon) Observer.dispatchEvent(Evt.trialTowerProgress);
  }

  /** Called when a helper has won a floor for the player. His new progress has not arrived yet. */
  SeekEnd(): void {
    Observer.addEventListener(Evt.mapProgressChanged, this.OnHelped, this);
  }

  /** Stops all animations, and shows the tower with the player's present progress. */
  OnBtlStar(): void {
    this.cancelNextFloor();
    this.strip.Build(this.ui.DataList);
    Observer.dispatchEvent(Evt.trialTowerProgress);
  }

  private OnHelped({ data: mapTypes }: Heard<'mapProgressChanged'>): void {
    if (!mapTypes?.includes(MapType.trialTower)) return;
    Observer.removeEventListener(Evt.mapProgressChanged, this.OnHelped, this);
    this.OnBtlEndShow();
    this.helpDelay = setTimeOut(this.RelNextFloor, this, ZX_GLOBAL.TRIAL_TOWER_ENTER_NEXT_FLOOR_DELAY);
  }

  /** The server may have counted a floor without a result: a helper has won it during a battle, or the link was lost in one. */
  private catchUp(): void {
    if (this.isFloorWon || passedFloor() <= this.passMap) return;
    this.OnBtlStar();
    this.askStanding();
  }

  /** Each floor changes the player's standing. That of a multi-server round is in a record of its own. */
  private askStanding(): void {
    ZXToptenzMgr.Ins.UpdateData(ZXTowerRankMgr.Ins.GetData().msg_toptype, 0, 1, true);
    MsgT7VQ2.CreateQueryMsDesitnyTowerToptenz().send();
  }

  private EnterNextFloor(): void {
    this.isFloorWon = !!this.curSkin;
    this.floorOf(this.passMap)?.HideMonster();
  }

  private RelNextFloor(): void {
    if (!this.isFloorWon) return;
    this.isFloorWon = false;
    const [mPreTbl, mNextTbl] = [this.floorOf(this.passMap), this.floorOf(this.passMap + 1)];
    if (!mPreTbl || !mNextTbl) {
      this.OnBtlStar();
      return;
    }
    const redraw = () => {
      for (const floor of this.floors) floor.OnDataChg();
      mPreTbl.PlayShow();
    };
    mPreTbl.PlayPass(() => {
      mNextTbl.PlayUnlock();
      if (this.passMap < this.strip.mMapEnd - 1) this.strip.Slide(redraw);
      else redraw();
    });
    Observer.dispatchEvent(Evt.trialTowerProgress);
  }

  private cancelNextFloor(): void {
    Observer.removeEventListener(Evt.mapProgressChanged, this.OnHelped, this);
    clearTimeOut(this.helpDelay);
    this.helpDelay = 0;
    this.isFloorWon = false;
    for (const floor of this.floors) floor.StopAnimations();
  }

  // ---- panels

  private PartUI_AwardAch(): void {
    showClearanceBadge(this.ui, TrialTowerAwardFlag.Ins.GetShowAchi(), MapType.trialTower, passedFloor());
  }

  private PartUI_GodKingTemple(): void {
    showGodKingPanel(this.ui, GOD_KING_KIND, MapType.trialTower);
  }

  private PartUI_FightOrder(): void {
    const { ui } = this;
    const seconds = RewardOrderMgr.Ins.GetBuyLeftTime(TRIAL_TOWER_ORDER);
    visible(ui.g_FightOrder, FuncOpen(Func.trialTowerOrder) && RewardOrderMgr.Ins.CheckOpen(TRIAL_TOWER_ORDER));
    visible(ui.g_FightOrderTime, seconds > 0);
    if (seconds > 0) ui.timeFightOrder.text = countdownText(seconds);
  }

  private PartUI_Toptenz(): void {
    const schedule = ZXTowerRankMgr.Ins.GetData();
    this.mLastStep = schedule.step;
    showRanking(this.ui, schedule);
  }

  private OnRetToptenz({ data: topType }: Heard<'rankingArrived'>): void {
    if (isDestinyRanking(topType)) this.PartUI_Toptenz();
  }

  private OnFlag(): void {
    visible(this.ui.img_flag, TrialTowerAwardFlag.Ins.FlagAll);
    visible(this.ui.flagFightOrder, TrialTowerAwardFlag.Ins.FlagOrder);
  }

  private OnTimer(): void {
    const schedule = ZXTowerRankMgr.Ins.GetData();
    this.ui.top_time.text = countdownOf(schedule);
    // The sign-up ends within its step.
    showSignUp(this.ui.btnTopSignup, schedule);
    if (schedule.msg_toptype !== this.mLastToptype) ZXToptenzMgr.Ins.UpdateData(schedule.msg_toptype, 0, 1);
    this.mLastToptype = schedule.msg_toptype;
    if (schedule.step !== this.mLastStep) this.PartUI_Toptenz();
    this.PartUI_FightOrder();
  }

  private OnBtnTopReward(): void {
    if (hasRanking(ZXTowerRankMgr.Ins.GetData())) WndTowerRank.Ins.Open();
  }
}

/** Whether a battle is on the screen or about to be. */
const isFighting = () => BattleMgr.Ins.hasScreen || !!BtlTypeMgr.Ins.GetReqingBtl();
const passedFloor = () => ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.trialTower);

registerWindow('WndTrialTower', WndTrialTower, parts, { needSkins: ['SweepButtonSkin'] });
