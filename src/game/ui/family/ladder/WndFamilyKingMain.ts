import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_league_job_buff } from '#game/data/tables/s_league_job_buff';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { FuncOpen } from '#game/flag/check';
import { DailyFirstLoginTimeFlag } from '#game/flag/DailyFirstLoginTimeFlag';
import { LeagueFlag } from '#game/flag/family/LeagueFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { ZXMapMonsterMgr } from '#game/map/run/ZXMapMonsterMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import type { Heard } from '#game/msg/EventData';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { loopWhile } from '#game/ui/common/loopWhile';
import { openRules } from '#game/ui/common/openTips';
import { ownMedalLev } from '#game/ui/formation/lineUp/leagueBadges';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { tmpAtkInfo } from '#game/ui/pve/progress/MapAtkInfo';
import type { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { WND } from '#game/ui/windows';
import { TouchEvents } from '#platform/input/TouchEvent';
import { AchieveType } from '#wire/AchieveType';
import { DailyFlag } from '#wire/DailyFlag';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { OnGetRet } from '#wire/MsgAchieve2';
import { Ranking } from '#wire/Ranking';
import { buyAttemptsOrTellVip, FamilyAttempts } from '../attempts/attempts';
import { WndFamilyJobBuff } from '../glory/WndFamilyJobBuff';
import { WndFamilyMain2 } from '../home/WndFamilyMain2';
import { FIRST_RANKED_MEDAL, MADEL_CAN_PK, RUNGS } from '../league/leagueRecords';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { ladderParts } from './ladderParts';
import { showChapterReward, showRungReward } from './ladderRewards';
import * as ladder from './ladderRules';
import { RungStrip } from './RungStrip';
import { WndFamilyKingMedal } from './WndFamilyKingMedal';
import { WndFamilyKingReady } from './WndFamilyKingReady';
import { WndFamilyKingReward } from './WndFamilyKingReward';

const GUARD_RULES = 10000265;
const RANK_RULES = 10000266;
const CHAPTER_UNFINISHED = 320000130;
const CLAIM_IN_ORDER = 320000131;
const GUARDS = MapType.familyKingLadder;

/** The family's ladder, one medal at a time: the guards of a chapter, or the rungs that share a medal. */
export class WndFamilyKingMain extends UIBase<typeof ladderParts> {
  static get Ins(): WndFamilyKingMain {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);
  private readonly claiming = new ClaimGuard(OnGetRet);
  private readonly asking = new ClaimGuard([Evt.rankingArrived, Ranking.familyKing]);
  private readonly strip: RungStrip = new RungStrip(this, () => this.PartUI_FightNum());
  private mShowLev = ladder.FIRST_GUARDED_MEDAL;
  /** The player's goal when the ranking last came. */
  private goal = ladder.FIRST_GUARDED_MEDAL;
  /** The player's medal when his last fight began. */
  private mLogLev = 0;
  /** Whether a victory has not been shown on the strip yet. */
  private mNeedEft = false;

  Open(): void {
    ZXLeagueMgr.Ins.EnsureJoined();
    this.mShowLev = this.goal = this.GetInitShowLev();
    if (!DailyFirstLoginTimeFlag.Ins.GetFirstLoginBit(DailyFlag.familyKingOpened)) {
      DailyFirstLoginTimeFlag.Ins.SetFirstLoginBit(DailyFlag.familyKingOpened, true);
      LeagueFlag.Ins.NotifyKing();
    }
    UIMgr.Ins.OpenWindow(WND.WndFamilyKingMain);
  }

  GetMyPos(): number {
    return ladder.ownPosition();
  }

  GetInitShowLev(): number {
    return ladder.goalLevel();
  }

  /** The reward of the chapter that is shown. */
  GetCurAchi(): s_achieve_item | undefined {
    return s_achieve.Ins.QueryAllAchiData(AchieveType.familyKingRewards).find(({ sk_goalVal }) => sk_goalVal === this.tab + 1);
  }

  /** Shows the victory that waits for it, and moves on to the next goal. */
  PlayEft(): void {
    if (!this.mNeedEft) return;
    this.strip.promote((arrivedAt) => {
      this.mNeedEft = false;
      if (arrivedAt === undefined || this.GetInitShowLev() !== this.mShowLev) return this.showLevel(this.GetInitShowLev(), true);
      this.PartUI_Reward();
      this.strip.redraw();
      this.strip.glideTo(arrivedAt + 1);
    });
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.DataList.dataProvider = this.strip.mList;
    this.tap(ui.g_pos, () => WndFamilyJobBuff.Ins.OpenMe());
    this.tap(ui.btnReward, () => WndFamilyKingReward.Ins.Open(this.GetMyPos()));
    this.tap(ui.btnRewardGet, () => this.OnBtnRewardGet());
    this.tap(ui.btnRule, () => openRules(this.mShowLow ? GUARD_RULES : RANK_RULES));
    this.tap(ui.btnAdd, () => buyAttemptsOrTellVip(FamilyAttempts.ladder));
    this.tap(ui.btnSwitch, () => this.OnBtnSwitch());
    this.tap(ui.btnFight, () => this.OnBtnFight());
    this.tap(ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnShop, () => this.OnBtnShop());
    this.AddCtrlLsn(ui.scr, () => this.PartUI_FightNum(true), TouchEvents.BEGIN);
    for (const end of [TouchEvents.END, TouchEvents.RELEASE_OUTSIDE]) this.AddCtrlLsn(ui.scr, () => this.strip.snap(), end);
  }

  override OnInit(): void {
    this.awaitResult();
    this.AddObserver(Evt.mapProgressChanged, this.OnRetActivityInfoUpdate);
    this.AddObserver(Evt.rankingArrived, this.OnRanking);
    this.AddObserver(Evt.mapMonstersArrived, ({ data }) => data === GUARDS && this.strip.redraw());
    this.AddObserver(Evt.leagueOwnRecordChanged, this.OnOwnRecord);
    this.AddObserver(Evt.battleShowStarts, this.OnBtlStart);
    this.subscriptions.onFlag(ShopFlag.Ins, this.OnFlag);
    this.subscriptions.on(AchieveObserver, AchieveType.familyKingRewards, this.PartUI_Reward, this.OnFlag);
    this.strip.reset();
    this.mNeedEft = false;
    this.PartUI_Switch();
  }

  override AskServer(): void {
    ZXToptenzMgr.Ins.UpdateData(Ranking.familyKing, 0, RUNGS - 1);
  }

  override OnUpdateUI(): void {
    // A victory is shown on the strip as it is.
    if (!this.mNeedEft) this.PartUI_List();
    this.PartUI_AroundStrip();
  }

  private PartUI_AroundStrip(): void {
    const { ui } = this;
    this.PartUI_Medal();
    this.PartUI_Reward();
    this.PartUI_FightNum();
    selectOnly(ui.btnTab, this.tab);
    visible(ui.g_shop, FuncOpen(Func.leagueShop));
    this.OnFlag();
  }

  override OnHideWindow(): void {
    this.strip.reset();
    if (!UIMgr.Ins.IsWndVisible(WND.WndFamilyMain2)) return;
    WndFamilyMain2.Ins.OnInit();
    WndFamilyMain2.Ins.OnUpdateUI();
  }

  ReloginClearData(): void {
    Observer.removeEventListener(Evt.battleResultClosed, this.OnRetWinResClose, this);
    this.strip.mList.removeAll();
    [this.mShowLev, this.mLogLev, this.mNeedEft] = [ladder.FIRST_GUARDED_MEDAL, 0, false];
  }

  private get mShowLow(): boolean {
    return this.mShowLev < FIRST_RANKED_MEDAL;
  }

  /** The medal of the first tab. */
  private get mShowLevBeg(): number {
    return this.mShowLow ? ladder.FIRST_GUARDED_MEDAL : FIRST_RANKED_MEDAL;
  }

  private get tab(): number {
    return this.mShowLev - this.mShowLevBeg;
  }

  // ---- drawing

  private showLevel(medalLev: number, glides = false): void {
    this.mShowLev = medalLev;
    this.PartUI_Switch();
    this.PartUI_List(glides);
    this.PartUI_AroundStrip();
  }

  private PartUI_Switch(): void {
    const { ui, mShowLow, mShowLevBeg } = this;
    const part = mShowLow ? 1 : 2;
    const isBarred = !mShowLow && ownMedalLev() < MADEL_CAN_PK;
    ui.reward_img.source = `ywwd217_${part}_png`;
    ui.img_title.source = `ywwd216_${part}_png`;
    ui.img_bg.source = `yw067_${part}_jpg`;
    ui.btnSwitch.selected = !mShowLow;
    visible(ui.btnReward, !mShowLow);
    visible(ui.tip_pk, isBarred);
    visible(ui.g_pos, !isBarred);
    for (const [n, tab] of ui.btnTab.entries()) {
      tab.icon = s_league_job_buff.Ins.QueryIcon(mShowLevBeg + n);
      loopWhile(mShowLevBeg + n === this.GetInitShowLev(), tab, 'ui_hbzw');
    }
  }

  private PartUI_List(glides = false): void {
    const [maps, chapter] = [s_sgmap.Ins, ladder.chapterOf(this.mShowLev)];
    if (this.mShowLow) ZXMapMonsterMgr.Ins.QueryMsg(maps.GetChapterBegin(GUARDS, chapter), maps.GetChapterEnd(GUARDS, chapter));
    this.strip.show(this.mShowLev, glides);
  }

  private PartUI_Medal(): void {
    const medal = s_league_job_buff.Ins.Query(ownMedalLev());
    this.ui.pos_name.text = medal?.sk_name ?? '';
    this.ui.pos_icon.source = medal?.sk_icon;
  }

  private PartUI_FightNum(isDragged = false): void {
    const { ui } = this;
    const entry = isDragged ? undefined : this.strip.centred;
    visible(ui.g_fight, !!entry && ladder.isFightable(entry));
    visible(ui.img_pass, !!entry && ladder.isPassed(entry));
    ui.fight_num.text = String(ladder.triesLeft());
    visible(ui.fight_flag, ladder.triesLeft() > 0);
  }

  private PartUI_Reward(): void {
    if (this.mShowLow) showChapterReward(this, this.GetCurAchi());
    else showRungReward(this);
  }

  private OnFlag(): void {
    const { ui, mShowLow } = this;
    const chapter = s_achieve.Ins.QueryCanGet(AchieveType.familyKingRewards)?.sk_goalVal;
    visible(ui.flag_switch, !mShowLow && !!chapter);
    for (const [tab, dot] of ui.flag.entries()) visible(dot, mShowLow && tab + 1 === chapter);
    visible(ui.flag_shop, ShopFlag.Ins.GetFlag(ShopType.league));
  }

  // ---- taps

  private OnBtnSwitch(): void {
    const goal = this.GetInitShowLev();
    const isGoalRanked = goal >= FIRST_RANKED_MEDAL;
    if (this.mShowLow) this.showLevel(isGoalRanked ? goal : ladder.lowestHeldLevel());
    else this.showLevel(isGoalRanked ? ladder.FIRST_GUARDED_MEDAL : goal);
  }

  private OnBtnTab(tab: number): void {
    if (tab === this.tab) selectOnly(this.ui.btnTab, tab);
    else this.showLevel(this.mShowLevBeg + tab);
  }

  private OnBtnShop(): void {
    this.SimpleClose();
    getWnd('WndShopNew').Open(ShopType.league);
  }

  private OnBtnRewardGet(): void {
    const goal = this.GetCurAchi();
    if (!goal) return;
    const state = GetAchiState(goal.sk_id, true);
    if (state === AchiState.claimable) this.claiming.send(MsgAchieve2.CreateGet(goal.sk_id));
    else if (state !== AchiState.claimed) errorTip_strGet(state === AchiState.running ? CHAPTER_UNFINISHED : CLAIM_IN_ORDER);
  }

  private OnBtnFight(): void {
    const entry = this.strip.centred;
    if (!entry) return;
    if (!ladder.hasTry()) return;
    if (!entry.SGMAP)
      this.asking.send(
        ladder.askForHolders(),
        this.whileShown(() => this.challenge(entry)),
      );
    else if (tmpAtkInfo.SetMapID(entry.SGMAP.sk_id).CanAtk) this.prepare(entry.SGMAP.sk_id);
    else tmpAtkInfo.ErrorTip();
  }

  private challenge(entry: ladder.RungEntry): void {
    const refusal = ladder.refusalOf(entry);
    if (refusal) errorTip_strGet(refusal);
    else this.prepare(0, entry.SJOB && ladder.holderOf(entry.SJOB.sk_id));
  }

  // ---- around a fight

  private prepare(mapId: number, holder?: ToptenzUserInfo): void {
    this.mLogLev = ownMedalLev();
    this.awaitResult();
    WndFamilyKingReady.Ins.Open(mapId, holder);
  }

  /** Waits for the next result, even if the window closes before it. */
  private awaitResult(): void {
    Observer.addEventListener(Evt.battleResultClosed, this.OnRetWinResClose, this);
  }

  private OnRetWinResClose({ data: result }: Heard<'battleResultClosed'>): void {
    Observer.removeEventListener(Evt.battleResultClosed, this.OnRetWinResClose, this);
    if (!result || (result.PkInfo && result.PkInfo.nToptenzType !== Ranking.familyKing)) return;
    if ((s_sgmap.Ins.Query(result.base_MapID)?.sk_activity_type ?? GUARDS) !== GUARDS) return;
    if (result.base_bWin) ZXToptenzMgr.Ins.UpdateData(Ranking.familyKing, 0, RUNGS - 1, true);
    this.mNeedEft = result.base_bWin;
    if (this.mLogLev && this.mLogLev < ownMedalLev()) {
      this.mLogLev = ownMedalLev();
      WndFamilyKingMedal.Ins.Open(this.mLogLev);
    } else this.PlayEft();
  }

  /** The page moves on with the player's goal, unless he has turned to another one. */
  private OnRanking({ data }: Heard<'rankingArrived'>): void {
    if (data !== Ranking.familyKing) return;
    const showsGoal = this.mShowLev === this.goal;
    this.goal = this.GetInitShowLev();
    // A victory is shown before the page moves on.
    if (!this.mNeedEft) this.showLevel(showsGoal ? this.goal : this.mShowLev);
  }

  /** If somebody has taken the player's rung, the server sends only his new one. */
  private OnOwnRecord(): void {
    this.PartUI_Medal();
    if (ladder.heldRung() && ladder.heldRung() < ladder.recordedRung()) ladder.askForHolders().send();
  }

  private OnRetActivityInfoUpdate(): void {
    this.PartUI_FightNum();
    this.PartUI_Reward();
  }

  /** The result of a fight can lead straight into the next one, before its victory was shown here. */
  private OnBtlStart(): void {
    this.strip.stop();
    const medalLev = this.mNeedEft ? this.GetInitShowLev() : this.mShowLev;
    this.mNeedEft = false;
    this.awaitResult();
    this.showLevel(medalLev);
  }
}

registerWindow('WndFamilyKingMain', WndFamilyKingMain, ladderParts);
