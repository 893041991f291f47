import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { s_config } from '#game/data/tables/s_config';
import { LeagueRight } from '#game/data/tables/s_league_authority';
import { s_league_box_stage } from '#game/data/tables/s_league_box_stage';
import { s_league_job_buff } from '#game/data/tables/s_league_job_buff';
import { s_league_lev } from '#game/data/tables/s_league_lev';
import { FuncOpen } from '#game/flag/check';
import { E_LEAGUE_FUNC_TYPE, LeagueFlag } from '#game/flag/family/LeagueFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { DoUpdateSrvOpenDay, GetSrvOpenDay, msUntilSrvDay } from '#game/model/time';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { MsgVD } from '#game/msg/MsgVD';
import { SetNameFrame } from '#game/ui/common/helpers';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { registerEntrance } from '#game/ui/entrances';
import { ownMedalLev } from '#game/ui/formation/lineUp/leagueBadges';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { runningBattleOf, showFighting } from '#game/ui/pve/adventure/runningBattles';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { WND } from '#game/ui/windows';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { GetTime } from '#platform/time/clock';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { showFundCountdown, showLevelCountdown } from '../league/countdowns';
import { FIRST_RANKED_MEDAL, PRE_LOADING_MEMBER_NUM } from '../league/leagueRecords';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { WndFamilyLeaderFightAppoint } from '../members/WndFamilyLeaderFightAppoint';
import { FamilyOfferRewardMgr } from '../offerReward/FamilyOfferRewardMgr';
import { hasRight, homeEntrances } from './homeEntrances';
import { homeParts } from './homeParts';

const NO_NAME = 10000208;
const NO_ANNOUNCEMENT = 10000209;
const OWN_TITLE = 320000174;
const BOX_LEVEL = 10000512;
const NEXT_LEVEL_IN = 22000431;
const HIGHEST_LEVEL = 22000432;
const MEMBER_QUERY_PAUSE_MS = 2000;

/** The home of the family, with its state, its countdowns, and the ways to all its features. */
export class WndFamilyMain2 extends TickingWindow<typeof homeParts> {
  static get Ins(): WndFamilyMain2 {
    return singleton(this);
  }

  private membersAskedAt?: number;

  OpenWindow(): void {
    OpenNewFlag.Ins.SetFlag(Func.league);
    ZXLeagueMgr.Ins.EnsureJoined();
    UIMgr.Ins.OpenWindow(WND.WndFamilyMain2);
  }

  override OnCreateWindow(): void {
    for (const [name, enter] of Object.entries(homeEntrances)) this.tap(this.ui[name as keyof typeof homeEntrances], () => enter());
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.leagueChanged, this.PartUI_League);
    this.AddObserver(Evt.leagueActPointsChanged, this.PartUI_League);
    this.AddObserver(Evt.leagueOwnRecordChanged, this.PartUI_Mine);
    this.AddObserver(Evt.leagueMembersChanged, this.PartUI_Btn);
    this.AddObserver(Evt.battleEndedWithoutResult, this.PartUI_Fighting);
    this.AddObserver(Evt.fightPhaseChanged, this.PartUI_Fighting);
    this.subscriptions.onFlag(LeagueFlag.Ins, this.OnFlag);
    this.subscriptions.onFlag(ShopFlag.Ins, this.OnFlag);
    for (const entry of [this.ui.Storage, this.ui.Boss]) visible(entry, !gGameAdp.GetData().IsIOSShopClose());
  }

  override AskServer(): void {
    MsgVD.CreateQueryLeagueInfo().send();
    MsgT7VQ2.QueryLeagueActPoint().send();
    if (this.membersAskedAt !== undefined && GetTime() - this.membersAskedAt < MEMBER_QUERY_PAUSE_MS) return;
    this.membersAskedAt = GetTime();
    MsgVD.CreateQueryLeagueMember(0, PRE_LOADING_MEMBER_NUM - 1).send();
  }

  override OnUpdateUI(): void {
    this.OnFlag();
    this.PartUI_League();
    this.PartUI_Mine();
    this.PartUI_Fighting();
  }

  ReloginClearData(): void {
    this.membersAskedAt = undefined;
  }

  protected OnTimer(): void {
    this.PartUI_Level();
    this.PartUI_Countdowns();
    // The notice waits for the end of a battle, and a new king sees the ladder's own promotion first.
    const isInFront = UIMgr.Ins.IsWndVisible(WND.WndFamilyMain2) && !UIMgr.Ins.IsWndVisible(WND.WndFamilyKingMain);
    if (isInFront) WndFamilyLeaderFightAppoint.Ins.IsNeedOpen();
  }

  private PartUI_League(): void {
    const { ui } = this;
    const league = ZXLeagueMgr.Ins.GetLeagueInfo();
    if (!league) return;
    ui.total_fund.text = String(league.auctionFund);
    ui.FamilyName.text = league.name || strGet(NO_NAME);
    ui.leagueLev0.text = String(league.nLev);
    ui.FamilyAnnounce.text = league.announce || strGet(NO_ANNOUNCEMENT);
    this.PartUI_Box();
    this.PartUI_Level();
    this.PartUI_Btn();
  }

  private PartUI_Box(): void {
    const [{ ui }, mgr, stage] = [this, ZXLeagueMgr.Ins, s_league_box_stage.Ins.GetCurBoxLev()];
    const [reached, next, points] = [mgr.GetLeagueBoxCanGet(stage), mgr.GetLeagueBoxUnlocking(stage), mgr.GetLeagueActPoint(stage)];
    if (!reached || !next) return;
    ui.proBar.value = Math.floor((100 * points) / (next.sk_unlock_activity || 1));
    ui.barVal.text = `${points}/${next.sk_unlock_activity}`;
    ui.btnBox.label = ui.boxLev.text = strFormat(BOX_LEVEL, reached.sk_box_lev);
  }

  private PartUI_Mine(): void {
    const { ui } = this;
    const medal = s_league_job_buff.Ins.Query(ownMedalLev());
    ui.leagueLev1.text = medal ? strFormat(OWN_TITLE, medal.sk_name) : '';
    const own = ZXLeagueMgr.Ins.GetLeagueUserInfo();
    visible(ui.btnRename, hasRight(LeagueRight.rename));
    if (!own) return;
    ui.activity.text = String(own.nWeekPoinit);
    ui.FamilyKing.icon = own.medalLev < FIRST_RANKED_MEDAL ? 'ywmain008_50_4_1_png' : 'ywmain008_50_4_2_png';
  }

  private PartUI_Btn(): void {
    const { ui } = this;
    const king = ZXLeagueMgr.Ins.GetLeagueKing();
    const isHolyLandOpen = GetSrvOpenDay() >= s_config.Ins.QueryVal('HOLY_LAND_OPEN_MAP_DAY') && FuncOpen(Func.holyLand);
    ui.svrName.text = ZXAccMgr.Ins.SELSVRNAME;
    SetUserNameWithGrowthVip(ui.kingName, king?.name ?? '', king?.growthVip);
    SetNameFrame(ui.namecard, king?.u32NameFrame ?? 0);
    visible(ui.none_king, !king);
    visible(ui.HolyLand, isHolyLandOpen);
    visible(ui.Honor, !isHolyLandOpen);
    this.PartUI_Countdowns();
  }

  private PartUI_Fighting(): void {
    showFighting(this.ui.FamilyMap, !!BtlTypeMgr.Ins.GetBtlByType(MapType.leagueBattle, BtlKind.normal));
    showFighting(this.ui.FamilyKing, !!runningBattleOf(Func.familyKing));
  }

  private PartUI_Level(): void {
    const { ui } = this;
    const next = ZXLeagueMgr.Ins.LeagueLev + 1;
    const hasNext = !!s_league_lev.Ins.Query(next);
    visible(ui.btnLev, hasNext);
    visible(ui.lbl_time, hasNext);
    ui.lbl_top.text = strGet(hasNext ? NEXT_LEVEL_IN : HIGHEST_LEVEL);
    if (hasNext) showLevelCountdown(ui.lbl_time, ZXLeagueMgr.Ins.GetLeagueLevUpLeftTime(next));
  }

  private PartUI_Countdowns(): void {
    const { ui } = this;
    if (ui.Honor.visible) {
      const leftMs = msUntilSrvDay(FamilyOfferRewardMgr.Ins.GetEndDay());
      if (leftMs <= 0) DoUpdateSrvOpenDay();
      ui.HonorTime.text = getTimeLeft2Str(Math.max(0, leftMs));
    }
    if (ui.HolyLand.visible) ui.HolyLandTime.text = getTimeLeft2Str(ZXActivityMapMgr.Ins.GetHolyLandLeftTime());
    showFundCountdown(ui.lbl_left, ui.lbl_prg);
  }

  private OnFlag(): void {
    const { ui } = this;
    const flag = LeagueFlag.Ins;
    visible(ui.FlagAuction, flag.GetFlag(E_LEAGUE_FUNC_TYPE.e_league_auction));
    visible(ui.FlagStorage, flag.GetFlag(E_LEAGUE_FUNC_TYPE.e_league_box));
    visible(ui.FlagKing, flag.GetFlag(E_LEAGUE_FUNC_TYPE.e_league_king) || ShopFlag.Ins.GetFlag(ShopType.league));
    visible(ui.FlagHolyLand, flag.GetFlag(E_LEAGUE_FUNC_TYPE.e_league_holyland));
    visible(ui.FlagHonor, flag.GetFlag(E_LEAGUE_FUNC_TYPE.e_league_glory));
  }
}

registerWindow('WndFamilyMain2', WndFamilyMain2, homeParts);
registerEntrance(Func.league, { inCity: true, open: () => WndFamilyMain2.Ins.OpenWindow() });
