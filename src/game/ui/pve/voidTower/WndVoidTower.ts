import { singleton } from '#core/host/singleton';
import { rowsOf } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_achieve } from '#game/data/tables/s_achieve';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { VoidTowerAwardFlag } from '#game/flag/pve/VoidTowerAwardFlag';
import type { Heard } from '#game/msg/EventData';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WndTop2 } from '#game/ui/hub/WndTop2';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { WndAdventure } from '../adventure/WndAdventure';
import { WndClearanceRewardVoid } from '../clearance/WndClearanceRewardVoid';
import { badgeParts, showClearanceBadge } from '../parts/clearanceBadge';
import { FloorStrip } from '../parts/FloorStrip';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';
import { WndVoidTowerTbl } from './WndVoidTowerTbl';

const RULES = 440000687;

const parts = { ...badgeParts, DataList: rows(WndVoidTowerTbl), btnTips: Button };

/** The void tower: the floors around the player, and its next clearance step. */
export class WndVoidTower extends UIBase<typeof parts> {
  static get Ins(): WndVoidTower {
    return singleton(this);
  }

  private strip = new FloorStrip(MapType.voidTower);
  private readonly subscriptions = new Subscriptions(this);
  private readonly sweeping = new RequestGuard(Evt.sweepAnswered);

  OpenWindow(): void {
    OpenNewFlag.Ins.SetFlag(Func.voidTower);
    UIMgr.Ins.OpenWindow(WND.WndVoidTower);
  }

  passMap(): number {
    return this.strip.mPassMap;
  }

  Sweep(mapId: number): void {
    this.sweeping.send(MsgVD.CreateSweepMap(mapId, 1));
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTips, () => openRules(RULES));
    this.tap(this.ui.g_Spe, () => WndClearanceRewardVoid.Ins.Open(AchieveType.voidTowerRewards));
  }

  override OnInit(): void {
    this.AddObserver(Evt.battleShowStarts, this.OnBtlStar);
    this.AddObserver(Evt.mapProgressChanged, this.OnProgress);
    this.AddObserver(Evt.playerDetailsArrived, this.OnGuardsArrived);
    this.AddObserver(Evt.mapClearRecordArrived, this.OnRecordArrived);
    this.subscriptions.onGroup(AchieveGroup.voidTowerClearance, this.PartUI_AwardAch);
    this.subscriptions.onFlag(VoidTowerAwardFlag.Ins, this.PartUI_Flags);
    this.OnBtlStar();
  }

  override OnUpdateUI(): void {
    this.PartUI_AwardAch();
    this.PartUI_Flags();
    WndTop2.Ins.SetShowItem(this, [Item.voidCharts, Item.voidEnergy]);
  }

  override OnHideWindow(): void {
    this.strip.Clear();
    WndAdventure.Ins.UpdateFlags();
    WndTop2.Ins.RecoverShow(this);
  }

  ReloginClearData(): void {
    this.strip.Clear();
    this.strip = new FloorStrip(MapType.voidTower);
  }

  private get floors(): WndVoidTowerTbl[] {
    return rowsOf(this.ui.DataList, WndVoidTowerTbl);
  }

  private OnBtlStar(): void {
    this.strip.Build(this.ui.DataList);
  }

  /** The view only moves if another floor was passed. This event also comes when the player regains energy. */
  private OnProgress(): void {
    if (ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.voidTower) !== this.passMap()) this.OnBtlStar();
    this.OnUpdateUI();
  }

  private OnGuardsArrived({ data: mapId }: Heard<'playerDetailsArrived'>): void {
    this.floors.find((floor) => floor.mapId === mapId)?.PartUI_Monster();
  }

  private OnRecordArrived(): void {
    for (const floor of this.floors) floor.PartUI_Report();
  }

  private PartUI_Flags(): void {
    for (const floor of this.floors) floor.PartUI_Flag();
  }

  private PartUI_AwardAch(): void {
    const steps = AchieveType.voidTowerRewards;
    showClearanceBadge(this.ui, s_achieve.Ins.QueryNextRewarded(steps), MapType.voidTower, s_achieve.Ins.QueryCurVal(steps));
  }
}

registerWindow('WndVoidTower', WndVoidTower, parts);
registerEntrance(Func.voidTower, { inCity: true, open: () => WndVoidTower.Ins.OpenWindow() });
