import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList, rowsOf } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgGuild } from '#game/msg/MsgGuild';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { closeWithGuild } from '../../home/guildWindows';
import { allowanceParts, openAttackItemWays, showAllowance } from '../allowance';
import { allForts } from './fortAttack';
import { WndGuildBattleReport_Tbl } from './WndGuildBattleReport_Tbl';

const parts = { ...allowanceParts, DataList: rows(WndGuildBattleReport_Tbl) };

/** The four forts in a list. */
export class WndGuildBattleReport extends TickingWindow<typeof parts> {
  static get Ins(): WndGuildBattleReport {
    return singleton(this);
  }

  /** Whether the next redraw has to ask for the best holders, even if some are known. */
  private areHoldersStale = false;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGuildBattleReport);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnAdd, openAttackItemWays);
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.guildFortChanged, this.OnFortChanged);
    this.AddObserver(Evt.guildFortsArrived, this.OnUpdateUI);
    this.AddObserver(Evt.rankingArrived, this.OnRanking);
    closeWithGuild(this);
    this.subscriptions.on(AttrObser, Item.warHorn, this.OnTimer);
  }

  override AskServer(): void {
    MsgGuild.CreateQueryGuildBattleFort().send();
    this.areHoldersStale = true;
  }

  override OnUpdateUI(): void {
    fillList(this.ui.DataList, allForts());
    for (const { sk_dytoptenz } of allForts()) ZXToptenzMgr.Ins.UpdateData(sk_dytoptenz, 0, 0, this.areHoldersStale);
    this.areHoldersStale = false;
    MoveListFocus(this.ui.DataList, 0, 0);
    this.OnTimer();
  }

  protected OnTimer(): void {
    showAllowance(this.ui);
  }

  private OnFortChanged(): void {
    this.areHoldersStale = true;
    this.OnUpdateUI();
  }

  private OnRanking({ data: topType }: Heard<'rankingArrived'>): void {
    for (const row of rowsOf(this.ui.DataList, WndGuildBattleReport_Tbl)) if (row.data.sk_dytoptenz === topType) row.OnDataChg();
  }
}

registerWindow('WndGuildBattleReport', WndGuildBattleReport, parts, DIALOG);
