/*
 * Shows rankings of the mine and the rewards for them, with the player's or his guild's own line
 * below. `mTab` and `mPage` together select an entry of `TABS`, and that entry decides which
 * ranking is requested, which headings appear and whether places or rewards are listed. `Open`
 * sets both before the window opens, `AskServer` requests the ranking, and its arrival leads back
 * to `OnUpdateUI`. A new page therefore needs little more than an entry in `TABS`, as long as its
 * button exists.
 */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { NumValFormate, PowerFormate } from '#game/data/text/numberTexts';
import { GetSrvOpenDay } from '#game/model/time';
import { MsgGuild } from '#game/msg/MsgGuild';
import { ZXSvrActiveTaskMgr } from '#game/ui/activity/serverTasks/ZXSvrActiveTaskMgr';
import { IsMe } from '#game/ui/common/main/players';
import { openRules } from '#game/ui/common/openTips';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { RankRow } from '#game/ui/pvp/rankings/RankRow';
import { guildLine, ownLine, playerLine, type RankLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import { KuangBattleMgr } from './KuangBattleMgr';
import { closeOnLeavingGuild } from './mineWindows';
import { MINE_TASK } from './veins';
import { showReward, WndMineRewardTbl } from './WndMineRewardTbl';

const WEEKLY_POINTS = 20010413;
const PERSONAL = 0;
/** Counted from 0. */
const LAST_PLACE = 19;

/**
 * A page is either a ranking or a list of rewards. `rewardTitle` alone makes the difference, so
 * setting it on a ranking page would hide the ranking.
 */
interface RankPage {
  readonly topType: number;
  /** Text ids of the headings over the names and over the points. */
  readonly columns: readonly [number, number];
  readonly heading: number;
  /** Only on pages with rewards. */
  readonly rewardTitle?: number;
}

/**
 * The shared half of each pair of pages. Ranking and rewards use the same `topType`, because the
 * reward page needs the player's place in that ranking.
 */
const players = { topType: Ranking.mine, columns: [20010405, 20010406] } as const;
const guildsDay = { topType: Ranking.mineGuildsDay, columns: [20010407, 20010408] } as const;
const guildsWeek = { topType: Ranking.mineGuildsWeek, columns: [20010409, 20010410] } as const;

/** One tab for the rankings of players, one for those of guilds. `labels` are the texts of the buttons between the pages. */
const TABS: readonly { rules: number; labels: readonly number[]; pages: readonly RankPage[] }[] = [
  {
    rules: 20010420,
    labels: [20010351, 20010352],
    pages: [
      { ...players, heading: 20010417 },
      { ...players, heading: 20010419, rewardTitle: 560015572 },
    ],
  },
  {
    rules: 20010401,
    labels: [20010361, 20010362, 20010363, 20010364],
    pages: [
      { ...guildsDay, heading: 20010416 },
      { ...guildsDay, heading: 20010418, rewardTitle: 560015570 },
      { ...guildsWeek, heading: 20010416 },
      { ...guildsWeek, heading: 20010418, rewardTitle: 560015571 },
    ],
  },
];

/**
 * The four buttons 0 to 3 are as many as the longest `labels` in `TABS` needs. A fifth page would
 * need another button.
 */
const parts = {
  btnTab: each(ToggleButton, 0, 3),
  g_toptenz: UIComponent,
  top1: Label,
  t: each(Label, 1, 4),
  list: rows(RankRow),
  noRank: UIComponent,
  my_tbl: Component,
  g_reward: UIComponent,
  top2: Label,
  reward_title: Label,
  list_reward: rows(WndMineRewardTbl),
  my_tbl0: Component,
  btnRule: Button,
};

/** The rankings of players and of guilds in the mine, and their rewards. */
export class WndMineRankReward extends UIBase<typeof parts> {
  static get Ins(): WndMineRankReward {
    return singleton(this);
  }

  /**
   * `mTab` is the index of the group in `TABS` and is set by `Open`; the buttons in the window
   * change only `mPage`.
   */
  private mTab = PERSONAL;
  private mPage = 0;
  /** The day (counted from the server's first) on which the guild's record was last requested. */
  private mLastQueryDay = 0;

  Open(tab = PERSONAL, page = 0): void {
    this.mTab = tab;
    this.mPage = page;
    UIMgr.Ins.OpenWindow(WND.WndMineRankReward);
  }

  GetToptenzType(): number {
    // 0 if `mTab` and `mPage` lead to no page.
    return this.page?.topType ?? 0;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (page) => this.OnBtnTab(page));
    this.tap(this.ui.btnRule, () => openRules(TABS[this.mTab].rules));
  }

  override OnInit(): void {
    for (const event of [Evt.rankingArrived, Evt.serverTasksChanged, Evt.serverTaskStateChanged]) this.AddObserver(event, this.OnUpdateUI);
    closeOnLeavingGuild(this, this.OnUpdateUI);
  }

  override AskServer(): void {
    // Both ends are included, so places 0 to 19 are twenty lines.
    ZXToptenzMgr.Ins.UpdateData(this.GetToptenzType(), 0, LAST_PLACE);
  }

  override OnUpdateUI(): void {
    const { ui, page } = this;
    // An index outside `TABS` or its pages gives no page; the window then stays as it is.
    if (!page) return;
    const { labels } = TABS[this.mTab];
    for (const [n, tab] of ui.btnTab.entries()) {
      // Tabs have different numbers of pages. On the tab for players, buttons 2 and 3 have no
      // label and are hidden.
      visible(tab, n < labels.length);
      tab.label = n < labels.length ? strGet(labels[n]) : '';
    }
    selectOnly(ui.btnTab, this.mPage);
    const isWeekly = page.topType === Ranking.mineGuildsWeek;
    [ui.t[1].text, ui.t[2].text] = page.columns.map(strGet);
    // The third and fourth texts belong to the weekly ranking of guilds. Elsewhere one is hidden
    // and the other emptied.
    visible(ui.t[3], isWeekly);
    ui.t[4].text = isWeekly ? strFormat(WEEKLY_POINTS, KuangBattleMgr.Ins.GetMyWeekPoint()) : '';
    visible(ui.g_toptenz, !page.rewardTitle);
    visible(ui.g_reward, !!page.rewardTitle);
    if (page.rewardTitle) this.PartUI_Rewards(page, page.rewardTitle);
    else this.PartUI_List(page);
  }

  override OnHideWindow(): void {
    this.mTab = PERSONAL;
    this.mPage = 0;
  }

  ReloginClearData(): void {
    this.OnHideWindow();
    this.mLastQueryDay = 0;
  }

  private get page(): RankPage | undefined {
    return TABS[this.mTab]?.pages[this.mPage];
  }

  private OnBtnTab(page: number): void {
    // Must be set first, since both the drawing and the request find their ranking through it.
    // What is already known is drawn at once, before the answer comes.
    this.mPage = page;
    this.OnUpdateUI();
    this.AskServer();
  }

  private PartUI_List({ topType, heading }: RankPage): void {
    const { ui } = this;
    const lines = this.linesOf(topType);
    ui.top1.text = strGet(heading);
    fillList(ui.list, lines);
    visible(ui.noRank, ZXToptenzMgr.Ins.isEmpty(topType));
    MoveListFocus(ui.list, 0, 0);
    showRankLine(ui.my_tbl, this.ownLineAmong(lines, topType));
  }

  private PartUI_Rewards({ topType, heading }: RankPage, title: number): void {
    const [{ ui }, tasks, awards] = [this, ZXSvrActiveTaskMgr.Ins, s_pk_daypos_award.Ins];
    // Batch 0 applies until the task is over; from then on the current odd or even week chooses
    // the rewards. The list and the player's own reward must use the same batch, or they would
    // contradict each other.
    const batch = tasks.TaskOver(MINE_TASK) ? tasks.ODD_OR_EVEN_WEEK : 0;
    ui.top2.text = strGet(heading);
    ui.reward_title.text = strGet(title);
    fillList(ui.list_reward, awards.QueryAll(topType, batch));
    MoveListFocus(ui.list_reward, 0, 0);
    // The player's place is looked up as on the ranking page. If he isn't in the ranking, the
    // awards are searched with place -1.
    showReward(ui.my_tbl0, awards.FilterAward(topType, this.ownLineAmong(this.linesOf(topType), topType).place, batch));
  }

  private linesOf(topType: number): RankLine[] {
    const rankings = ZXToptenzMgr.Ins;
    // The tab, not `topType`, decides between guilds and players, so a page must stand under the
    // tab that fits its ranking.
    if (this.mTab !== PERSONAL) return rankings.guildsOf(topType).map(guildLine);
    // The player's own row gets 'me' in place of the row's data as its face.
    return rankings.playersOf(topType).map((row) => ({ ...playerLine(row), face: IsMe(row.idRole) ? 'me' : row }));
  }

  /** If the player is not in the ranking, his line has no place. His points are taken from the mine's own data then. */
  private ownLineAmong(lines: readonly RankLine[], topType: number): RankLine {
    // Compares places, not names. If the own place is 25 but the lines end at 20, nothing matches
    // and the line is put together below.
    const known = lines.find(({ place }) => place === ZXToptenzMgr.Ins.GetMyPos(topType));
    if (known) return known;
    // This runs at every redraw, so the day is remembered to send the request at most once per
    // server day. `ReloginClearData` sets the day to 0 so that the next login asks again.
    if (this.mLastQueryDay !== GetSrvOpenDay()) MsgGuild.CreateMSGGUILD_GUILD_MYINFO_REQ().send();
    this.mLastQueryDay = GetSrvOpenDay();
    const [mines, guild] = [KuangBattleMgr.Ins, ZXGuildMgr.Ins.GetMyGuildInfo()];
    // The later fields replace those from `ownLine`: -1 marks the missing place, and the score
    // comes from the mine's daily points.
    if (this.mTab === PERSONAL) return { ...ownLine(topType), place: -1, score: NumValFormate(mines.GetMyDailyPoint()) };
    const points = topType === Ranking.mineGuildsWeek ? mines.GetGuildWeekPoint() : mines.GetGuildDailyPoint();
    // Without a guild the line still appears, with an empty name and a power of 0.
    return { place: -1, name: guild?.guildName ?? '', power: PowerFormate(guild?.battlePower ?? 0), score: NumValFormate(points) };
  }
}

registerWindow('WndMineRankReward', WndMineRankReward, parts, DIALOG);
