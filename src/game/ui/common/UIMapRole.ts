import { CacheMgr } from '#core/base/CacheMgr';
import { RoleAttr } from '#game/battle/role/RoleAttr';
import { type RoleInfo, RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { ActionTag, RoleDir } from '#game/battle/role/roleConst';
import { UIRole } from '#game/battle/role/UIRole';
import { above } from '#game/map/above';
import { describeProperties, registerComponent } from '#platform/ui/properties';
import { UIComponent } from '#platform/ui/UIComponent';

const FIRST_FRAME = 1;

/**
 * The place of a hero's figure in a skin. It is as large as the figure, unless the skin says otherwise.
 *
 * ```xml
 * <UIMapRole id="role" horizontalCenter="0" bottom="40"/>
 * ```
 *
 * `UIEffect.SetModel` puts a figure in; leaving the screen takes it out.
 */
export class UIMapRole extends UIComponent {
  /** The figure; it comes from the pool and goes back there. */
  roleObj?: UIRole;

  /** Shows the figure with these looks. If nobody has them, the place stays empty. */
  CreateRole(look: number, action: string = ActionTag.stand, subImg = ''): void {
    const own = RoleInfoMgr.Ins.Query(look);
    const info = action === ActionTag.show && own?.showActType ? RoleInfoMgr.Ins.Query(own.showActType) : own;
    if (!info) {
      this.ResetRole();
      return;
    }
    const role = (this.roleObj ??= CacheMgr.Ins.New(UIRole));
    role.Create(info, 1, subImg);
    role.AttrMgr.SetAttr(RoleAttr.cardType, info.cardType || info.id);
    role.Born(Math.floor(this.width / 2), this.height, 0, true);
    role.SetActScale(1, 1);
    role.SetScale(info.scaleUID);
    role.ROLE_DIR = RoleDir.window;
    role.LoadForShow(this);
    this.markDirty();
  }

  ResetRole(): void {
    const role = this.roleObj;
    if (!role) return;
    this.roleObj = undefined;
    role.Release();
    CacheMgr.Ins.Delete(role);
    this.markDirty();
  }

  /** `scale` is multiplied with the scale that the figure has by itself when it stands or shows off. */
  SetScale(scale = 1, action: string = ActionTag.stand, info: RoleInfo | undefined = this.roleObj?.BaseInfo): void {
    const own = action === ActionTag.stand ? info?.scaleD : action === ActionTag.show ? info?.scaleUID : 1;
    if (this.roleObj?.SetScale(scale * (own ?? 1))) this.markDirty();
  }

  SetAction(action: string, times = -1, callback?: () => void, owner?: unknown): void {
    if (this.roleObj?.SetAction(action, times, callback, owner)) this.markDirty();
  }

  SetStarEft(cardType: number, star: number, offX = 0, offY = 0, scaleX = 1, scaleY = 1): void {
    if (this.roleObj?.SetStarEft(cardType, star, offX, offY, scaleX, scaleY)) this.markDirty();
  }

  /** Stops the figure's movement on a slow device. */
  SetEnd(): void {
    if (this.roleObj && above().LowFrameMgr.Ins.IsLow) this.roleObj.StopAction(FIRST_FRAME);
  }

  markDirty(): void {
    this.invalidateSize();
    this.invalidateDisplayList();
  }

  protected override measure(): void {
    this.measuredWidth = this.roleObj?.GetRelRoleW() ?? 0;
    this.measuredHeight = this.roleObj?.GetRelRoleHWithHeadUI() ?? 0;
  }

  /** The figure stands in the middle of the lower edge. */
  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    this.roleObj?.SetPos(width / 2, Math.min(height, this.maxHeight));
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    this.ResetRole();
  }
}

/** Skins may set the properties of a rectangle on this element. They are accepted and have no effect. */
const shape = { fillAlpha: 1, fillColor: 0, strokeColor: 1, strokeAlpha: 1, strokeWeight: 1, ellipseWidth: 0, ellipseHeight: 0 };
for (const [name, value] of Object.entries(shape)) {
  Object.defineProperty(UIMapRole.prototype, name, { get: () => value, set: () => {}, configurable: true });
  describeProperties(UIMapRole, { [name]: 'number' });
}
registerComponent('UIMapRole', UIMapRole);
