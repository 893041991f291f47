import type { DisplayObject } from '#platform/display/DisplayObject';
import { MapEffectBase } from './MapEffectBase';
import { MapLayerName } from './MapLayerName';
import { MapLayers } from './MapLayers';

/** In front of the roles. */
export class MapFrontEffect extends MapEffectBase {
  protected join(): void {
    MapLayers.Ins.GetLayer(MapLayerName.Ground_FEft).addChild(this);
  }
}

/** Among them, by depth. */
export class MapEffect extends MapEffectBase {
  protected join(): void {
    MapLayers.Ins.GetLayer(MapLayerName.GroundObj).addChild(this);
  }
}

/** Behind them. */
export class MapBackEffect extends MapEffectBase {
  protected join(): void {
    MapLayers.Ins.GetLayer(MapLayerName.Ground_BEft).addChild(this);
  }
}

const FADE_MS = 600;

/** In front, and its last picture stays for a moment and fades. */
export class ScreeEffect extends MapEffectBase {
  /** How long it has faded; none while it plays. */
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
