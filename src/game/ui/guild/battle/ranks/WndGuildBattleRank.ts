import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_guild_battle_gift } from '#game/data/tables/s_guild_battle_gift';
import { s_pk_daypos_award, type s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { MsgGuild } from '#game/msg/MsgGuild';
import { SetRankPosFlag } from '#game/ui/common/main/badges';
import { openRules } from '#game/ui/common/openTips';
import { auctionLotsOf } from '#game/ui/pvp/rankings/placeRewards';
import { ownLine, playerLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import { GoodsTbl, goodsOf } from '../../boss/GoodsTbl';
import { PlaceGoodsTbl } from '../../boss/PlaceGoodsTbl';
import { closeWithGuild } from '../../home/guildWindows';
import { ZXGuildMgr } from '../../home/ZXGuildMgr';
import { rewardBatch } from '../forts/fortRewards';
import { ZXGuildBattleMgr } from '../ZXGuildBattleMgr';
import { GuildLineTbl, ownGuildLine } from './GuildLineTbl';
import { showSides, sideParts } from './sides';
import { showFighterLine, WndGuildBattleRank_Tbl_Report } from './WndGuildBattleRank_Tbl_Report';
import { WndGuildBattleRank_WeekTbl_Result } from './WndGuildBattleRank_WeekTbl_Result';

const RULES = 410000381;
const NO_OPPONENT = 410000377;
const TITLES = [410000389, 410000391, 440000142, 440000143];
const [RANKING_PAGES, REWARD_PAGES] = [
  [440000146, 440000147],
  [440000148, 440000149],
];
/** One for each page of the week's rewards. */
const [REWARD_CAPTIONS, REWARD_NOTES] = [
  [440000144, 440000145],
  [440000150, 440000151],
];

enum Tab {
  today,
  battleRewards,
  week,
  weekRewards,
}

const RANKING_OF: Readonly<Partial<Record<Tab, number>>> = { [Tab.today]: Ranking.guildFort, [Tab.week]: Ranking.guildBattle };

const parts = {
  ...sideParts,
  title: Label,
  btnTab: each(ToggleButton, 0, 3),
  btnPag: each(ToggleButton, 0, 1),
  btnRule: Button,
  gDailyReport: Group,
  DataList: rows(WndGuildBattleRank_Tbl_Report),
  noPlayer: UIComponent,
  gPos0: Component,
  myEmpty0: UIComponent,
  gDailyReward: Group,
  itemList0: rows(GoodsTbl),
  itemList1: rows(GoodsTbl),
  itemList2: rows(GoodsTbl),
  itemList3: rows(GoodsTbl),
  gWeek: Group,
  gWeekTop: Group,
  DataList1: rows(GuildLineTbl),
  noGuild: UIComponent,
  myTbl: Component,
  gWeekReport: Group,
  DataList2: rows(WndGuildBattleRank_WeekTbl_Result),
  g_none: UIComponent,
  gWeekReward: Group,
  DataList3: rows(PlaceGoodsTbl),
  titleReward: Label,
  desc: Label,
  myPos: Label,
  myReward: rows(GoodsTbl),
};

/** Looks back on the guild battle: today's pairing and its players, the week's guilds and results, and the rewards of both. */
export class WndGuildBattleRank extends UIBase<typeof parts> {
  static get Ins(): WndGuildBattleRank {
    return singleton(this);
  }

  private tab = Tab.today;
  /** The open page. Each tab of the week has two. */
  private page = 0;

  Open(tab: number): void {
    this.tab = tab;
    UIMgr.Ins.OpenWindow(WND.WndGuildBattleRank);
  }

  get IsAuction(): boolean {
    return this.page !== 0;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(this.ui.btnPag, (page) => this.OnBtnPag(page));
    this.tap(this.ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    this.page = 0;
    this.AddObserver(Evt.rankingArrived, ({ data }) => data === RANKING_OF[this.tab] && this.OnUpdateUI());
    this.AddObserver(Evt.guildBattlePairingChanged, () => this.tab === Tab.today && this.OnUpdateUI());
    this.AddObserver(Evt.guildBattleGroupLogArrived, () => this.tab === Tab.week && this.OnUpdateUI());
    closeWithGuild(this);
  }

  override AskServer(): void {
    for (const topType of Object.values(RANKING_OF)) ZXToptenzMgr.Ins.UpdateData(topType);
    MsgGuild.CreateQueryGuildBattleInfo().send();
    ZXGuildBattleMgr.Ins.QueryGroupLog();
  }

  override OnUpdateUI(): void {
    const { ui, tab, page } = this;
    ui.title.text = strGet(TITLES[tab]);
    selectOnly(ui.btnTab, tab);
    selectOnly(ui.btnPag, page);
    for (const [n, button] of ui.btnPag.entries()) button.label = strGet((tab === Tab.week ? RANKING_PAGES : REWARD_PAGES)[n]);
    visible(ui.gDailyReport, tab === Tab.today);
    visible(ui.gDailyReward, tab === Tab.battleRewards);
    visible(ui.gWeek, tab >= Tab.week);
    visible(ui.gWeekTop, tab === Tab.week && !page);
    visible(ui.gWeekReport, tab === Tab.week && !!page);
    visible(ui.gWeekReward, tab === Tab.weekRewards);
    if (tab === Tab.today) this.PartUI_Today();
    else if (tab === Tab.battleRewards) this.PartUI_BattleRewards();
    else if (tab === Tab.week) this.PartUI_Week();
    else this.PartUI_WeekRewards();
  }

  private PartUI_Today(): void {
    const { ui } = this;
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    if (!guild) return;
    const pairing = ZXGuildBattleMgr.Ins.GroupInfo;
    const ours = pairing?.GetGBInfo(true) ?? { id: guild.idGuild, sName: guild.guildName, power: guild.battlePower };
    showSides(ui, [ours, pairing?.GetGBInfo(false) ?? { id: 0, sName: strGet(NO_OPPONENT), power: 0 }], pairing?.idWiner ?? 0);
    const players = ZXToptenzMgr.Ins.playersOf(Ranking.guildFort);
    fillList(
      ui.DataList,
      players.map((row) => ({ ...playerLine(row), guildName: row.guildName })),
    );
    visible(ui.noPlayer, ZXToptenzMgr.Ins.isEmpty(Ranking.guildFort));
    const own = ownLine(Ranking.guildFort);
    const isRanked = players.length > 0 && own.place > 0;
    visible(ui.gPos0, isRanked);
    visible(ui.myEmpty0, !isRanked);
    showFighterLine(ui.gPos0, { ...own, guildName: guild.guildName });
  }

  private PartUI_BattleRewards(): void {
    const { ui } = this;
    const gifts = s_guild_battle_gift.Ins.Query(rewardBatch());
    fillList(ui.itemList0, goodsOf(gifts?.sk_per_win_gift ?? 0));
    fillList(ui.itemList1, goodsOf(gifts?.sk_per_lose_gift ?? 0));
    fillList(ui.itemList2, auctionLotsOf(gifts?.sk_auction_win_gift ?? 0));
    fillList(ui.itemList3, auctionLotsOf(gifts?.sk_auction_lose_gift ?? 0));
  }

  private PartUI_Week(): void {
    const { ui } = this;
    const results = ZXGuildBattleMgr.Ins.GroupLogList.filter(({ idGuild1, idGuild2 }) => idGuild1 || idGuild2);
    fillList(ui.DataList1, ZXToptenzMgr.Ins.guildsOf(Ranking.guildBattle));
    visible(ui.noGuild, ZXToptenzMgr.Ins.isEmpty(Ranking.guildBattle));
    showRankLine(ui.myTbl, ownGuildLine(Ranking.guildBattle, ZXToptenzMgr.Ins.GetMyVal(Ranking.guildBattle)));
    fillList(ui.DataList2, results);
    visible(ui.g_none, !results.length);
  }

  /** In the rows of this ranking `sk_cond_gift` holds the members' items, and `sk_gift` the lots for the auction. */
  private PartUI_WeekRewards(): void {
    const { ui } = this;
    const goods = (band: s_pk_daypos_award_item) => (this.IsAuction ? auctionLotsOf(band.sk_gift) : goodsOf(band.sk_cond_gift));
    const place = ZXToptenzMgr.Ins.GetMyPos(Ranking.guildBattle);
    const own = s_pk_daypos_award.Ins.FilterAward(Ranking.guildBattle, place, rewardBatch());
    ui.titleReward.text = strGet(REWARD_CAPTIONS[this.page]);
    ui.desc.text = strGet(REWARD_NOTES[this.page]);
    fillList(
      ui.DataList3,
      s_pk_daypos_award.Ins.QueryAll(Ranking.guildBattle, rewardBatch()).map((places) => ({ places, goods: goods(places) })),
      this.page,
    );
    SetRankPosFlag(ui.myPos, place);
    fillList(ui.myReward, own ? goods(own) : []);
  }

  private OnBtnTab(tab: Tab): void {
    if (tab !== this.tab) {
      ZXToptenzMgr.Ins.UpdateData(RANKING_OF[this.tab] ?? 0);
      this.tab = tab;
      this.page = 0;
    }
    this.OnUpdateUI();
  }

  private OnBtnPag(page: number): void {
    if (this.tab === Tab.week && this.page && !page) ZXToptenzMgr.Ins.UpdateData(Ranking.guildBattle);
    this.page = page;
    this.OnUpdateUI();
  }
}

registerWindow('WndGuildBattleRank', WndGuildBattleRank, parts, DIALOG);
