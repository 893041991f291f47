/*
 * Shows a banner with the name of the skill being cast and removes it after `time`. The step
 * creates a new window in `Beg` and removes it on release, so it also goes when the step is cut
 * short. The window adds itself to a map layer in its constructor, and `OnCreate` fills the label
 * and starts the animation for the caster's side.
 */
import { getScreenWidth } from '#core/scene/screenSize';
import { FrmEuiPath } from '#core/skin/skinFiles';
import { ComponentEx } from '#core/ui/ComponentEx';
import { optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_skill } from '#game/data/tables/s_skill';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { WorldInfoMgr } from '#game/map/WorldInfoMgr';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { BattleFunc } from '../../role/BattleFunc';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { focusAll } from './SkillEvtCastWnd';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

const SKIN = 'Cimelia_SkillShowSkin';

/**
 * Each part exists for the left and the right side. A skin may lack the optional ones, but both
 * labels must be there.
 */
const parts = {
  l_cm: optional(UIComponent),
  r_cm: optional(UIComponent),
  l_skill_name: Label,
  r_skill_name: Label,
  l_ani_cimelia: optional(TweenGroup),
  r_ani_cimelia: optional(TweenGroup),
};

/** The banner of a treasure, at the upper edge of the screen. */
class CastWnd extends ComponentEx<typeof parts> {
  constructor(private readonly role: MapRoleBase) {
    super();
    this.touchEnabled = this.touchChildren = false;
    MapLayers.Ins.GetLayer(MapLayerName.Ground_F).addChild(this);
    this.skinName = FrmEuiPath(SKIN);
  }

  override OnCreate(): void {
    const { ui, role } = this;
    for (const part of [ui.l_cm, ui.r_cm]) if (part) part.visible = false;
    const [label, tween] = role.Camp === 1 ? [ui.l_skill_name, ui.l_ani_cimelia] : [ui.r_skill_name, ui.r_ani_cimelia];
    // A skill that is not in the table leaves the label empty.
    label.text = s_skill.Ins.Query(role.SkillMgr.GetCastSkillID())?.sk_name ?? '';
    if (tween) {
      // The step counts battle time, so the animation gets the battle's rate to keep pace with it.
      tween.rate = BattleFunc.getFR_STD_TimePassRate();
      tween.play(0);
    }
    this.place();
  }

  private place(): void {
    // The layer uses world coordinates, so the screen's corner is converted, and
    // `updateDisplayList` does it again because the corner may have moved in the world.
    this.x = WorldInfoMgr.Ins.ScrToWorld_X(0);
    this.y = WorldInfoMgr.Ins.ScrToWorld_Y(0);
    this.width = getScreenWidth();
  }

  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    this.place();
  }

  remove(): void {
    this.parent?.removeChild(this);
    // At most one of them was started; stopping both saves remembering the side.
    for (const tween of [this.ui.l_ani_cimelia, this.ui.r_ani_cimelia]) tween?.stop();
  }
}
// Runs as the module loads, so the view is registered before a step can create one.
registerView('TreasureCastWnd', CastWnd, parts, SKIN);

/** Shows the banner of a treasure for a time. */
export class SkillEvtTopWnd extends ZXSkillEvtBase<'topWnd'> {
  private wnd?: CastWnd;
  private passed = 0;

  override Beg(): boolean {
    super.Beg();
    if (!this.roleOwner) return false;
    this.passed = 0;
    this.wnd = new CastWnd(this.roleOwner);
    if (this.param.focus) focusAll(this.targets);
    return true;
  }

  override OnUpdate(dt: number): void {
    this.passed += dt;
    this.isEnd = this.passed >= this.param.time;
  }

  override OnRelease(): void {
    this.wnd?.remove();
    this.wnd = undefined;
    super.OnRelease();
  }
}
