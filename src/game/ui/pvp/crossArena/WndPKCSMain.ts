import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_config } from '#game/data/tables/s_config';
import { s_cs_arena_rank } from '#game/data/tables/s_cs_arena_rank';
import { FuncOpen } from '#game/flag/check';
import { PKCSFlag } from '#game/flag/pvp/PKCSFlag';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { MainCommon } from '#game/ui/common/MainCommon';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { leadTo } from '#game/ui/leadTo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { ArenaFront, frontParts, OPPONENT_SLOTS, type Opponent } from '../arena/ArenaFront';
import { WndPKDef } from '../arena/WndPKDef';
import { WndPKMain2 } from '../arena/WndPKMain2';
import { WndPKRecord } from '../arena/WndPKRecord';
import { nameWithServer } from '../rankings/ToptenzUserInfo';
import { ZXToptenzMgr } from '../rankings/ZXToptenzMgr';
import { CSTargeInfo } from './CSTargeInfo';
import { lookUp } from './lookUp';
import { seasonCountdown } from './seasonTexts';
import { WndPKCSRankUp } from './WndPKCSRankUp';
import { WndPKCSReward } from './WndPKCSReward';
import { WndPKCSToptenz } from './WndPKCSToptenz';
import { ZXPKCSMgr } from './ZXPKCSMgr';

const RULES = 10000296;
const POINTS = 320000424;
const PLACE = 320000425;
const REFRESH_IN = 320000430;
const REFRESH_TOO_SOON = 320000431;
const STILL_MATCHING = 320000432;
const FULL_BAR = 100;

const parts = {
  ...frontParts,
  g_show: UIComponent,
  g_lock: UIComponent,
  end_time: Label,
  rank_name: Label,
  rank_icon: Image,
  rank_point_num: Label,
  rank_point_bar: ProgressBar,
  rank_point_beg: Label,
  rank_point_end: Label,
  rank_ani1: UIComponent,
  rank_ani2: UIComponent,
  g_mypos: UIComponent,
  g_nopos: UIComponent,
  my_pos_desc: Label,
  my_pos: Label,
  fight_item_num: Label,
  btnAddItem: Button,
  btnPKLoopAct: Button,
  g_refresh_time: UIComponent,
  refresh_time: Label,
  flag_form: UIComponent,
  flag_reward: UIComponent,
};

/** The cross-server arena: the player's tier and score, and three opponents. It is locked outside the season and its opening hours. */
export class WndPKCSMain extends ArenaFront<typeof parts> {
  static get Ins(): WndPKCSMain {
    return singleton(this);
  }

  private mOpen = false;
  private mDuringMatch = false;
  /** Set when the player has reached a new tier but has not seen its animation. It waits until the battle result has closed. */
  private rankUpWaits = false;
  private readonly refreshing = new RequestGuard(Evt.csArenaRecordArrived);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndPKCSMain);
  }

  OnRankUPAnimation(): void {
    this.rankUpWaits = true;
    this.playRankUp();
  }

  GetTarget(slot: number): CSTargeInfo | PlayerInfo | undefined {
    const id = targetIds()[slot];
    return id ? ZXPKCSMgr.Ins.opponent(id, false) : undefined;
  }

  /** Requests the first opponent whose details are missing. When they arrive, this is called again for the next one. */
  QueryTarget(): void {
    const missing = targetIds().find((id) => id && !ZXPKCSMgr.Ins.opponent(id));
    if (missing && ZXPKCSMgr.Ins.InSeason()) lookUp(missing);
  }

  ReloginClearData(): void {
    this.mOpen = this.mDuringMatch = this.rankUpWaits = false;
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    const { ui } = this;
    this.tap(ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES));
    this.tap(ui.btnReward, () => WndPKCSReward.Ins.Open());
    this.tap(ui.btnToptenz, () => WndPKCSToptenz.Ins.Open());
    this.tap(ui.btnRecord, () => WndPKRecord.Ins.Open(Ranking.csArena));
    this.tap(ui.btnAddItem, openTicketAct);
    this.tap(ui.btnPKLoopAct, openTicketAct);
    this.tap(ui.btnRefresh, () => this.OnBtnRefresh());
    this.tap(ui.btnPK, () => this.OnBtnPK());
    this.tap(ui.btnPKCS, () => this.selectTab('btnPKCS'));
  }

  override OnInit(): void {
    super.OnInit();
    const arena = ZXPKCSMgr.Ins;
    this.AddObserver(Evt.mapProgressChanged, ({ data: types }) => types?.includes(MapType.csArena) && this.PartUI_Fights());
    this.AddObserver(Evt.csArenaRecordArrived, this.OnRecord);
    this.AddObserver(Evt.csArenaSeasonArrived, this.OnUpdateUI);
    this.AddObserver(Evt.csArenaOpponentStored, this.OnOpponent);
    this.AddObserver(Evt.playerDetailsArrived, this.OnOpponent);
    this.AddObserver(Evt.rankingArrived, ({ data }) => data === Ranking.csArena && this.PartUI_Me());
    this.subscriptions.on(AttrObser, arena.ticket, this.PartUI_Tickets);

    this.mOpen = arena.isOpen;
    this.OnSecond();
    this.mDuringMatch = !!arena.GetUserInfo().bDuringMatch;
  }

  override AskServer(): void {
    // This also brings the player's own place, which his last fight may have changed.
    ZXToptenzMgr.Ins.UpdateData(Ranking.csArena, 0, 0, true);
    this.findOpponents();
  }

  override OnUpdateUI(): void {
    visible(this.ui.g_show, this.mOpen);
    visible(this.ui.g_lock, !this.mOpen);
    if (this.mOpen) {
      this.PartUI_Me();
      this.PartUI_Fights();
    }
    for (const slot of OPPONENT_SLOTS) this.PartUI_Target(slot);
    this.PartUI_Tickets();
    this.selectTab('btnPKCS');
    this.PartUI_Flags();
  }

  private OnRecord(): void {
    const isMatching = !!ZXPKCSMgr.Ins.GetUserInfo().bDuringMatch;
    if (this.mDuringMatch && !isMatching) this.QueryTarget();
    this.OnUpdateUI();
    this.mDuringMatch = isMatching;
  }

  private OnOpponent({ data: id }: Heard<'csArenaOpponentStored' | 'playerDetailsArrived'>): void {
    this.QueryTarget();
    for (const slot of OPPONENT_SLOTS) if (targetIds()[slot] === id) this.PartUI_Target(slot);
  }

  protected OnSecond(): void {
    const { ui } = this;
    const waitS = refreshWaitS();
    ui.end_time.text = seasonCountdown('closeDate', 'rewardDate', 'endDate');
    visible(ui.g_refresh_time, waitS > 0);
    if (waitS > 0) ui.refresh_time.text = strFormat(REFRESH_IN, waitS);
    this.playRankUp();
    if (this.mOpen === ZXPKCSMgr.Ins.isOpen) return;
    this.mOpen = !this.mOpen;
    this.findOpponents();
    this.OnUpdateUI();
  }

  /** Requests the details of the opponents or, if the player has none yet, his first opponents. */
  private findOpponents(): void {
    this.QueryTarget();
    if (this.mOpen && !targetIds().some(Boolean) && refreshWaitS() <= 0) this.refreshing.send(MsgCommon.CreateCSRefreshTarget());
  }

  private playRankUp(): void {
    const { ui } = this;
    if (!this.rankUpWaits || !this.curSkin?.stage || UIEffect.GetEffect(ui.rank_ani2, 'kfjjc2')) return;
    const once = (effect: string) => tmpEft.get().SetEft(effect).SetAction('d_show').SetPlayCount(1);
    UIEffect.AddEffectFront(ui.rank_ani2, once('kfjjc2').SetCB(this.OnRankUpPlayed, this));
    UIEffect.AddEffectFront(ui.rank_ani1, once('kfjjc'));
  }

  private OnRankUpPlayed(): void {
    this.rankUpWaits = false;
    WndPKCSRankUp.Ins.Open();
  }

  // ---- drawing

  private PartUI_Me(): void {
    const { ui } = this;
    const { nRank, nScore } = ZXPKCSMgr.Ins.GetUserInfo();
    const tier = s_cs_arena_rank.Ins.Query(nRank);
    if (!tier) return;
    const { sk_rank_name, sk_score_begin: begin, sk_score_end: end } = tier;
    const isTop = !s_cs_arena_rank.Ins.Query(nRank + 1);
    ui.rank_name.text = sk_rank_name;
    ui.rank_icon.source = tier.sk_rank_png;
    ui.rank_point_num.text = strFormat(POINTS, nScore);
    ui.rank_point_bar.value = isTop ? FULL_BAR : (FULL_BAR * Math.max(0, nScore - begin)) / (end - begin);
    ui.rank_point_beg.text = isTop ? '' : strFormat(POINTS, begin);
    ui.rank_point_end.text = isTop ? '' : strFormat(POINTS, end);

    const place = ZXToptenzMgr.Ins.GetMyPos(Ranking.csArena);
    visible(ui.g_mypos, !!place);
    visible(ui.g_nopos, !place);
    ui.my_pos_desc.text = sk_rank_name;
    ui.my_pos.text = strFormat(PLACE, place);
  }

  private PartUI_Fights(): void {
    const { freeFights } = ZXPKCSMgr.Ins;
    this.ui.free_fight_num.text = `${freeFights}/${s_activity_map.Ins.Query(MapType.csArena)?.sk_amount ?? 0}`;
    this.showFightCost(freeFights > 0);
  }

  private PartUI_Target(slot: number): void {
    const target = this.mOpen ? this.GetTarget(slot) : undefined;
    this.showOpponent(slot, target && opponentOf(CSTargeInfo.of(target)));
  }

  private PartUI_Tickets(): void {
    this.ui.fight_item_num.text = String(ZXPKCSMgr.Ins.tickets);
  }

  protected PartUI_Flags(): void {
    const { ui } = this;
    visible(ui.flag_record, false);
    visible(ui.flag_reward, PKCSFlag.Ins.FlagReward);
    this.showSharedDots(ZXPKCSMgr.Ins.canPayFight, ui.flag_form);
  }

  // ---- taps

  private OnBtnRefresh(): void {
    if (refreshWaitS() > 0) errorTip_strGet(REFRESH_TOO_SOON);
    else this.refreshing.send(MsgCommon.CreateCSRefreshTarget());
  }

  protected OnBtnTargetInfo(slot: number): void {
    if (this.mDuringMatch) errorTip_strGet(STILL_MATCHING);
    else WndPKDef.Ins.OpenTarget(this.GetTarget(slot));
  }

  protected OnBtnTarget(slot: number): void {
    if (!this.mOpen) return;
    if (this.mDuringMatch) {
      errorTip_strGet(STILL_MATCHING);
      return;
    }
    const target = this.GetTarget(slot);
    if (!target) return;
    const { freeFights, ticket } = ZXPKCSMgr.Ins;
    if (freeFights > 0 || MainCommon.CheckItemNum(ticket, 1, true)) getWnd('WndForm').OpenPKCS(CSTargeInfo.of(target));
    else openTicketAct();
  }

  private OnBtnPK(): void {
    this.selectTab('btnPKCS');
    if (FuncOpen(Func.arena, true)) leadTo(() => WndPKMain2.Ins.Open());
  }
}

const targetIds = () => ZXPKCSMgr.Ins.GetUserInfo().arrTargetID;
const openTicketAct = () => getWnd('WndActMain').OpenForAct(Act.pkOrder);

const refreshWaitS = (): number =>
  ZXPKCSMgr.Ins.GetUserInfo().nRefreshTime + s_config.Ins.QueryVal('CS_ARENA_REFRESH_INTERVAL') - TimeSeviceGet.Ins.NowSec;

const opponentOf = (target: CSTargeInfo): Opponent => ({
  name: target.gs_id ? nameWithServer(target.gs_id, target.name) : target.name,
  growthVip: target.growthVip,
  power: target.power,
  points: String(ZXPKCSMgr.Ins.GetTargetScore(target.id)),
  figure: target,
  godWeapon: [target.god_weapon_type, target.god_weapon_star],
});

registerWindow('WndPKCSMain', WndPKCSMain, parts);
