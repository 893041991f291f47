import { bezierat2, type Point } from '#core/base/geometry';
import { MapSkillObj } from '#game/battle/skill/MapSkillObj';
import { MapLayerName } from './MapLayerName';
import { MapLayers } from './MapLayers';
import { WorldInfoMgr } from './WorldInfoMgr';

/** How far beside its target it starts, as a part of the camera's width. */
const ASIDE = 0.7;

/** Falls out of the sky onto a point, faster and faster. */
export class MapSkyItem extends MapSkillObj {
  private passed = 0;
  private time = 0;
  private start: Point = { x: 0, y: 0 };
  private to: Point = { x: 0, y: 0 };

  /** With `side` 1 it falls from the left. */
  Create(tag: string, scaleX: number, scaleY: number, x: number, y: number, side: number): boolean {
    this.SetAction(tag, -1);
    this.curAction.scaleX = scaleX;
    this.curAction.scaleY = scaleY;
    const width = WorldInfoMgr.Ins.CameraW;
    this.start = { x: x + (side === 1 ? -1 : 1) * ASIDE * width, y: y - width };
    this.to = { x, y };
    this.passed = 0;
    this.curAction.Rotate2(x - this.start.x, y - this.start.y);
    this.SetPos(this.start.x, this.start.y);
    return true;
  }

  SetTotalT(ms: number): void {
    this.time = ms;
  }

  override Load(): void {
    super.Load();
    MapLayers.Ins.GetLayer(MapLayerName.Ground_FEft).addChild(this);
  }

  override OnUpdate(dt: number): void {
    super.OnUpdate(dt);
    this.passed = Math.min(this.passed + dt, this.time);
    const share = this.time > 0 ? this.passed / this.time : 1;
    const x = bezierat2(this.start.x, this.start.x, this.to.x, share);
    const y = bezierat2(this.start.y, this.start.y, this.to.y, share);
    this.curAction.Rotate2(x - this.worldX, y - this.worldY);
    this.SetPos(x, y);
    if (share < 1) return;
    this.OnHitTarget();
    this.Release();
  }

  /** Does nothing, because the step of the show hits the target itself. */
  override OnHitTarget(): void {}
}
