/*
 * Turns request records into floating numbers from the pool, on the `Ground_F` layer. `Load`
 * places it there and registers it for updates, which the base class hands on to the numbers.
 */
import { CacheMgr } from '#core/base/CacheMgr';
import { RhythmMgr } from '#core/base/RhythmMgr';
import { singleton } from '#core/host/singleton';
import { MapLayerName } from '../MapLayerName';
import { MapLayers } from '../MapLayers';
import { DigitalShow } from './DigitalShow';
import { DigitalShowBase } from './DigitalShowBase';
import type { DigitalShowParam } from './DigitalShowParam';

/**
 * Numbers that float up over the map, in real time.
 *
 * ```ts
 * DigitalShowManager.Ins.AddDigitalShow(tmpDigitalShowParams.get().SetPre('+').SetNum('120').SetPos(x, y));
 * ```
 */
export class DigitalShowManager extends DigitalShowBase {
  static get Ins(): DigitalShowManager {
    return singleton(this);
  }

  Load(): void {
    MapLayers.Ins.GetLayer(MapLayerName.Ground_F).addChild(this);
    RhythmMgr.Ins.Register(this);
  }

  Release(): void {
    this.parent?.removeChild(this);
    RhythmMgr.Ins.UnRegister(this);
  }

  AddDigitalShow({ pre, num, eType, LogID, DIR, xPos, yPos }: DigitalShowParam): void {
    const number = this.getCache();
    // `setNum` clears the lanes, so `setXY` must build them afterwards. `addShow` comes last, so
    // the new number neither pushes itself on nor counts itself in its rise.
    number.setNum(pre, num, eType, LogID, DIR);
    number.setXY(xPos, yPos);
    this.addShow(number);
  }

  private getCache(): DigitalShow {
    const number = CacheMgr.Ins.New(DigitalShow);
    number.owner = this;
    return number;
  }
}
