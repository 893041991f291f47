import { ComponentEx } from '#core/ui/ComponentEx';
import type { NoParts, Parts } from '#core/ui/parts';
import type { MapRoleBase } from '../role/MapRoleBase';
import { ROLE_LAYERS } from '../role/roleConst';

/** What goes with a role over its head or under its feet. It is made once for a role and used for all who that role will be. */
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

  /** The role, once there is something to fill for it. */
  protected get shownRole(): MapRoleBase | undefined {
    return this.skin && this.roleOwner;
  }

  /** The skin is there. The bar also comes back to the screen whenever its role changes the layer. */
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

  /** With the middle of its lower edge over the head. Whatever else is up there makes room. */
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
