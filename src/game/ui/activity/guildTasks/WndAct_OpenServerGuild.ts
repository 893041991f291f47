import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Ranking } from '#wire/Ranking';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { sortedLines } from '../frame/page/lines';
import { registerActs } from '../frame/registry';
import {
  actToShow,
  BOSS_RANKING,
  FOUNDER_TASKS,
  hasClaim,
  hasCompetitionDot,
  LEVEL_RANKING,
  OPEN_SERVER_GUILD_ACT,
  TASK_LISTS,
} from './competition';
import { guildPlacesOf, WndAct_OpenServerGuild_Tbl, WndAct_OpenServerGuild_ToptenzTbl } from './competitionRows';

const UNRANKED = 20003106;
const TAB_NAMES = [320000243, 320000244];
const JOB_REWARDS_TAB = 1;

const TOP_TYPES: Readonly<Record<number, number | undefined>> = { [BOSS_RANKING]: Ranking.guildBoss, [LEVEL_RANKING]: Ranking.guildLevel };

const parts = {
  g_create: Group,
  list_create: rows(WndAct_OpenServerGuild_Tbl),
  g_actinfo: Group,
  btnTab: each(ToggleButton, 0, 1),
  flag_tab: each(UIComponent, 0, 1),
  list_actinfo: rows(WndAct_OpenServerGuild_Tbl),
  g_toptenz: Group,
  g_task: Group,
  list_task: rows(WndAct_OpenServerGuild_Tbl),
  list_toptenz: rows(WndAct_OpenServerGuild_ToptenzTbl),
  my_pos: Label,
  btnToptenzReward: Button,
};

/** The first unclaimed line of each activity, or its last line. */
const currentLines = (acts: readonly number[]) =>
  acts.flatMap((ActID) => {
    const AItem = ActInfoMgr.Ins.QueryDoing(ActID);
    return AItem ? { ActID, AItem, isAlone: true } : [];
  });

/** The guilds' competition: the founder's three tasks, two lists of tasks, or one of two rankings. */
export class WndAct_OpenServerGuild extends ActPage<typeof parts> {
  static get Ins(): WndAct_OpenServerGuild {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_OpenServerGuild,
    act: actToShow,
    countdown: 'end',
    redraw: { acts: OPEN_SERVER_GUILD_ACT, events: [Evt.rankingArrived, Evt.guildRecordChanged] },
  };

  GetOneCanGet(): boolean {
    return OPEN_SERVER_GUILD_ACT.some(hasClaim);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(this.ui.btnToptenzReward, () => this.OnBtnToptenzReward());
  }

  override OnInit(): void {
    for (const list of [this.ui.list_actinfo, this.ui.list_toptenz]) MoveListFocus(list, 0, 0);
  }

  override AskServer(): void {
    if (this.mtopTenType) for (const topType of [Ranking.guildBoss, Ranking.guildLevel]) ZXToptenzMgr.Ins.UpdateData(topType);
  }

  override OnUpdateUI(): void {
    const { ui, mActID } = this;
    visible(ui.g_create, FOUNDER_TASKS.includes(mActID));
    visible(ui.g_actinfo, TASK_LISTS.includes(mActID));
    visible(ui.g_toptenz, !!this.mtopTenType);
    if (this.mtopTenType) this.PartUI_Toptenz();
    else if (TASK_LISTS.includes(mActID)) this.PartUI_List();
    else fillList(ui.list_create, currentLines(FOUNDER_TASKS));
  }

  override OnHideWindow(): void {
    for (const list of [this.ui.list_actinfo, this.ui.list_toptenz]) fillList(list, []);
  }

  private get mtopTenType(): number {
    return TOP_TYPES[this.mActID] ?? 0;
  }

  private PartUI_List(): void {
    const { ui } = this;
    for (const [tab, actId] of TASK_LISTS.entries()) {
      ui.btnTab[tab].label = strGet(TAB_NAMES[tab]);
      ui.btnTab[tab].selected = actId === this.mActID;
      visible(ui.flag_tab[tab], hasClaim(actId));
    }
    fillList(ui.list_actinfo, sortedLines(this.mActID));
  }

  private PartUI_Toptenz(): void {
    const { ui, mtopTenType } = this;
    visible(ui.g_task, this.mActID === BOSS_RANKING);
    fillList(ui.list_task, currentLines([BOSS_RANKING]));
    fillList(ui.list_toptenz, guildPlacesOf(mtopTenType));
    ui.my_pos.text = String(ZXToptenzMgr.Ins.GetMyPos(mtopTenType) || strGet(UNRANKED));
  }

  private OnBtnTab(tab: number): void {
    this.mActID = TASK_LISTS[tab];
    this.redraw();
  }

  private OnBtnToptenzReward(): void {
    if (this.mtopTenType === Ranking.guildBoss) getWnd('WndGuildBossRank').Open(JOB_REWARDS_TAB, false);
    else getWnd('WndGuildLevRank').Open();
  }
}

const hasAnyClaim = () => WndAct_OpenServerGuild.Ins.GetOneCanGet();

registerWindow('WndAct_OpenServerGuild', WndAct_OpenServerGuild, parts);
registerActs(OPEN_SERVER_GUILD_ACT, { page: 'WndAct_OpenServerGuild', family: true, onlyDot: hasCompetitionDot });
registerActs(FOUNDER_TASKS, { sharedTab: true });
registerActs(TASK_LISTS, { sharedTab: true });
registerActs(Act.guildCompetition, {
  ownWindow(competition) {
    const actId = actToShow(competition);
    if (actId) getWnd('WndActMain').OpenForAct(actId);
  },
  entrance: { dot: hasAnyClaim },
});
registerEntrance(Func.guildCompetition, {
  open: () => getWnd('WndActMain').OpenForAct(Act.guildCompetition),
  dot: (func) => FuncOpen(func) && hasAnyClaim(),
});
