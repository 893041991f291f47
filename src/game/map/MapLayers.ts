import { singleton } from '#core/host/singleton';
import { SceneLayerName, SceneMgr } from '#core/scene/SceneMgr';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { above } from './above';
import { DigitalShowManager } from './digits/DigitalShowManager';
import { MapLayerName } from './MapLayerName';
import { NorLayer, SpdLayer } from './RatedLayer';
import { WorldInfoMgr } from './WorldInfoMgr';

const COUNT = MapLayerName.Ground_F + 1;

/** The layers of the map, by name. */
export class MapLayers {
  static get Ins(): MapLayers {
    return singleton(this);
  }

  private readonly layers: DisplayObject[] = [];

  /** Adds the layers to the map container, and loads what is shown above them. */
  InitLayers(): void {
    for (let name: MapLayerName = 0; name < COUNT; name++) {
      const layer = name === MapLayerName.Ground_BaseObj ? new NorLayer() : new SpdLayer();
      layer.name = MapLayerName[name];
      layer.touchEnabled = layer.touchChildren = false;
      this.layers[name] = layer;
      WorldInfoMgr.Ins.MapLayer?.addChild(layer);
    }
    above().UIFlyGetItemMgr.Ins.Load(SceneMgr.Ins.GetLayer(SceneLayerName.Top1));
    DigitalShowManager.Ins.Load();
  }

  GetLayer(name: MapLayerName): DisplayObject {
    return this.layers[name];
  }

  /** Called when the player has chosen another speed. */
  OnFRateSTDUpded(): void {
    for (const layer of this.layers) if (layer instanceof SpdLayer) layer.OnFRateSTDUpded();
  }
}
