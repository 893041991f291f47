import { AniType, type ZXAnimation } from '#core/anim/ZXAnimation';
import { CacheMgr } from '#core/base/CacheMgr';
import { RandRange } from '#core/base/random';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { above } from '#game/map/above';
import { aniKind, hasAnimation, newAnimation } from '#game/map/animations';
import { type GameEftParam, tmpGameEft } from '#game/map/GameEftParam';
import { MapFrontEffect } from '#game/map/mapEffects';
import { Progress } from '#game/map/Progress';
import { Matrix } from '#platform/display/geometry';
import { setTimeOut } from '#platform/time/Ticker';
import { Tween } from '#platform/tween/Tween';
import type { MapRoleBase } from './MapRoleBase';
import { RoleAttr } from './RoleAttr';
import type { BoundEffect, GodWeaponInfo } from './RoleInfoMgr';
import { ROLE_LAYERS } from './roleConst';

/** Kinds of effects of a role. */
enum Group {
  /** Belongs to a bone. */
  bound = 0,
  ordinary = 1,
  /** Is removed when it has played. */
  autoRelease = 2,
}

/** With this type, the `AutoRelease` of the parameters chooses the group. */
const BY_AUTO_RELEASE = 3;

const LAYERS = [ROLE_LAYERS.frontest_effect, ROLE_LAYERS.front_effect, ROLE_LAYERS.front_role_eff];

/** Effects whose names begin like this belong to the body and play at its own speed. */
const BODY_PREFIX = 'role_';

interface EffectRecord {
  readonly id: number;
  readonly tag: string;
  readonly group: Group;
  readonly seq: ZXAnimation;
  readonly isEndless: boolean;
  /** Milliseconds to fade out. */
  readonly fade: number;
  readonly cb?: (animation?: unknown) => void;
  /** By how much the bar over the head has raised it; undefined for effects that do not move with the bar. */
  head?: number;
  /** The bone that it follows. */
  bound?: BoundEffect;
  readonly progress: Progress;
}

const place = new Matrix();

/** Called in place of an effect that is left out. Calls back in the next moment, as if the effect had ended. */
function leaveOut(cb?: () => void): 0 {
  if (cb) setTimeOut(() => cb(), undefined, 0);
  return 0;
}

/** The effects that a role carries: its shadow, what buffs and hits add, the glow of a god weapon. */
export class ZXRoleEffectMgr {
  private roleOwner?: MapRoleBase;
  private readonly effectArr = new Map<number, EffectRecord>();
  /** Effects that exist only once, by their tag, and how many requests each of them has. */
  private readonly tagCache = new Map<string, EffectRecord>();
  private readonly effectCount2 = new Map<string, number>();
  /** Effects that fade out. They can no longer be found. */
  private readonly fading = new Set<ZXAnimation>();
  /** The effects on the role's bones. */
  private v_info?: GodWeaponInfo;

  SetOwner(role: MapRoleBase | undefined): void {
    if (!role) this.DelAll();
    this.roleOwner = role;
  }

  // ---- adding

  /** Returns the effect's id, or 0 if no effect is shown. */
  AddEffect(param: GameEftParam): number {
    return this.AddEffectEx(param);
  }

  AddEffectEx(param: GameEftParam): number {
    const role = this.roleOwner;
    const { Tag: tag, CallFun: cb } = param;
    if (!tag || !role) return 0;
    if (!param.LowFrameDoLoad && above().LowFrameMgr.Ins.IsLow) return leaveOut(cb);
    const isEndless = param.Times === -1;
    const shared = param.CanRepeat ? undefined : this.tagCache.get(tag);
    if (shared) {
      if (isEndless) this.AddRefCount(tag);
      return shared.id;
    }
    const seq = this.NewEffect(tag, param.Action);
    if (!seq) return leaveOut(cb);
    const group = param.EftType !== BY_AUTO_RELEASE ? (param.EftType as Group) : param.AutoRelease ? Group.autoRelease : Group.ordinary;
    const record: EffectRecord = {
      id: seq.RefreshID(),
      tag,
      group,
      seq,
      isEndless,
      fade: isEndless ? param.FadeOut : 0,
      cb,
      head: param.OYHead ? role.GetHeadUIH() : undefined,
      progress: new Progress(),
    };
    this.place(record, param, role);
    this.effectArr.set(record.id, record);
    if (!param.CanRepeat) {
      this.tagCache.set(tag, record);
      this.effectCount2.set(tag, 1);
    }
    if (isEndless && param.FadeIn) {
      seq.alpha = 0;
      Tween.get(seq).to({ alpha: 1 }, param.FadeIn);
    }
    return record.id;
  }

  /** Distances are pixels of the map, whatever the role's scale is. */
  private place({ seq, tag, group, head }: EffectRecord, param: GameEftParam, role: MapRoleBase): void {
    const layer = group === Group.bound ? ROLE_LAYERS.action : (LAYERS[param.EftLayer] ?? ROLE_LAYERS.back_effect);
    role.GetLayer(layer).addChild(seq);
    seq.Tag = tag;
    seq.x = param.OX / role.GetRelXScale();
    seq.y = (param.OY - (head ?? 0)) / role.GetRelYScale();
    seq.scaleX = param.ScaleX;
    seq.scaleY = param.ScaleY;
    seq.Rotation = param.Rotation;
    const own = role.AttrMgr.GetAttr(RoleAttr.effectSpeed, 10000) / 10000;
    seq.SetFrameRateSTD(tag.startsWith(BODY_PREFIX) ? own : own * role.GetEftFrameRateSTD());
    seq.GotoAndPlay(1, param.Times);
  }

  /** Undefined if there is no such effect. */
  NewEffect(tag: string, action = ''): ZXAnimation | undefined {
    if (!hasAnimation(tag)) return undefined;
    const kind = aniKind(tag);
    const seq = newAnimation(kind);
    if (seq.SetAction(tag, kind === AniType.bones ? action || tag : action)) return seq;
    CacheMgr.Ins.Delete(seq);
    return undefined;
  }

  /** Adds the effect of a hit at a part of the body's height. With `follow` it moves with the role, otherwise it stays where it is. */
  AddHitEffect(
    tag: string,
    heightPart: number,
    x: number,
    y: number,
    scaleX: number,
    scaleY: number,
    randAngle = false,
    times = 1,
    follow = false,
  ): boolean {
    const role = this.roleOwner;
    if (!role) return false;
    const name = above().LowFrameMgr.Ins.IsLow ? ZX_GLOBAL.LOWFRAME_HIT_EFT : tag;
    const up = heightPart * role.GetRelRoleH();
    const param = tmpGameEft.get().SetTag(name).SetLowFrameDoLoad(true);
    param.SetRotation(randAngle ? RandRange(-180, 180) : 0);
    if (follow) {
      param
        .SetOX(x)
        .SetOY(y - up)
        .SetScaleX(scaleX)
        .SetScaleY(scaleY)
        .SetTimes(times)
        .SetCanRepeat(false);
      return this.AddEffectEx(param) > 0;
    }
    const effect = CacheMgr.Ins.New(MapFrontEffect);
    effect.Create(
      param
        .SetPosX(role.worldCX + x)
        .SetPosY(role.worldY + y - up)
        .SetSX(scaleX)
        .SetSY(scaleY),
    );
    effect.Load();
    return true;
  }

  // ---- finding

  /** An effect that exists only once, by its tag. */
  GetEffect(tag: string): ZXAnimation | undefined {
    return this.tagCache.get(tag)?.seq;
  }

  GetEffectById(id: number): ZXAnimation | undefined {
    return this.effectArr.get(id)?.seq;
  }

  ShowEffect(id: number, visible: boolean): boolean {
    const seq = this.GetEffectById(id);
    if (seq) seq.visible = visible;
    return !!seq;
  }

  AddRefCount(tag: string): void {
    const count = this.effectCount2.get(tag);
    if (count) this.effectCount2.set(tag, count + 1);
  }

  /** Takes back one request for an effect. Returns whether there are others. */
  private giveUp(record: EffectRecord): boolean {
    const count = this.tagCache.get(record.tag) === record ? (this.effectCount2.get(record.tag) ?? 0) : 0;
    if (count > 1) this.effectCount2.set(record.tag, count - 1);
    return count > 1;
  }

  // ---- removing

  /** Takes back one request for the effect, and removes it if that was the last one. */
  DelEffect(id: number, fade = false): boolean {
    const record = this.effectArr.get(id);
    if (!record) return false;
    if (!this.giveUp(record)) this.DoDelEffect(record, fade);
    return true;
  }

  DelEffectByTag(tag: string): void {
    const record = this.tagCache.get(tag);
    if (record) this.DoDelEffect(record);
  }

  DelAll(keep: readonly number[] = []): void {
    this.v_info = undefined;
    for (const record of [...this.effectArr.values()]) if (!keep.includes(record.id)) this.DoDelEffect(record);
    for (const seq of [...this.fading]) this.drop(seq);
  }

  private DoDelEffect(record: EffectRecord, fade = false): void {
    this.effectArr.delete(record.id);
    if (this.tagCache.get(record.tag) === record) {
      this.tagCache.delete(record.tag);
      this.effectCount2.delete(record.tag);
    }
    const { seq } = record;
    if (!fade || !record.fade) {
      this.drop(seq);
      return;
    }
    this.fading.add(seq);
    Tween.removeTweens(seq);
    Tween.get(seq).to({ alpha: 0 }, record.fade).call(this.drop, this, seq);
  }

  private drop(seq: ZXAnimation): void {
    this.fading.delete(seq);
    Tween.removeTweens(seq);
    seq.Release();
    CacheMgr.Ins.Delete(seq);
  }

  // ---- on bones

  /** Adds effects to the bones of the role's body. They are chosen anew when the role turns. */
  AddVEffect(info: GodWeaponInfo): boolean {
    if (!this.roleOwner) return false;
    this.OnClearVEffect();
    this.v_info = info;
    this.UpdVEffect(this.roleOwner.DIR === 0 ? info.u : info.d);
    return true;
  }

  private UpdVEffect(list: readonly BoundEffect[]): void {
    for (const bound of list) {
      const [tag, , , action] = bound;
      const record = this.effectArr.get(
        this.AddEffectEx(tmpGameEft.get().SetTag(tag).SetAction(action).SetTimes(-1).SetEftType(Group.bound)),
      );
      if (!record) continue;
      record.bound = bound;
      this.followBone(record.seq, bound);
    }
  }

  OnDirUpd(): void {
    if (this.v_info) this.AddVEffect(this.v_info);
  }

  OnClearVEffect(): void {
    this.v_info = undefined;
    for (const record of [...this.effectArr.values()]) if (record.group === Group.bound) this.DoDelEffect(record);
  }

  // ---- time

  /** Called when the height of the bar over the head has changed. */
  OnHeadUIHUpdate(): void {
    const role = this.roleOwner;
    if (!role) return;
    const height = role.GetHeadUIH();
    for (const record of this.effectArr.values()) {
      if (record.head === undefined) continue;
      record.seq.y += (record.head - height) / role.GetRelYScale();
      record.head = height;
    }
  }

  OnUpdate(dt: number): void {
    for (const record of this.effectArr.values())
      if (record.group === Group.autoRelease) this.updateAutoRelease(record, dt);
      else if (record.bound) this.followBone(record.seq, record.bound);
  }

  private updateAutoRelease(record: EffectRecord, dt: number): void {
    const { seq } = record;
    const isStuck = record.progress.step(seq.CurFrame, dt) && !record.isEndless;
    if ((seq.IsPlaying && !isStuck) || !this.effectArr.has(record.id)) return;
    if (this.giveUp(record)) {
      seq.GotoAndPlay(1, -1);
      return;
    }
    record.cb?.(seq);
    if (this.effectArr.has(record.id)) this.DoDelEffect(record);
  }

  private followBone(seq: ZXAnimation, [, name, s]: BoundEffect): void {
    const bone = this.roleOwner?.curAction.GetArmature()?.getBone(name);
    if (!bone) return;
    const { a, b, c, d, tx, ty } = bone.globalTransformMatrix;
    place.setTo(a * s, b * s * s, c * s, d * s * s, tx * s, ty);
    // The anchor of the effect belongs on the bone.
    place.tx -= place.a * seq.anchorOffsetX + place.c * seq.anchorOffsetY;
    place.ty -= place.b * seq.anchorOffsetX + place.d * seq.anchorOffsetY;
    seq.matrix = place;
  }
}
