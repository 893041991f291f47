import { Observer } from '#core/host/Observer';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { Rectangle } from '#platform/display/geometry';
import { Evt } from '#wire/Evt';
import { MapType } from './ground';
import { MapLayer } from './MapLayer';
import { RunMapLayerComponent } from './RunMapLayerComponent';

/** The strip that moves on while the heroes stand still: the clouds. */
const DRIFTING = 2;

/** The pictures of a map's strips, the nearest first: "map1_jpg" has "mainmap1_1_png" and so on. */
export function stripsOf(picture: string): string[] {
  const name = picture.replace('_png', '').replace('_jpg', '');
  return ZX_GLOBAL.RUNMAP_LAYERCOMPONENT_RCS.map((key) => (typeof key === 'number' ? `main${name}_${key}_png` : key));
}

/** The endless road of the idle map. Its strips scroll at different speeds, which gives it depth. */
export class MapLayerRunMap extends MapLayer {
  /** Created once. The strips keep their positions from map to map. */
  private readonly layers: RunMapLayerComponent[] = [];

  override get MapType(): MapType {
    return MapType.run;
  }

  override Create(picture: string): boolean {
    super.Create(picture);
    while (this.layers.length < ZX_GLOBAL.RUNMAP_LAYERCOMPONENT_COUNT) this.layers.push(new RunMapLayerComponent());
    const keys = stripsOf(picture);
    for (const [i, strip] of this.layers.entries()) {
      strip.SetInfo(this, ZX_GLOBAL.RUNMAP_LAYERCOMPONENT_RATES[i], ZX_GLOBAL.RUNMAP_LAYERCOMPONENT_OFFB[i]);
      strip.SetRC(keys[i]);
    }
    this.SetPos(0, 0);
    return true;
  }

  /** Loads the strips from the last to the first, so that the first lies on top. */
  override Load(): void {
    super.Load();
    for (const strip of [...this.layers].reverse()) strip.Load();
    this.fillScreen();
    this.Show(true);
  }

  override Show(visible: boolean): void {
    if (this.visible === visible) return;
    this.visible = visible;
    Observer.dispatchEvent(Evt.runningGroundShown, visible);
  }

  /** Called at each update while the heroes run. */
  OnRun_Update(dt: number): void {
    this.AddOffX(-dt * ZX_GLOBAL.RUNMAP_COMPONENT_MOVE_SPD);
  }

  /** Called at each update while the heroes do not run. Only the clouds move. */
  OnBtl_Update(dt: number): void {
    this.layers[DRIFTING]?.AddOffX(-dt * ZX_GLOBAL.RUNMAP_COMPONENT_MOVE_SPD);
  }

  override AddOffX(dx: number): void {
    for (const strip of this.layers) strip.AddOffX(dx);
  }

  override UpdateViewRect(_rect: Rectangle): void {
    this.AddOffX(0);
  }

  override OnSizeChg(): void {
    this.fillScreen();
    for (const strip of this.layers) strip.LayTiles();
  }

  override UpdateSrcMap(picture: string): boolean {
    if (this.numChildren) return true;
    this.Create(picture);
    return false;
  }

  Reset(): void {
    this.SetPos(0, 0);
  }

  override Release(): void {
    super.Release();
    this.removeChildren();
    for (const strip of this.layers) strip.Release();
  }
}
