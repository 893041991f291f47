import { ComponentEx } from '#core/ui/ComponentEx';
import type { NoParts, Parts } from '#core/ui/parts';
import type { MapRoleBase } from '../role/MapRoleBase';
import { ROLE_LAYERS } from '../role/roleConst';

/**
 * A bar over a role's head or under its feet. It is created once for each role object, and used again for every fighter that the object
 * becomes.
 */
export abstract class RoleBar<P extends Parts = NoParts> extends ComponentEx<P> {
  protected roleOwner?: MapRoleBase;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  /** Puts the bar on a role. It must have been released from the one before. */
  protected bind(role: MapRoleBase): void {
    this.roleOwner = role;
    // It is filled as soon as it is on the screen and has its skin.
    role.GetLayer(ROLE_LAYERS.ui).addChild(this);
  }

  Release(): void {
    this.roleOwner = undefined;
    this.parent?.removeChild(this);
  }

  /** The role; undefined while there is no role or no skin. */
  protected get shownRole(): MapRoleBase | undefined {
    return this.skin && this.roleOwner;
  }

  /** Called when the skin is loaded, and whenever the bar comes back to the screen because its role has changed the layer. */
  override OnCreate(): void {
    this.OnUpdateUI();
  }

  abstract OnUpdateUI(): void;

  abstract UpdatePos(): void;

  /** Called when the role has another size, or another body. */
  Fit(scale: number): void {
    this.scaleX = this.scaleY = scale;
    if (this.roleOwner) this.UpdatePos();
  }

  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    if (this.roleOwner) this.UpdatePos();
  }

  /** Places the middle of the bar's lower edge over the head, and tells the role, so that it can move what else is there. */
  protected placeOverHead(): void {
    const { roleOwner: role, width, height } = this;
    if (!role) return;
    this.anchorOffsetX = width / 2;
    this.anchorOffsetY = height;
    this.x = 0;
    this.y = -role.GetHeadUIOFFY();
    role.OnHeadUIUpdate();
  }
}
