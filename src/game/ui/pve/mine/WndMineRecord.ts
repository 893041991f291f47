/*
 * Lists the guild's positions, its fights as attacker or defender, and the collected ore, one list
 * per tab. `AskServer` requests the data for all of them when the window needs it, and each
 * arriving answer redraws the chosen tab through `OnUpdateUI`. `linesOf` builds the lines anew
 * from the managers each time, so the window itself stores only the tab.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { MineFlag } from '#game/flag/pve/MineFlag';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { IsMe } from '#game/ui/common/main/players';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import type { EventInfo } from '#game/ui/pvp/arena/EventInfo';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Ranking } from '#wire/Ranking';
import { KuangBattleMgr } from './KuangBattleMgr';
import { closeOnLeavingGuild } from './mineWindows';
import { type RecordLine, RecordTab, WndMineRecordTbl } from './WndMineRecordTbl';

/**
 * Applies to each of the two lists of fights, after the fights of others have been left out.
 */
const MOST_FIGHTS = 11;

const parts = { list: rows(WndMineRecordTbl), g_none: UIComponent, btnTab: each(ToggleButton, 0, 3) };

/** Three lists: the fights of the player's guild in the mine, the positions that it holds, and the ore that he has collected. */
export class WndMineRecord extends UIBase<typeof parts> {
  static get Ins(): WndMineRecord {
    return singleton(this);
  }

  private m_tbl = RecordTab.positions;

  Open(tab = RecordTab.positions): void {
    // Switched on here and off again in `OnHideWindow`; the two calls belong together.
    MineFlag.Ins.SetRecordCache(true);
    this.m_tbl = tab;
    UIMgr.Ins.OpenWindow(WND.WndMineRecord);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
  }

  override OnInit(): void {
    for (const event of [Evt.pkRecordsArrived, Evt.guildMinePositionsArrived, Evt.guildMembersArrived])
      this.AddObserver(event, this.OnUpdateUI);
    closeOnLeavingGuild(this);
  }

  override AskServer(): void {
    // The list of members is needed to find out which side of a fight belongs to the guild.
    if (ZXGuildMgr.Ins.GetMyGuildInfo()) ZXGuildMgr.Ins.QueryMembers();
    // Attacks are missing here on purpose of the data: they come from the same list as the
    // defences, so one request serves both tabs.
    for (const tab of [RecordTab.positions, RecordTab.defences, RecordTab.collections]) ask(tab);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const lines = linesOf(this.m_tbl);
    // Relies on the numeric order of `RecordTab`, so renumbering it would change for which lists
    // line-ups are fetched. The check for 'event' leaves out lines that describe positions.
    for (const line of lines) if (line.tab <= RecordTab.attacks && 'event' in line) fetchOpponent(line.event);
    selectOnly(ui.btnTab, this.m_tbl);
    fillList(ui.list, lines);
    visible(ui.g_none, !lines.length);
    MoveListFocus(ui.list, 0, 0);
  }

  override OnHideWindow(): void {
    MineFlag.Ins.SetRecordCache(false);
  }

  ReloginClearData(): void {
    this.m_tbl = RecordTab.positions;
  }

  private OnBtnTab(tab: RecordTab): void {
    this.m_tbl = tab;
    // The collected ore is requested only by `AskServer`; the other tabs ask again at each tap.
    // The drawing below uses what is there already.
    if (tab !== RecordTab.collections) ask(tab);
    this.OnUpdateUI();
  }
}

function ask(tab: RecordTab): void {
  if (tab === RecordTab.positions) MsgT7VQ2.QueryGuildOreVeinCaptureList(0).send();
  else ZXPVPMgr.Ins.UpdateEvent(tab === RecordTab.collections ? Ranking.mineStones : Ranking.mine, true);
}

/** Requests the opponent's line-up now, because the player may go to his position next. */
function fetchOpponent({ atker, defender }: EventInfo): void {
  const id = IsMe(defender) ? atker : defender;
  // The list is redrawn at each arriving answer, so a line-up that is already known must not be
  // requested again.
  if (ZXPlayerMgr.Ins.QueryPlayer(id, FormType.mineDefender)) return;
  MsgT7VQ2.CreateUserDetailInfoReq(id, FormType.mineDefender, E_QUERY_INFO_TYPE.eQIT_USER).send();
}

function linesOf(tab: RecordTab): RecordLine[] {
  if (tab === RecordTab.positions) return KuangBattleMgr.Ins.GetGuildOccupy().map((held) => ({ tab, held }));
  if (tab === RecordTab.collections) return ZXPVPMgr.Ins.GetEventList(Ranking.mineStones).map((event) => ({ tab, event }));
  // Until the members have arrived, a guildmate's fight may not be recognised. That is why
  // `Evt.guildMembersArrived` also redraws the list.
  const isOurs = (idUser: number) => IsMe(idUser) || ZXGuildMgr.Ins.GetIsInGuild(idUser);
  // The list of targets has the same order as that of the fights. It contains the avatars.
  const fights = ZXPVPMgr.Ins.GetEventList(Ranking.mine).map((event, index) => ({
    tab,
    event,
    avatarUrl: ZXPVPMgr.Ins.GetTargetInfo(Ranking.mine, index)?.avatarUrl,
  }));
  // Filtering has to come after the avatars are attached, since they are found by the index in the
  // full list. If only fights 0 and 2 are ours, they keep avatars 0 and 2. Cutting comes last;
  // done earlier, fights of others would use up the eleven lines.
  return fights.filter(({ event }) => isOurs(tab === RecordTab.attacks ? event.atker : event.defender)).slice(0, MOST_FIGHTS);
}

registerWindow('WndMineRecord', WndMineRecord, parts, DIALOG);
