import { CacheMgr } from '#core/base/CacheMgr';
import { log } from '#core/host/log';
import { buff_special_type } from '#game/data/tables/buff_special_type';
import type { BuffParam } from '../buff/BuffParam';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { INVALID_COMB_INDEX } from '../role/RoleHpParam';
import { AttrParam } from './AttrParam';
import { actAttr, countDamage, moveHp, numberOf } from './actAttr';
import { IsAtkMiss, IsNoCombo } from './attacks';
import { FTBase, type FTInterface } from './FTBase';
import type { FTRole } from './FTRole';
import { FTRoleDataActParam } from './FTRoleDataActParam';
import { BuffResult } from './records';

/** What happens to a role at one moment of a cast: changes of its numbers, and of its buffs. */
export class FTRoleData extends FTBase implements FTInterface {
  private mAttrP: AttrParam[] = [];
  private mBuffP: BuffParam[] = [];
  private mOwner?: FTRole;

  get Buffs(): readonly BuffParam[] {
    return this.mBuffP;
  }

  SetOwner(owner: FTRole | undefined): void {
    this.mOwner = owner;
  }

  Clear(): void {
    this.mAttrP = [];
    this.mBuffP = [];
    this.mOwner = undefined;
  }

  override CAOnRelease(): void {
    this.Clear();
  }

  /** The copy has lists of its own with the same entries: what one of them has applied is done for the other as well. */
  Clone(into: FTRoleData = CacheMgr.Ins.New(FTRoleData)): FTRoleData {
    into.mAttrP = [...this.mAttrP];
    into.mBuffP = [...this.mBuffP];
    into.mOwner = this.mOwner;
    return into;
  }

  AddAttr(type: number, val: number, change: number, event: number, trigger: number): void {
    this.mAttrP.push(new AttrParam().SetType(type).SetVal(val).SetChg(change).SetFromEvt(event).SetTriggerID(trigger));
  }

  AddBuff(buff: BuffParam): void {
    this.mBuffP.push(buff);
  }

  HasAttrs(): boolean {
    return this.mAttrP.length + this.mBuffP.length > 0;
  }

  IsBenefit(): boolean {
    return (this.mAttrP[0]?.Chg ?? 0) > 0;
  }

  HasAttrType(type: number): boolean {
    return this.mAttrP.some((attr) => attr.Type === type);
  }

  /** Changes the value of the last change of this type. */
  ChgAttr(type: number, val: number): void {
    this.mAttrP.findLast((attr) => attr.Type === type)?.SetVal(val);
  }

  SetAttrTypeRewrite(type: number, rewrite: boolean): void {
    for (const attr of this.mAttrP) if (attr.Type === type) attr.SetRewrite(rewrite);
  }

  /** `result` 0: any. */
  HasBuff(id: number, result: number): boolean {
    return this.mBuffP.some((buff) => buff.BuffID === id && (!result || buff.Result === result));
  }

  HasBuffType(special: number, result: number): boolean {
    return this.mBuffP.some((buff) => (!result || buff.Result === result) && buff_special_type.Ins.Query(buff.idBuff)?.sk_type === special);
  }

  /** Shows a share of everything on the role, or puts it all in force at once. */
  ActData(param: FTRoleDataActParam): void {
    // Callers share one record, and a role that falls can bring further acts about.
    const act = param.Clone();
    const target = act.CurTarget;
    if (!target) {
      log.error('curTarget empty!');
      return;
    }
    if (act.CombIndex === INVALID_COMB_INDEX) act.SetCombRate(1);
    const role = target.Reported;
    if (act.HitS === 1 && IsAtkMiss(act.AtkType)) role.OnBeHit(numberOf(undefined, act), 0);
    for (const buff of this.mBuffP) this.actBuff(role, buff, act);
    const revival = act.CombIndex === INVALID_COMB_INDEX ? this.mAttrP.findLast(isNewRevival) : undefined;
    // A role that falls and is revived at the same moment must know of the revival before it falls.
    if (revival && !act.IsImm) role.AttrMgr.SetAttr(RoleAttr.reborn, revival.Val);
    const first = this.firstOpen(role);
    this.mAttrP.forEach((attr, index) => {
      if (index >= first) actAttr(role, attr, index, act);
    });
    if (revival) this.revive(role, act.IsImm);
  }

  private actBuff(role: MapRoleBase, buff: BuffParam, { IDCast: idCast, IsImm: immediate }: FTRoleDataActParam): void {
    if (buff.ShowState) return;
    buff.SetShowState(true);
    if (buff.Result === BuffResult.added) role.BuffMgr.AddBuff(buff, idCast, this.mAttrP.length, immediate);
    else if (buff.Result === BuffResult.removed) role.BuffMgr.DelBuff(buff.BuffID, immediate);
    else if (buff.Result === BuffResult.triggered) role.BuffMgr.Update(buff, idCast, this.mAttrP.length, immediate);
  }

  /** The first change that still concerns the role. Changes from before a revival are void. */
  private firstOpen(role: MapRoleBase): number {
    const isBack = !role.IsDead() && !role.AttrMgr.GetAttr(RoleAttr.reborn);
    return isBack ? this.mAttrP.findLastIndex((attr) => attr.Type === RoleAttr.reborn && attr.ExData) + 1 : 0;
  }

  private revive(role: MapRoleBase, immediate: boolean): void {
    for (const attr of this.mAttrP.filter(isNewRevival)) attr.SetEx(1);
    const isStruck = this.mAttrP.some(({ Type: type, Chg: change }) => type === RoleAttr.hp || (type === RoleAttr.guard && change < 0));
    if (!immediate && !isStruck) role.RebornOnOthersTurn();
    else if (immediate && role.IsDead()) role.ImmReborn();
  }

  /**
   * Shows what the hits of a skill have left of its HP changes. Rate 0, or `toEnd`, goes to the last values at once.
   * Returns whether there was any.
   */
  AdjustActHPAttr(
    role: MapRoleBase | undefined,
    idCast: number,
    rate: number,
    combRate = 1,
    combIndex = INVALID_COMB_INDEX,
    combCampPoses: readonly number[] = [],
    combCastIds: readonly number[] = [],
    toEnd = false,
  ): boolean {
    if (!this.mOwner || !role) return false;
    const act = new FTRoleDataActParam().SetCastID(idCast).SetRate(rate).SetHitType(0).SetAtkType(this.mOwner.AtkResult);
    act.SetCombRate(combRate).SetCombIndex(combIndex).SetCombCampPoses(combCampPoses).SetCombCastIds(combCastIds);
    const goesToEnd = toEnd || !rate;
    let [isRevived, isAlive, hasChanged] = [false, false, false];
    const first = this.firstOpen(role);
    this.mAttrP.forEach((attr, index) => {
      if (index < first) return;
      if (isNewRevival(attr) && combIndex !== INVALID_COMB_INDEX) {
        attr.SetEx(1);
        role.AttrMgr.SetAttr(RoleAttr.reborn, attr.Val);
        isRevived = true;
      }
      if (attr.Type !== RoleAttr.hp) return;
      isAlive ||= attr.Val !== 0;
      if (!goesToEnd && !IsAtkMiss(act.AtkType)) role.OnBeHit(numberOf(attr, act), index);
      if (IsNoCombo(attr.FromEvt)) {
        if (!attr.Rewrite) role.SetHP(attr.Val);
        return;
      }
      hasChanged = true;
      if (goesToEnd) role.GetHPParam().Set2EndParam(idCast, attr.Val);
      else {
        countDamage(role, attr, act);
        if (!attr.Rewrite) moveHp(role, attr, index, act);
      }
    });
    if (isRevived && !isAlive) role.RebornOnOthersTurn();
    return hasChanged;
  }
}

/** A revival is only applied once. Otherwise the role would be revived again after its next death. */
function isNewRevival({ Type: type, ExData: isDone }: AttrParam): boolean {
  return type === RoleAttr.reborn && !isDone;
}
