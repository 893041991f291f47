/*
 * Shows the plunder records on three tabs and starts revenge fights. The event lists are kept by
 * ZXPVPMgr; this window asks for them, picks those of the open tab through `eventsOf`, and redraws
 * when new records arrive. A row's revenge button calls TakeRevenge, which stores the event and
 * the robber here. The fight mode registered at the end then reads both from the singleton, so
 * they must stay set until the battle request is built.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList, rowsOf } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { BtlRobReventReqParam } from '#game/battle/flow/params';
import { RobPkFlag } from '#game/flag/rune/RobPkFlag';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import type { EventInfo } from '#game/ui/pvp/arena/EventInfo';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import { ContestMgr } from '#game/ui/pvp/contest/ContestMgr';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { eventsOf, RecordTab } from './plunderRecords';
import { WndTalentRecord_tbl } from './WndTalentRecord_tbl';

const TITLE = 22000430;
const MOST_ROWS = 21;
const TICK_MS = 500;

const parts = {
  titile: Label,
  list: rows(WndTalentRecord_tbl),
  g_none: Group,
  btnAtk: ToggleButton,
  btnDefend: ToggleButton,
  btnRevenge: ToggleButton,
  flag: Image,
};

/** The player's plunders, those in which he was the victim, and his revenges. */
export class WndTalentRecord extends UIBase<typeof parts> {
  static get Ins(): WndTalentRecord {
    return singleton(this);
  }

  /** The plunder for which the player takes revenge, and the player who has robbed him. Both are 0 if there is none. */
  RevengeEvent = 0;
  RevengeTarget = 0;

  private m_tbl = RecordTab.defences;
  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndTalentRecord);
  }

  /**
   * Stores the event and the robber before it opens the line-up window, so that the fight mode
   * finds them whenever it asks for its enemy. The robber's details are handed on if they are at
   * hand.
   */
  TakeRevenge({ idEvent, atker }: EventInfo): void {
    this.RevengeEvent = idEvent;
    this.RevengeTarget = atker;
    getWnd('WndForm').OpenForFight(MapType.talentRevenge, FormType.main);
    const robber = ZXPlayerMgr.Ins.QueryPlayerDoUpdate(atker, FormType.main);
    if (robber) ContestMgr.Ins.SetTargetPInfo(robber);
  }

  ClearRevenge(): void {
    this.RevengeEvent = this.RevengeTarget = 0;
  }

  override OnCreateWindow(): void {
    for (const [tab, button] of this.tabs) this.tap(button, () => this.OnTab(tab));
  }

  /**
   * Goes back to the tab of defences and drops a revenge that was prepared earlier. The record
   * cache switched on here is switched off again in OnHideWindow.
   */
  override OnInit(): void {
    this.m_tbl = RecordTab.defences;
    this.ClearRevenge();
    this.AddObserver(Evt.pkRecordsArrived, this.OnUpdateUI);
    RobPkFlag.Ins.SetRecordCache(true);
    this.subscriptions.onFlag(RobPkFlag.Ins, this.PartUI_Tabs);
    this.subscriptions.every(TICK_MS, this.OnTick);
  }

  override AskServer(): void {
    // Both lists are needed whatever tab is open: the defences look in the revenges to see which
    // plunders are avenged, and the tab of revenges adds missed ones that it derives from the
    // plunders.
    for (const kind of [Ranking.talentRob, Ranking.talentRevenge]) ZXPVPMgr.Ins.UpdateEvent(kind, true);
  }

  /** This is also called from battle results, when the window may be closed. */
  override OnUpdateUI(): void {
    if (!UIMgr.Ins.IsWndVisible(WND.WndTalentRecord)) return;
    const { ui, m_tbl: tab } = this;
    // The cut comes before the requests below, so one update asks for the details of at most 21
    // opponents, and the Set keeps it to one request for each id.
    const lines = eventsOf(tab)
      .slice(0, MOST_ROWS)
      .map((event) => ({ event, tab }));
    // The details of the opponents are needed when the player shares a report.
    for (const id of new Set(lines.map(({ event }) => event.defender)))
      if (!ZXPlayerMgr.Ins.QueryPlayer(id, FormType.main))
        MsgT7VQ2.CreateUserDetailInfoReq(id, FormType.main, E_QUERY_INFO_TYPE.eQIT_ROB).send();
    ui.titile.text = strGet(TITLE);
    fillList(ui.list, lines);
    MoveListFocus(ui.list, 0, 0);
    visible(ui.g_none, !lines.length);
    this.PartUI_Tabs();
  }

  override OnHideWindow(): void {
    RobPkFlag.Ins.SetRecordCache(false);
  }

  ReloginClearData(): void {
    this.ClearRevenge();
  }

  private get tabs(): [RecordTab, ToggleButton][] {
    const { btnAtk, btnDefend, btnRevenge } = this.ui;
    return [
      [RecordTab.attacks, btnAtk],
      [RecordTab.defences, btnDefend],
      [RecordTab.revenges, btnRevenge],
    ];
  }

  private PartUI_Tabs(): void {
    for (const [tab, button] of this.tabs) button.selected = tab === this.m_tbl;
    visible(this.ui.flag, RobPkFlag.Ins.FlagDefFail);
  }

  /**
   * Tapping the open tab again can flip its toggle button, so the selection is set anew and
   * nothing is requested.
   */
  private OnTab(tab: RecordTab): void {
    if (tab === this.m_tbl) {
      this.PartUI_Tabs();
      return;
    }
    this.m_tbl = tab;
    // Attacks and defences share one list, which `eventsOf` splits by whether the player is the
    // attacker or the defender.
    ZXPVPMgr.Ins.UpdateEvent(tab === RecordTab.revenges ? Ranking.talentRevenge : Ranking.talentRob, true);
    // Draws at once from the records already held; the observer of pkRecordsArrived draws again
    // once the answer is there.
    this.OnUpdateUI();
  }

  /**
   * Updates just the revenge part of the rows, so that the countdown runs without refilling the
   * list or moving its focus.
   */
  private OnTick(): void {
    for (const row of rowsOf(this.ui.list, WndTalentRecord_tbl)) row.PartUI_Revenge();
  }
}

registerWindow('WndTalentRecord', WndTalentRecord, parts, DIALOG);

// Both functions read the singleton when they are called, not at registration, so they use the
// revenge that was stored last.
registerFightMode(MapType.talentRevenge, {
  enemy: () => ({ id: WndTalentRecord.Ins.RevengeTarget, form: FormType.main, queryType: E_QUERY_INFO_TYPE.eQIT_ROB }),
  battle: () => Object.assign(new BtlRobReventReqParam(), { idEvent: WndTalentRecord.Ins.RevengeEvent, type: Ranking.talentRevenge }),
});
