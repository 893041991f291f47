import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList, rowsOf } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { openRules } from '#game/ui/common/openTips';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { closeWithGuild } from '../../home/guildWindows';
import { allowanceParts, battleOnMap, openAttackItemWays, showAllowance } from '../allowance';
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
    this.AddObserver(Evt.evilDragonsChanged, ({ data }) => (data ? this.OnDragon(data) : this.OnUpdateUI()));
    this.AddObserver(Evt.battleResultClosed, this.OnResultClosed);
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

  /** After an attack somebody else may lead, and a dragon that is back has a new ranking. */
  private OnDragon(type: number): void {
    this.redrawWhere((one) => one === type);
    const { nCurMap = 0 } = ZXGuildBattleMgr.Ins.GetDragonInfo(type) ?? {};
    // While the player fights, his damage is added to what he had dealt before, so that must not change yet.
    if (!BtlTypeMgr.Ins.GetBtlByParam(battleOnMap(nCurMap))) askForLeader(type);
  }

  /** The player's attack may have brought him into the lead. */
  private OnResultClosed({ data: result }: Heard<'battleResultClosed'>): void {
    const type = s_sgmap.Ins.Query(result?.base_MapID ?? 0)?.sk_activity_type ?? 0;
    if (dragonTypes().includes(type)) askForLeader(type);
  }

  private redrawWhere(isMeant: (dragonType: number) => boolean): void {
    for (const row of rowsOf(this.ui.list, WndGuildBattleBossList_Tbl)) if (isMeant(row.data)) row.OnDataChg();
  }
}

const askForLeader = (type: number) => ZXToptenzMgr.Ins.UpdateData(dragonTopType(type), 0, 2, true);

registerWindow('WndGuildBattleBossList', WndGuildBattleBossList, parts, DIALOG);
