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

/** When a buff's icon appears. */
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
  /** Whether its effects are shown. */
  showEft = true;
  IsReleased = false;
  /** The ids of its effects on the role. An endless effect is listed each time it was added. */
  private effectRef: number[] = [];
  private readonly mapEffectRef = new Set<MapEffectBase>();
  /** The timers of effects that have not begun. */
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

  /** Called when the buff was triggered. */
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

  /** Adds or removes one stack. */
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

  /** Starts the endless effects again. */
  OnRebornEvent(): void {
    this.dropRoleEffects();
    for (const entry of this.effectData?.sk_effects ?? []) if (entry.times === -1) this.AddRoleOwnerEffect(entry);
  }

  /** Hides effects that would be in the way while heroes cast a skill together. */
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

/** The key of the buff's looks. A fighter with two bodies has its own keys, one for itself and one for each body. */
function effectKey(role: MapRoleBase, type: number): number {
  if (role instanceof MapRoleCollabPart) return s_colla_buff.Ins.GetCardCollaBuff(role.CardType, type)[role.GetIndex()] ?? 0;
  if (role instanceof MapRoleCollab) return s_colla_buff.Ins.GetCardMainCollaBuff(role.CardType, type);
  return s_buff_info.Ins.Query(type);
}
