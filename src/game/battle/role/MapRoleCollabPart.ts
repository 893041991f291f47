import { Tween } from '#platform/tween/Tween';
import { MapRoleBase } from './MapRoleBase';
import type { MapRoleCollab } from './MapRoleCollab';
import { ROLE_LAYERS } from './roleConst';

/** One of the bodies of a fighter that has two. It stands in the layer of its owner's body and is mirrored with that. */
export class MapRoleCollabPart extends MapRoleBase {
  private owner?: MapRoleCollab;
  private mIndex = 0;
  private facing = 1;

  /** The role that it belongs to. */
  get mOwner(): MapRoleBase {
    return this.owner ?? this;
  }

  SetOwner(owner: MapRoleCollab, index: number): void {
    this.owner = owner;
    this.mIndex = index;
  }

  GetIndex(): number {
    return this.mIndex;
  }

  override get Reported(): MapRoleBase {
    return this.owner ?? this;
  }

  override Load(): void {
    if (this.owner) this.DoLoad(this.owner.GetLayer(ROLE_LAYERS.action), 3);
  }

  /** Loads the part without registering it for updates, because its owner updates it. */
  override BaseLoader(withShadow = true): void {
    this.LoadDisplayObj();
    this.BaseLoaderInit(withShadow);
  }

  override Release(): void {
    this.BaseRelease();
    Tween.removeTweens(this);
    this.ReleaseDisplayObj();
    this.owner = undefined;
  }

  // ---- place

  override get worldX(): number {
    return this.owner ? this.owner.worldX + this.x * this.owner.MirrorSign : this.x;
  }

  override get worldY(): number {
    return this.owner ? this.owner.worldY + this.y : this.y;
  }

  override SetPos(x: number, y: number): void {
    const { owner } = this;
    this.x = owner ? (x - owner.worldX) * owner.MirrorSign : x;
    this.y = owner ? y - owner.worldY : y;
    this.rectObj.SetX(x, 1);
    this.rectObj.SetY(y, 2);
    this.OnUpdateScrPos();
  }

  SetPosInColla(dx: number, dy: number): void {
    if (this.owner) this.SetPos(this.owner.worldX + dx, this.owner.worldY + dy);
  }

  override get DIR(): number {
    return this.facing;
  }
  override set DIR(dir: number) {
    this.facing = dir;
  }

  override get ROLE_DIR(): number {
    return this.owner?.ROLE_DIR ?? 0;
  }
  override set ROLE_DIR(_code: number) {}

  override RoleDirTo(): void {}

  // ---- what the owner does for it

  override ShowUIInfo(): void {}

  override OnCastSkill(): void {}

  override OnCastSkillEnd(): void {}

  override OnActionChg(looped: boolean): void {
    super.OnActionChg(looped);
    this.owner?.OnActionPartChg(this.mIndex, looped);
  }

  override OnActionEnd(): void {
    super.OnActionEnd();
    this.owner?.OnActionPartEnd(this.mIndex);
  }
}
