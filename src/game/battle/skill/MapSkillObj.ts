/*
 * Carries the outcome of a cast from the moment an object is launched until it hits, and then
 * plays that outcome on the targets. Init comes first because it empties the target list;
 * AddTarget then fills it, and SetAction fetches the description that the hit and the sounds read.
 * Movement is left to subclasses such as MapFlyArrow, which call OnHitTarget on arrival. Release
 * puts back the defaults, returns the object to the pool and then tells the listener.
 */
import { AniType } from '#core/anim/ZXAnimation';
import { CacheMgr } from '#core/base/CacheMgr';
import type { Point } from '#core/base/geometry';
import { log } from '#core/host/log';
import { hasAnimation } from '#game/map/animations';
import { tmpGameEft } from '#game/map/GameEftParam';
import { MapMgr } from '#game/map/MapMgr';
import { MapObject } from '#game/map/MapObject';
import { MapFrontEffect } from '#game/map/mapEffects';
import { BtlSoundEftMgr } from '#game/sound/BtlSoundEftMgr';
import { AtkResult } from '../report/attacks';
import { tmpActParam } from '../report/FTRoleDataActParam';
import type { FTRoleTarget } from '../report/FTRoleTarget';
import type { MapRoleBase } from '../role/MapRoleBase';
import { INVALID_COMB_INDEX } from '../role/RoleHpParam';
import { ROLE_COMMON_H, ROLE_COMMON_W } from '../role/roleConst';
import { IsMapRole, mapRoleOf, type TargetInfo } from '../role/SkillEvtColRowHelper';
import { type ActionEvent, ZXActionInfoMgr } from '../role/ZXActionInfoMgr';
import { ZXActionParseBase } from '../role/ZXActionParseMgr';
import { type HitPlace, playActionEvents } from './actionEvents';
import { battlePlace } from './battlePlace';
import { randomAngle } from './randomAngle';
import type { SC_Data } from './SC_Data';

export interface IMapSkillObjEnd {
  /** Called when the object is back in its pool already. */
  onMapSkillObjEnd(object: MapSkillObj): void;
}

/** What an object flies to: a target of the report, or a position of the formation with the target that stands there. */
export type ObjTarget = FTRoleTarget | TargetInfo;

/**
 * Tests for the key and not its value, so an empty position, whose info is undefined, still counts
 * as a place.
 */
const isPlace = (target: ObjTarget): target is TargetInfo => 'pos' in target;

/** A shake of the screen: pixels across and down; period and length in milliseconds. */
type Shake = readonly [x: number, y: number, period: number, time: number];
/** The shake of a critical hit. */
export const STANDARD_SHAKE: Shake = [0, 5, 200, 400];

/**
 * Something that a skill sends across the map. When it reaches its targets, the results in the report take effect on them, with whatever
 * the description of its animation adds: an effect, a push, a shake, a sound.
 */
export class MapSkillObj extends MapObject {
  protected roleOwner?: MapRoleBase;
  protected roleTargets: ObjTarget[] = [];
  /** The target that it flies to. */
  protected dstTargets?: ObjTarget;
  /**
   * Stays with the object through the pool and keeps its last description until the next
   * SetAction.
   */
  protected readonly actEventMgr = new ZXActionParseBase();
  private dmgRate = 0;
  private hitS = 0;
  /** The object only looks as if it hit. */
  private ignoreHit = false;
  private idCast = -1;
  private isNormalObj = false;
  private combRate = 1;
  private combIndex = INVALID_COMB_INDEX;
  private combCampPoses: readonly number[] = [];
  private combCastIds: readonly number[] = [];
  private cbObj?: IMapSkillObjEnd;

  /** Shows `dmgRate` percent of the cast's damage to each target. */
  Init(owner: MapRoleBase, dmgRate = 0, show?: SC_Data, ignoreHit = false): void {
    this.roleOwner = owner;
    this.roleTargets = [];
    this.dstTargets = undefined;
    this.dmgRate = dmgRate;
    this.ignoreHit = ignoreHit;
    // Without a show, the cast's values stay at the defaults that Release restores, such as -1 for
    // the id and 1 for the combination rate.
    if (!show) return;
    // These are copied, because the show can end before the object does.
    this.hitS = show.hitStatus;
    // SC_Data sets its own id to 0 when cleared and takes a new one for its next show, so a late
    // hit needs this copy to be booked on the right cast.
    this.idCast = show.idCast;
    this.isNormalObj = show.IsNormalBtlSkill;
    this.combRate = show.CombRate;
    this.combIndex = show.CombIndex;
    this.combCampPoses = show.CombCampPoses;
    this.combCastIds = show.CombCastIds;
  }

  AddTarget(target: ObjTarget): void {
    this.roleTargets.push(target);
    // The first target added steers the flight. Later ones do not change the course, but they are
    // hit at the same moment.
    this.dstTargets ??= target;
  }

  get Targets(): readonly ObjTarget[] {
    return this.roleTargets;
  }

  SetCBObj(listener: IMapSkillObjEnd | undefined): void {
    this.cbObj = listener;
  }

  // ---- its look

  override SetAction(tag: string, count = -1): boolean {
    const info = ZXActionInfoMgr.Ins.QueryAction('object', tag);
    // Stored before the check, so an unknown tag also removes the description of an earlier use.
    // OnHitTarget and the sounds then do nothing.
    this.actEventMgr.SetActionInfo(info);
    if (!info) {
      log.error(`actionInfo: object-${tag} not exsit`);
      return false;
    }
    // The height also decides the arrival in MapFlyArrow. With a height of 40 and a step of 8
    // pixels, it arrives once less than 28 pixels remain, since 8 > 28 - 20 is still false.
    this.rectObj.width = info.boxRole.w;
    this.rectObj.height = info.boxRole.h;
    return super.SetAction(info.relAction || tag, count);
  }

  /** An object has the name of its files. In a skeleton, the action has that name as well. */
  override SetSeqAction(tag: string): boolean {
    if (!hasAnimation(tag)) return false;
    this.PreSetSeqActionChgType(tag);
    return this.curAction.SetAction(tag, this.curAction.GetType() === AniType.bones ? tag : '');
  }

  // ---- where it flies

  /** The middle of a role, or of the empty position. */
  GetTargetWorldPos(target: ObjTarget | undefined, out: Point = { x: 0, y: 0 }): Point | undefined {
    // Undefined means that there is no target at all. A target with neither a role nor a known
    // position gives the point 0, 0.
    if (!target) return undefined;
    const role = this.GetTargetRole(target);
    if (role) return Object.assign(out, { x: role.worldCX, y: role.worldCY });
    const place = isPlace(target) ? battlePlace(target.camp, target.pos, this.isNormalObj) : undefined;
    // Moves from the position to the middle of a common fighter: 300, 400 becomes 350, 315.
    return Object.assign(out, place ? { x: place.x + ROLE_COMMON_W / 2, y: place.y - ROLE_COMMON_H / 2 } : { x: 0, y: 0 });
  }

  GetTargetRole(target: ObjTarget | undefined): MapRoleBase | undefined {
    return target && mapRoleOf(isPlace(target) ? target.info : target);
  }

  // ---- the hit

  OnHitTarget(): void {
    const { roleOwner: owner } = this;
    const info = this.actEventMgr.ActionInfo;
    if (!info || !owner || !this.roleTargets.length) return;
    // The first target that has a role lends its height to the empty positions, so that effects of
    // one hit appear at matching heights.
    const first = this.roleTargets.map((target) => this.GetTargetRole(target)).find((role) => role);
    const height = first?.GetRelRoleH() ?? ROLE_COMMON_H;
    let isShaking = false;
    // Reversing works in place, so a copy is reversed and OnEvent still gets the places in the
    // order of AddTarget. An empty position or a bare role gets just the effect; an entry of the
    // report also has its results applied.
    for (const target of [...this.roleTargets].reverse()) {
      const struck = isPlace(target) ? target.info : target;
      if (!struck) this.hitEmptyPlace(target as TargetInfo, height);
      else if (IsMapRole(struck)) this.addHitEffect(struck);
      else if (this.OnHitTarget_ActAttr(struck)) isShaking = true;
    }
    // Own values count if there are exactly four, cut to whole numbers: [3.7, 5, 200, 400] becomes
    // [3, 5, 200, 400]. Otherwise the standard shake is used. Several critical hits still cause
    // one shake.
    const own = info.hitShake ? info.hitShakeP : undefined;
    const shake = own?.length === 4 ? (own.map(Math.trunc) as unknown as Shake) : STANDARD_SHAKE;
    if (isShaking || info.hitShake) MapMgr.Ins.ShakeScr(...shake);
    if (info.event) this.OnEvent(info.event, owner);
    this.HitSound();
  }

  /** Plays what the description of the animation adds. */
  OnEvent(events: readonly ActionEvent[], owner: MapRoleBase): void {
    const places = this.roleTargets.map((target) => this.placeOf(target));
    playActionEvents(events, owner, places);
  }

  private placeOf(target: ObjTarget): HitPlace {
    const role = this.GetTargetRole(target);
    // The formation is consulted when no role is there to give its present position. Unlike
    // GetTargetWorldPos, this yields the position itself and not the middle of the body.
    const place = !role && isPlace(target) ? battlePlace(target.camp, target.pos, this.isNormalObj) : undefined;
    const entry = isPlace(target) ? target.info : target;
    const isMissed = !!entry && !IsMapRole(entry) && entry.IsMissed();
    return { role, isMissed, x: role?.worldX ?? place?.x ?? 0, y: role?.worldY ?? place?.y ?? 0 };
  }

  /** Returns whether the screen has to shake. */
  OnHitTarget_ActAttr(target: FTRoleTarget | undefined): boolean {
    const role = target?.GetMapRole();
    const info = this.actEventMgr.ActionInfo;
    if (!target || !role || !info) return false;
    this.addHitEffect(role);
    // The effect has been added by now, so an object that merely looks as if it hit still shows
    // it, but changes no HP, pushes nobody and causes no critical shake.
    if (this.ignoreHit) return false;
    // This record is shared with SC_Data, so it is filled and used at once and must not be kept
    // for later.
    const param = tmpActParam
      .get()
      .SetTarget(role)
      .SetAtker(this.roleOwner)
      .SetRate(this.dmgRate)
      .SetHitType(info.hitType ?? 0);
    // By the cast id, SC_Data finds at the end how much of the HP change a role has shown. If it
    // finds 60 percent, it can add the other 40 for a skill of somebody's turn.
    param.SetHitS(this.hitS).SetCastID(this.idCast).SetCombRate(this.combRate).SetCombIndex(this.combIndex);
    const result = target.ActPostAttr(param.SetCombCampPoses(this.combCampPoses).SetCombCastIds(this.combCastIds));
    const { hitBack, hitBackT, hitBackHT = 0, hitBackRT = 0, hitBackDT } = info;
    // Checked after the results have taken effect, so a role that they took out of the battle is
    // not pushed. Both a distance and a time are needed.
    if (hitBack && hitBackT && !target.IsMissed() && role.IsInBattle())
      this.HitBackShow(role, hitBack, hitBackT, hitBackHT, hitBackRT, hitBackDT);
    return result === AtkResult.critical && !target.IsBenefit();
  }

  private addHitEffect(role: MapRoleBase): void {
    const { hitEffect, hitEffectPF = 0.5, hitEffectScale = 1, hitEffectRand, hitEffectFlw } = this.actEventMgr.ActionInfo ?? {};
    if (!hitEffect) return;
    role.EffectMgr.AddHitEffect(hitEffect, hitEffectPF, 0, 0, hitEffectScale, hitEffectScale, !!hitEffectRand, 1, !!hitEffectFlw);
  }

  private hitEmptyPlace({ camp, pos }: TargetInfo, height: number): void {
    const { hitEffect, hitEffectPF = 0.5, hitEffectScale = 1, hitEffectRand } = this.actEventMgr.ActionInfo ?? {};
    // No role is there to hold the effect, so it is placed on the map by itself. The checks come
    // before the pool is asked, so nothing is taken from it in vain.
    const place = battlePlace(camp, pos, this.isNormalObj);
    if (!hitEffect || !place) return;
    const effect = CacheMgr.Ins.New(MapFrontEffect);
    const param = tmpGameEft.get().SetTag(hitEffect).SetLowFrameDoLoad(true);
    // Effects on camp 2 are mirrored across: a scale of 1.5 gives -1.5 by 1.5.
    param
      .SetRotation(hitEffectRand ? randomAngle() : 0)
      .SetSX(hitEffectScale * (camp === 1 ? 1 : -1))
      .SetSY(hitEffectScale);
    // Raises the effect by a share of the height: at y 400 with height 170 and share 0.5, it
    // appears at 315.
    effect.Create(param.SetPosX(place.x).SetPosY(place.y - height * hitEffectPF));
    effect.Load();
  }

  HitBackShow(role: MapRoleBase, distance: number, time: number, hold: number, back: number, delay = 0): void {
    role.CmdMgr.HitBack(distance, time, hold, back, undefined, delay);
  }

  HitSound(): void {
    this.play(this.actEventMgr.ActionInfo?.sound2);
  }

  /**
   * Needs SetAction first, as the sound's name comes from the description. MapFlyArrow calls this
   * when the object appears, which can be after a delay.
   */
  FireSound(): void {
    this.play(this.actEventMgr.ActionInfo?.sound1);
  }

  private play(sound: string | undefined): void {
    if (sound) BtlSoundEftMgr.Ins.PlayEft2(this.roleOwner, sound, false);
  }

  // ---- its end

  override Release(): void {
    this.parent?.removeChild(this);
    this.roleOwner = this.dstTargets = undefined;
    this.roleTargets = [];
    // Init without a show does not set most of these, so values left here would pass to the next
    // user of the pooled object.
    this.dmgRate = this.hitS = 0;
    this.ignoreHit = this.isNormalObj = false;
    this.idCast = -1;
    this.combRate = 1;
    this.combIndex = INVALID_COMB_INDEX;
    this.combCampPoses = this.combCastIds = [];
    super.Release();
    // The listener is taken out before the object enters the pool and is called last. It may
    // therefore reuse the object at once, and a listener that it sets then is not wiped. By that
    // time the owner and targets are gone.
    const { cbObj } = this;
    this.cbObj = undefined;
    CacheMgr.Ins.Delete(this);
    cbObj?.onMapSkillObjEnd(this);
  }
}
