import type { DisplayObject } from '#platform/display/DisplayObject';
import { MapEffectBase } from './MapEffectBase';
import { MapLayerName } from './MapLayerName';
import { MapLayers } from './MapLayers';

/** An effect in front of the roles. */
export class MapFrontEffect extends MapEffectBase {
  protected join(): void {
    MapLayers.Ins.GetLayer(MapLayerName.Ground_FEft).addChild(this);
  }
}

/** An effect among the roles, sorted by depth. */
export class MapEffect extends MapEffectBase {
  protected join(): void {
    MapLayers.Ins.GetLayer(MapLayerName.GroundObj).addChild(this);
  }
}

/** An effect behind the roles. */
export class MapBackEffect extends MapEffectBase {
  protected join(): void {
    MapLayers.Ins.GetLayer(MapLayerName.Ground_BEft).addChild(this);
  }
}

const FADE_MS = 600;

/** An effect in front of the roles, whose last picture stays for a moment and fades. */
export class ScreeEffect extends MapEffectBase {
  /** For how long it has faded; undefined while it plays. */
  private fadedMs?: number;
  private layer?: DisplayObject;

  protected join(): void {
    (this.layer ?? MapLayers.Ins.GetLayer(MapLayerName.Ground_FEft)).addChild(this);
  }

  LoadTo(layer: DisplayObject): void {
    this.layer = layer;
    this.Load();
  }

  override Load(): void {
    this.fadedMs = undefined;
    this.curAction.alpha = 1;
    super.Load();
  }

  protected override played(): void {
    this.fadedMs = 0;
  }

  override OnUpdate(dt: number): void {
    super.OnUpdate(dt);
    if (this.fadedMs === undefined) return;
    if (this.fadedMs >= FADE_MS) {
      this.Release();
      return;
    }
    this.fadedMs += dt;
    this.curAction.alpha = Math.max(0, (FADE_MS - this.fadedMs) / FADE_MS);
  }

  override CAOnRelease(): void {
    super.CAOnRelease();
    this.layer = undefined;
  }
}
