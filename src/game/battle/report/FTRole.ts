import { CacheMgr } from '#core/base/CacheMgr';
import { above } from '#game/map/above';
import type { BuffParam } from '../buff/BuffParam';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import type { CloneOptions, FTInterface } from './FTBase';
import { FTRoleData } from './FTRoleData';
import type { FTRoleDataActParam } from './FTRoleDataActParam';
import { FTRolePos } from './FTRolePos';
import type { FTSkillInfo } from './FTSkillInfo';
import { BuffResult } from './records';

/** What one cast changes on a role: before it reaches the role (`PreData`), and when it does (`PostData`). */
export class FTRole extends FTRolePos implements FTInterface {
  /** 1 once the cast has reached the role. Later records belong to the hit. */
  TurnPha = 0;
  /** Whether a skill record has named it. */
  Added = false;
  /** How the skill has landed on it. */
  AtkResult = 0;
  SkillInfo?: FTSkillInfo;
  readonly PreData = new FTRoleData();
  readonly PostData = new FTRoleData();

  override CAOnNew(): void {
    this.PreData.SetOwner(this);
    this.PostData.SetOwner(this);
  }

  override Clear(): void {
    super.Clear();
    this.PreData.Clear();
    this.PostData.Clear();
    this.TurnPha = 0;
    this.Added = false;
    this.AtkResult = 0;
    this.SkillInfo = undefined;
  }

  /** The copy shares the changes themselves, so that what has been applied once is done for both. */
  override Clone(into: FTRole = CacheMgr.Ins.New(FTRole), _options: CloneOptions = {}): FTRole {
    super.Clone(into);
    into.TurnPha = this.TurnPha;
    into.Added = this.Added;
    into.AtkResult = this.AtkResult;
    into.SkillInfo = this.SkillInfo;
    this.PreData.Clone(into.PreData).SetOwner(into);
    this.PostData.Clone(into.PostData).SetOwner(into);
    return into;
  }

  GetMapRole(inBattleOnly = false): MapRoleBase | undefined {
    return above().RoleMgr.Ins.GetRole(this.mCamp, this.mPos, inBattleOnly);
  }

  OnActiveFlag(result: number): void {
    this.TurnPha = 1;
    this.AtkResult = result;
  }

  /** Where the values go that are read at present: those from before the result of the attack, or from after it. */
  private get now(): FTRoleData {
    return this.TurnPha ? this.PostData : this.PreData;
  }

  AddAttr(type: number, val: number, change: number, event: number, trigger: number): void {
    // Power is gathered before the blow that it comes from is seen.
    const data = type === RoleAttr.power ? this.PreData : this.now;
    data.AddAttr(type, val, change, event, trigger);
  }

  AddBuff(buff: BuffParam): void {
    this.now.AddBuff(buff);
  }

  /** Shields count at once: the amount must be known when their buff is shown. */
  AddShield(option: number, buff: number, amount: number, shieldType: number): void {
    const buffs = this.GetMapRole()?.BuffMgr;
    if (option === 1) buffs?.AddShield(buff, amount);
    else if (option === 2) buffs?.DecShield(buff, amount, shieldType);
  }

  ActPreAttr(param: FTRoleDataActParam): void {
    this.PreData.ActData(param);
  }

  /** Returns how the skill has landed. */
  ActPostAttr(param: FTRoleDataActParam): number {
    this.PostData.ActData(param);
    return this.AtkResult;
  }

  GetPreAttr(): FTRoleData {
    return this.PreData;
  }

  GetPostAttr(): FTRoleData {
    return this.PostData;
  }

  HasAddedData(): boolean {
    return this.PreData.HasAttrs() || this.PostData.HasAttrs();
  }

  IsBenefit(): boolean {
    return this.PostData.IsBenefit();
  }

  HasBuff(id: number, result: number = BuffResult.triggered): boolean {
    return this.PreData.HasBuff(id, result) || this.PostData.HasBuff(id, result);
  }

  HasBuffType(special: number, result: number = BuffResult.triggered): boolean {
    return this.PreData.HasBuffType(special, result) || this.PostData.HasBuffType(special, result);
  }

  HasPreAttrType(type: number): boolean {
    return this.PreData.HasAttrType(type);
  }

  HasPostAttrType(type: number): boolean {
    return this.PostData.HasAttrType(type);
  }

  SetPreAttrTypeRewrite(type: number, rewrite = true): void {
    this.PreData.SetAttrTypeRewrite(type, rewrite);
  }

  SetPostAttrTypeRewrite(type: number, rewrite = true): void {
    this.PostData.SetAttrTypeRewrite(type, rewrite);
  }

  SetPostAttrChg(type: number, val: number): void {
    this.PostData.ChgAttr(type, val);
  }
}
