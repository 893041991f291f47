/*
 * Pairs a manager with its kind of flight: `AddItem` of the manager creates flights through
 * `flightClass`, and a flight that ends goes back through `mgr` to be taken off the list.
 */
import { singleton } from '#core/host/singleton';
import { PrizeFlight, PrizeFlightMgr } from './PrizeFlight';

/** Lights that fly to the prizes of lucky wheels. */
export class FlyLuckRotateMgr extends PrizeFlightMgr {
  static get Ins(): FlyLuckRotateMgr {
    return singleton(this);
  }

  protected override get flightClass() {
    return FlyLuckRotate;
  }
}

export class FlyLuckRotate extends PrizeFlight {
  protected override readonly flying = ['ui_gd'] as const;
  protected override readonly landing = ['ui_xyzp01'] as const;

  protected override get mgr(): FlyLuckRotateMgr {
    return FlyLuckRotateMgr.Ins;
  }
}
