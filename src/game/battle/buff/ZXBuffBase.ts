import { CacheMgr, type ICacheAble } from '#core/base/CacheMgr';
import { s_buff_hide } from '#game/data/tables/s_buff_hide';
import { s_buff_info } from '#game/data/tables/s_buff_info';
import { s_colla_buff } from '#game/data/tables/s_colla_buff';
import type { IMapEffectObjEnd, MapEffectBase } from '#game/map/MapEffectBase';
import { MapBackEffect, MapFrontEffect } from '#game/map/mapEffects';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import type { MapRoleBase } from '../role/MapRoleBase';
import { MapRoleCollab } from '../role/MapRoleCollab';
import { MapRoleCollabPart } from '../role/MapRoleCollabPart';
import { type BuffEffectData, type BuffEffectEntry, BuffEffectMgr } from './BuffEffectMgr';
import { BuffParam } from './BuffParam';
import { mapEffect, roleEffect } from './buffEffects';

/** When a buff's icon comes. */
enum IconAt {
  add = 1,
  trigger = 2,
}

/** One buff on a role, with what it shows there. */
export class ZXBuffBase implements ICacheAble, IMapEffectObjEnd {
  /** Undefined once it is released. */
  roleOwner?: MapRoleBase;
  /** How the buff was given; the count in it is the number of stacks. */
  readonly buffP = new BuffParam();
  effectData?: BuffEffectData;
  /** Whether it is to be seen at all. */
  showEft = true;
  IsReleased = false;
  /** Effects that the role carries for it. An endless one is here as often as the buff has asked for it. */
  private effectRef: number[] = [];
  private readonly mapEffectRef = new Set<MapEffectBase>();
  /** Effects that are still to come. */
  private readonly mTimeOut = new Set<number>();

  OnCreate(role: MapRoleBase, param: BuffParam, showEft = true): boolean {
    this.roleOwner = role;
    param.Clone(this.buffP);
    this.effectData = BuffEffectMgr.Ins.Query(effectKey(role, param.idBuff));
    this.effectRef = [];
    this.IsReleased = false;
    this.showEft = showEft;
    this.cancelTimeOuts();
    return true;
  }

  get idBuff(): number {
    return this.buffP.idBuff;
  }

  get BuffCount(): number {
    return this.buffP.Count;
  }

  // ---- what happens to it

  OnAddToOwner(immediate: boolean): void {
    this.show(this.effectData?.sk_effects, this.effectData?.sk_skill, immediate, IconAt.add);
  }

  /** Called when the buff has worked. */
  OnUpdate(immediate: boolean): void {
    this.show(this.effectData?.sk_effectTrgs, this.effectData?.sk_skillTrg, immediate, IconAt.trigger);
  }

  private show(effects: readonly BuffEffectEntry[] | undefined, skill: number | undefined, immediate: boolean, now: IconAt): void {
    if (!immediate && this.showEft) {
      for (const entry of effects ?? []) this.AddRoleOwnerEffect(entry);
      if (skill) this.roleOwner?.CastBuffSkill(skill);
    }
    if (s_buff_info.Ins.getItem(this.idBuff)?.sk_con === now) this.OnBuffAdded();
  }

  OnDelToOwner(_immediate: boolean): void {
    this.OnBuffDeled();
  }

  /** One stack more, or less. */
  OnBuffCountChg(up: boolean, rounds?: number): void {
    this.buffP.CountChg(up);
    this.roleOwner?.OnBuffCount(this.idBuff, this.BuffCount, up ? rounds : undefined);
  }

  OnBuffAdded(): void {
    this.roleOwner?.OnBuffAdded(this.idBuff, this.buffP.IsAdd ? this.buffP.Round : 0);
  }

  OnBuffDeled(): void {
    this.roleOwner?.OnBuffDeled(this.idBuff);
  }

  /** The endless effects begin anew. */
  OnRebornEvent(): void {
    this.dropRoleEffects();
    for (const entry of this.effectData?.sk_effects ?? []) if (entry.times === -1) this.AddRoleOwnerEffect(entry);
  }

  /** Some effects would be in the way while heroes cast a skill together. */
  OnCombSkillStart(): void {
    this.OnCombSkillShowEft(false);
  }

  OnCombSkillEnd(): void {
    this.OnCombSkillShowEft(true);
  }

  private OnCombSkillShowEft(visible: boolean): void {
    if (!s_buff_hide.Ins.Query(this.idBuff)) return;
    for (const id of this.effectRef) this.roleOwner?.EffectMgr.ShowEffect(id, visible);
  }

  // ---- its effects

  AddRoleOwnerEffect(entry: BuffEffectEntry): void {
    const role = this.roleOwner;
    if (!role || role.IsDead()) return;
    if (entry.IsMap) {
      if (entry.delay) this.later(() => this.addMapEffect(entry), entry.delay);
      else this.addMapEffect(entry);
      return;
    }
    const id = role.EffectMgr.AddEffect(roleEffect(entry, role));
    if (id && (entry.times === -1 || !this.effectRef.includes(id))) this.effectRef.push(id);
  }

  private dropRoleEffects(): void {
    for (const id of this.effectRef) this.roleOwner?.EffectMgr.DelEffect(id);
    this.effectRef = [];
  }

  private later(show: () => void, ms: number): void {
    const timeOut = setTimeOut(
      () => {
        this.mTimeOut.delete(timeOut);
        show();
      },
      undefined,
      ms,
    );
    this.mTimeOut.add(timeOut);
  }

  private addMapEffect(entry: BuffEffectEntry): void {
    const role = this.roleOwner;
    const param = entry.tag && role && !role.IsDead() ? mapEffect(entry, role) : undefined;
    if (!param) return;
    const effect = entry.IsBack ? CacheMgr.Ins.New(MapBackEffect) : CacheMgr.Ins.New(MapFrontEffect);
    effect.Create(param);
    effect.SetCBObj(this);
    this.mapEffectRef.add(effect);
    effect.Load();
  }

  onMapEffectObjEnd(effect: MapEffectBase): void {
    this.mapEffectRef.delete(effect);
  }

  // ---- its end

  Release(): void {
    if (this.IsReleased) return;
    this.IsReleased = true;
    this.dropRoleEffects();
    for (const effect of [...this.mapEffectRef].reverse()) effect.Release();
    this.mapEffectRef.clear();
    this.roleOwner = undefined;
    this.showEft = true;
  }

  private cancelTimeOuts(): void {
    for (const timeOut of this.mTimeOut) clearTimeOut(timeOut);
    this.mTimeOut.clear();
  }

  CAOnRelease(): void {
    this.roleOwner = this.effectData = undefined;
    this.showEft = true;
    this.buffP.Reset();
    this.cancelTimeOuts();
  }
}

/** The record of its looks. A fighter of two bodies has records of its own, for itself and for each of them. */
function effectKey(role: MapRoleBase, type: number): number {
  if (role instanceof MapRoleCollabPart) return s_colla_buff.Ins.GetCardCollaBuff(role.CardType, type)[role.GetIndex()] ?? 0;
  if (role instanceof MapRoleCollab) return s_colla_buff.Ins.GetCardMainCollaBuff(role.CardType, type);
  return s_buff_info.Ins.Query(type);
}
