import { BattleFunc } from '#game/battle/role/BattleFunc';
import { DisplayObject } from '#platform/display/DisplayObject';
import { MapObject } from './MapObject';
import { WorldObject } from './WorldObject';

/** A layer of the map. It sets the speed of the animations on it. */
abstract class RatedLayer extends DisplayObject {
  protected abstract rateOf(object: WorldObject): number;

  protected override childAdded(child: DisplayObject): void {
    if (child instanceof WorldObject) child.UpdFRateSTD(this.rateOf(child));
  }

  /** Releases the objects on the layer. */
  override removeChildren(): void {
    for (const child of [...this.children].reverse()) if (child instanceof MapObject && child.parent === this) child.Release();
    super.removeChildren();
  }
}

/** A layer on which everything has its normal speed. */
export class NorLayer extends RatedLayer {
  protected rateOf(): number {
    return 1;
  }
}

/** A layer on which everything follows the battle speed that the player has chosen. */
export class SpdLayer extends RatedLayer {
  protected rateOf({ isEffect }: WorldObject): number {
    return isEffect ? BattleFunc.getFR_STD_ANI_RATE() : BattleFunc.getFR_STD_RATE();
  }

  /** Called when the speed has changed. */
  OnFRateSTDUpded(): void {
    for (const child of [...this.children].reverse()) this.childAdded(child);
  }
}
