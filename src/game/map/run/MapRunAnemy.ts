import { CacheMgr } from '#core/base/CacheMgr';
import { BattleFunc } from '#game/battle/role/BattleFunc';
import { RoleAttr } from '#game/battle/role/RoleAttr';
import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { s_card_star } from '#game/data/tables/s_card_star';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Tween } from '#platform/tween/Tween';
import { ground, MapType } from '../ground';
import { MapLayerName } from '../MapLayerName';
import { MapLayers } from '../MapLayers';
import { WorldInfoMgr } from '../WorldInfoMgr';
import { MapRunRowRole } from './MapRunRowRole';
import { RunMapDItemMgr } from './RunMapDItemMgr';
import { RunMapMgr } from './RunMapMgr';
import { ZXMapMgr } from './ZXMapMgr';

const HP = 100;
/** Enemies appear and disappear this many pixels off the screen. */
const ASIDE = 80;

/** A monster that runs towards the heroes, who strike it down. */
export class MapRunAnemy extends MapRunRowRole {
  private group = 0;
  private bornTime = 0;

  /** Creates the enemy, which is not shown yet. Does nothing while the running map is not shown. */
  CreateByType(monsterType: number, star: number, row: number): void {
    if (ground.type !== MapType.run) return;
    const model = s_card_star.Ins.Query(monsterType, star)?.sk_card_model ?? monsterType;
    this.Create(RoleInfoMgr.Ins.Query(model), 2);
    this.AttrMgr.SetAttr(RoleAttr.hp, HP);
    this.AttrMgr.SetAttr(RoleAttr.maxHp, HP);
    Tween.removeTweens(this);
    this.SetRow(row);
    this.Born(WorldInfoMgr.Ins.GetCameraRect().right + ASIDE, this.rowY ?? 0, 2);
  }

  private get rowY(): number | undefined {
    const place = BattleFunc.GetBtlPosInfo(1, this.Row, true);
    return place && WorldInfoMgr.Ins.ScrToWorld_Y(place.y);
  }

  /** The group of enemies with which this one comes. */
  get Group(): number {
    return this.group;
  }

  SetGroup(group: number): this {
    this.group = group;
    return this;
  }

  /** When the enemy starts to run, on the clock of `RunAnemyMgr`. */
  get BornTime(): number {
    return this.bornTime;
  }

  SetBornTime(ms: number): this {
    this.bornTime = ms;
    return this;
  }

  GetID(): number {
    return this.AttrMgr.GetAttr(RoleAttr.id);
  }

  SetID(id: number): this {
    this.AttrMgr.SetAttr(RoleAttr.id, id);
    return this;
  }

  // ---- running

  LoadAndRun(): void {
    this.DoLoad(MapLayers.Ins.GetLayer(MapLayerName.Ground_BaseObj), 1, true);
    this.SetScale(ZX_GLOBAL.ZX_RUNANEMY_SCALE);
    this.Run();
  }

  Run(): void {
    if (!this.IsDead()) this.RunTo(WorldInfoMgr.Ins.GetCameraRect().x - ASIDE, this.worldY);
  }

  StopRun(): void {
    this.CmdMgr.StopRun();
  }

  /** Called when the row has moved, or when the enemy has changed to another row. */
  UpdatePos(): void {
    const { rowY: y } = this;
    if (y === undefined) return;
    this.SetPos(this.worldX, y);
    if (!this.CmdMgr.IsMoving()) return;
    this.StopRun();
    this.Run();
  }

  // ---- falling

  BeenHited(): void {
    this.SetHP(0);
  }

  protected override OnDiedEnd(): void {
    super.OnDiedEnd();
    if (s_sgmap.Ins.Query(ZXMapMgr.Ins.GetMapID())) RunMapDItemMgr.Ins.AddDrop(this);
    this.Release();
    CacheMgr.Ins.Delete(this);
    RunMapMgr.Ins.Anemys.OnDiedEnd(this);
  }

  override Reset(): void {
    super.Reset();
    this.group = this.bornTime = 0;
  }
}
