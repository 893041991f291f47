import type { ILoad } from '#game/map/WorldObject';
import { DisplayObject } from '#platform/display/DisplayObject';
import { Tween } from '#platform/tween/Tween';
import { ROLE_LAYERS } from './roleConst';

/** One layer of a role. */
export class RoleObjLayer extends DisplayObject implements ILoad {
  constructor(readonly mType: ROLE_LAYERS) {
    super();
    this.name = ROLE_LAYERS[mType];
  }

  get IsMirrorLayer(): boolean {
    return this.mType === ROLE_LAYERS.action;
  }

  Load(): void {}

  Release(): void {
    this.parent?.removeChild(this);
    this.removeChildren();
  }

  /** Undoes what skills do to layers: they turn, move and fade them. */
  ResetDisplay(): void {
    Tween.removeTweens(this);
    this.x = this.y = this.rotation = 0;
    this.alpha = 1;
    this.visible = true;
    this.mask = this.colorMatrix = undefined;
  }
}
