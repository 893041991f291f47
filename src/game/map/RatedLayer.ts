import { BattleFunc } from '#game/battle/role/BattleFunc';
import { DisplayObject } from '#platform/display/DisplayObject';
import { MapObject } from './MapObject';
import { WorldObject } from './WorldObject';

/** A layer of the map. It sets how fast the animations of everything on it play. */
abstract class RatedLayer extends DisplayObject {
  protected abstract rateOf(object: WorldObject): number;

  protected override childAdded(child: DisplayObject): void {
    if (child instanceof WorldObject) child.UpdFRateSTD(this.rateOf(child));
  }

  /** Clearing a layer ends what plays on it. */
  override removeChildren(): void {
    for (const child of [...this.children].reverse()) if (child instanceof MapObject && child.parent === this) child.Release();
    super.removeChildren();
  }
}

/** Things go at their ordinary pace here. */
export class NorLayer extends RatedLayer {
  protected rateOf(): number {
    return 1;
  }
}

/** Things follow the speed that the player has chosen for battles. */
export class SpdLayer extends RatedLayer {
  protected rateOf({ isEffect }: WorldObject): number {
    return isEffect ? BattleFunc.getFR_STD_ANI_RATE() : BattleFunc.getFR_STD_RATE();
  }

  /** Called when the speed has changed. */
  OnFRateSTDUpded(): void {
    for (const child of [...this.children].reverse()) this.childAdded(child);
  }
}
