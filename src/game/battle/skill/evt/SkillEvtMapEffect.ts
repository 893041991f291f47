/*
 * Places one map effect for the camp that `param.camp` selects and then waits for it without a
 * timer of its own. The effect gets this step as its callback, and `onMapEffectObjEnd` marks the
 * end. Release cuts that link, so a late end cannot reach the step when it is in use again.
 */
import type { IMapEffectObjEnd, MapEffectBase } from '#game/map/MapEffectBase';
import { WorldInfoMgr } from '#game/map/WorldInfoMgr';
import { BattleFunc } from '../../role/BattleFunc';
import { scaled } from './PlaySkillEvtEftPa';
import { addToMap } from './placeEffect';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** Shows one effect over a camp's half of the field. The step ends with it. */
export class SkillEvtMapEffect extends ZXSkillEvtBase<'mapEffect'> implements IMapEffectObjEnd {
  /** Set while the effect plays. */
  private effect?: MapEffectBase;

  override Beg(): boolean {
    super.Beg();
    const { roleOwner: role, scData: show, param } = this;
    if (!role || !show) return false;
    const camp = param.camp === 0 ? role.Camp : BattleFunc.GetTargetCamp(role.Camp);
    // Camp 1 takes the values as they are. For the other one the offset in x is subtracted from
    // the base, and the negative `scaleX` flips the picture.
    const side = camp === 1 ? 1 : -1;
    const base = BattleFunc.GetBtlPos_SkyItem(show.IsNormalBtlSkill)[camp === 1 ? 1 : 2];
    const { tag, times, scale, scaleY, anyAngle, front, back, x, y } = param;
    const place = {
      x: WorldInfoMgr.Ins.ScrToWorld_X(base.x + BattleFunc.GetWorldFixedX(x) * side),
      y: WorldInfoMgr.Ins.ScrToWorld_Y(base.y + y[show.IsNormalBtlSkill ? 0 : 1]),
      front,
      back,
    };
    const effect = { tag, times, scaleX: scale * side, scaleY: scale * scaleY, rotation: anyAngle ? undefined : 0 };
    this.effect = addToMap(effect, place, scaled(param, side, side), this);
    // Without an effect nobody would call back and the step would never end, so it reports that
    // there is nothing to do.
    return !!this.effect;
  }

  onMapEffectObjEnd(): void {
    this.effect = undefined;
    this.isEnd = true;
  }

  /** An endless effect ends with the step; any other plays on without it. */
  private RemoveEfft(): void {
    const { effect } = this;
    this.effect = undefined;
    effect?.SetCBObj(undefined);
    if (this.param.times === -1) effect?.Release();
  }

  override OnRelease(): void {
    this.RemoveEfft();
    super.OnRelease();
  }
}
