import type { Point } from '#core/base/geometry';
import { RandRange, random_shuffle } from '#core/base/random';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { MapLayerName } from '../MapLayerName';
import { MapLayers } from '../MapLayers';
import { MapRunRoleBase } from './MapRunRoleBase';

/** The shortest and the longest rest before he goes on. */
const REST_MS = [2000, 9000] as const;
const NOWHERE = -1;

/**
 * Another player's hero. He wanders about between the points of a path:
 *
 * ```ts
 * role.SetRunPath([{ x: 100, y: 700 }, { x: 500, y: 820 }, { x: 300, y: 760 }]);
 * role.RandRun();
 * ```
 */
export class MapRunRole extends MapRunRoleBase {
  private path: readonly Point[] = [];
  private order: number[] = [];
  private prePoint = NOWHERE;
  private restTimer = 0;

  override Load(): void {
    this.DoLoad(MapLayers.Ins.GetLayer(MapLayerName.Ground_BaseObj), 1);
    this.ShowUIInfo(3);
  }

  override GetSped(): number {
    return ZX_GLOBAL.runmapSPDRole;
  }

  SetRunPath(points: readonly Point[]): void {
    this.path = [...points];
    this.order = points.map((_, i) => i);
  }

  /** Runs to any other point. The first time, he is put on one of them before. */
  RandRun(): void {
    if (this.CmdMgr.IsMoving() || !this.path.length) return;
    random_shuffle(this.order);
    if (this.prePoint === NOWHERE) {
      this.prePoint = this.order[0];
      const { x, y } = this.path[this.prePoint];
      this.SetPos(x, y);
    }
    const next = this.order.find((point) => point !== this.prePoint);
    if (next === undefined) return;
    this.prePoint = next;
    this.ContinueRun();
  }

  ContinueRun(): void {
    const point = this.path[this.prePoint];
    if (point && !this.CmdMgr.IsMoving()) this.RunTo(point.x, point.y);
  }

  override onRunToEnd(arrived: boolean): void {
    if (arrived) this.restTimer = setTimeOut(this.RandRun, this, RandRange(...REST_MS));
  }

  override Release(): void {
    super.Release();
    clearTimeOut(this.restTimer);
    this.prePoint = NOWHERE;
  }
}
