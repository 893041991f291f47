import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList, rowsOf } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgCommon } from '#game/msg/MsgCommon';
import { openRules } from '#game/ui/common/openTips';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { closeWithGuild } from '../../home/guildWindows';
import { allowanceParts, openAttackItemWays, showAllowance } from '../allowance';
import { dragonTopType } from '../battleRecords';
import { ZXGuildBattleMgr } from '../ZXGuildBattleMgr';
import { byReadiness, dragonTypes } from './dragonRules';
import { WndGuildBattleBossList_Tbl } from './WndGuildBattleBossList_Tbl';

const RULES = 10000291;

const parts = { ...allowanceParts, list: rows(WndGuildBattleBossList_Tbl), btnRule: Button };

/** The dragons of the battle, and the player's attacks. */
export class WndGuildBattleBossList extends TickingWindow<typeof parts> {
  static get Ins(): WndGuildBattleBossList {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGuildBattleBossList);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnRule, () => openRules(RULES));
    this.tap(this.ui.btnAdd, openAttackItemWays);
  }

  override OnInit(): void {
    super.OnInit();
    MoveListFocus(this.ui.list, 0, 0);
    this.AddObserver(Evt.rankingArrived, ({ data }) => this.redrawWhere((type) => dragonTopType(type) === data));
    this.AddObserver(Evt.evilDragonsChanged, ({ data }) => (data ? this.redrawWhere((type) => type === data) : this.OnUpdateUI()));
    closeWithGuild(this);
    this.subscriptions.on(AttrObser, Item.warHorn, this.OnTimer);
  }

  override AskServer(): void {
    for (const type of dragonTypes()) ZXToptenzMgr.Ins.UpdateData(dragonTopType(type), 0, 2);
    MsgCommon.CreateQueryEvilDragonInfo().send();
  }

  override OnUpdateUI(): void {
    const dragons = [...ZXGuildBattleMgr.Ins.GetDragonInfoAll().values()].sort(byReadiness);
    fillList(
      this.ui.list,
      dragons.map(({ nType }) => nType),
    );
    this.OnTimer();
  }

  protected OnTimer(): void {
    for (const row of rowsOf(this.ui.list, WndGuildBattleBossList_Tbl)) row.OnTimer();
    showAllowance(this.ui);
  }

  private redrawWhere(isMeant: (dragonType: number) => boolean): void {
    for (const row of rowsOf(this.ui.list, WndGuildBattleBossList_Tbl)) if (isMeant(row.data)) row.OnDataChg();
  }
}

registerWindow('WndGuildBattleBossList', WndGuildBattleBossList, parts, DIALOG);
