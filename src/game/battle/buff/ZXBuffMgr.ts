import { CacheMgr } from '#core/base/CacheMgr';
import { AtkResult } from '#game/battle/report/attacks';
import { ReportEvt } from '#game/battle/report/ReportEvt';
import { buff_special_type } from '#game/data/tables/buff_special_type';
import { s_god_weapon } from '#game/data/tables/s_god_weapon';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { RoleInfoMgr } from '../role/RoleInfoMgr';
import { ActionTag } from '../role/roleConst';
import type { BuffEffectData } from './BuffEffectMgr';
import type { BuffParam } from './BuffParam';
import type { BuffWordComp } from './BuffWordComp';
import { BuffWords } from './BuffWords';
import { NumType } from './damageNumber';
import { NumParam } from './NumParam';
import { ZXBuffBase } from './ZXBuffBase';

const LEVELS = 1000;
const FIRST_TYPE = 100_000;
const LAST_TYPE = 109_999;

interface ShieldLoss {
  readonly amount: number;
  /** Whether a heal has reduced the shield. */
  readonly isCure: boolean;
}

/**
 * The buffs on one role, by their type. The report decides everything; they are only shown here.
 *
 * The report names the amount of a shield before the buff is added, and its loss before the hit. Both are shown together with the buff.
 */
export class ZXBuffMgr {
  private roleOwner?: MapRoleBase;
  private readonly dicData = new Map<number, ZXBuffBase>();
  private readonly shieldData = new Map<number, number>();
  /** Losses that are not shown yet, the oldest first. */
  private readonly shieldDec = new Map<number, ShieldLoss[]>();
  private readonly words = new BuffWords();
  private mPlayBuffShow = true;

  static Create(role: MapRoleBase, param: BuffParam, showEft: boolean): ZXBuffBase {
    const buff = CacheMgr.Ins.New(ZXBuffBase);
    buff.OnCreate(role, param, showEft);
    return buff;
  }

  static BuffIDToType(id: number): number {
    return Math.floor(id / LEVELS);
  }

  static BuffIDToLev(id: number): number {
    return id % LEVELS;
  }

  /** Whether an id belongs to a buff. Skills have other ids. */
  static IsBuff(id: number): boolean {
    const type = ZXBuffMgr.BuffIDToType(id);
    return type >= FIRST_TYPE && type <= LAST_TYPE;
  }

  SetOwner(role: MapRoleBase | undefined): void {
    if (!role) this.DelAll();
    this.mPlayBuffShow = true;
    this.roleOwner = role;
  }

  /** Whether the effects of buffs that are added from now on are shown. */
  SetPlayBuffShow(on: boolean): void {
    this.mPlayBuffShow = on;
  }

  // ---- what the report tells

  /** `idCast` and `index` belong to the number of a shield. With `immediate` nothing is shown. */
  AddBuff(param: BuffParam, idCast = -1, index = 0, immediate = false): void {
    const role = this.roleOwner;
    if (!role) return;
    const { idBuff: type } = param;
    if (buff_special_type.Ins.IsTransformation(type)) this.transform(role);
    this.AddComp(param, immediate);
    const known = this.dicData.get(type);
    if (known) {
      known.OnBuffCountChg(true, param.Round);
      return;
    }
    param.SetCount(1);
    const buff = ZXBuffMgr.Create(role, param, this.mPlayBuffShow);
    this.dicData.set(type, buff);
    buff.OnAddToOwner(immediate);
    const shield = this.shieldData.get(type);
    if (shield) this.showShield(role, shield, NumType.shield, ReportEvt.shield, idCast, index, immediate);
  }

  /** Called when the buff was triggered. */
  Update(param: BuffParam, idCast = -1, index = 0, immediate = false): void {
    const role = this.roleOwner;
    const { idBuff: type } = param;
    const buff = this.dicData.get(type);
    if (!role || !buff) return;
    buff.OnUpdate(immediate);
    this.AddComp(param, immediate);
    const loss = this.shieldDec.get(type)?.shift();
    if (!loss?.amount) return;
    this.showShield(role, loss.amount, loss.isCure ? NumType.cureShield : NumType.shield, ReportEvt.hp, idCast, index, immediate);
  }

  /** Removes one stack, and with the last one the buff. */
  DelBuff(id: number, immediate = false): void {
    const type = ZXBuffMgr.BuffIDToType(id);
    const buff = this.dicData.get(type);
    if (!buff) return;
    if (buff.BuffCount > 1) buff.OnBuffCountChg(false);
    else {
      buff.OnDelToOwner(immediate);
      this.drop(type, buff);
      this.shieldData.delete(type);
      this.shieldDec.delete(type);
    }
    if (this.roleOwner && buff_special_type.Ins.IsTransformation(type)) this.transformBack(this.roleOwner);
  }

  private drop(type: number, buff: ZXBuffBase): void {
    if (buff.IsReleased) return;
    this.dicData.delete(type);
    buff.Release();
    CacheMgr.Ins.Delete(buff);
  }

  AddShield(id: number, amount: number): void {
    this.shieldData.set(ZXBuffMgr.BuffIDToType(id), amount);
  }

  /** `kind`: that of the record, a shield or a cure shield. */
  DecShield(id: number, amount: number, kind: number): void {
    if (!this.roleOwner) return;
    const type = ZXBuffMgr.BuffIDToType(id);
    const rest = (this.shieldData.get(type) ?? 0) - amount;
    if (rest > 0) this.shieldData.set(type, rest);
    else this.shieldData.delete(type);
    const losses = this.shieldDec.get(type);
    const loss = { amount, isCure: kind === ReportEvt.cureShield };
    if (losses) losses.push(loss);
    else this.shieldDec.set(type, [loss]);
  }

  /** The role shows it as a number, and does not flinch. */
  private showShield(
    role: MapRoleBase,
    amount: number,
    type: number,
    event: number,
    idCast: number,
    index: number,
    immediate: boolean,
  ): void {
    const number = new NumParam().SetCastId(idCast).SetChgNum(amount).SetAtkType(AtkResult.hit).SetType(type).SetFromEvt(event);
    role.OnBeHit(number, index, immediate);
  }

  // ---- another look

  private transform(role: MapRoleBase): void {
    const look = RoleInfoMgr.Ins.Query(role.CardType + ZX_GLOBAL.DESTROY_CARD_TYPE);
    if (look) role.ChgLook(look, role.Camp, ActionTag.stand);
    role.AddVEffect(0, -1);
  }

  private transformBack(role: MapRoleBase): void {
    const { AttrMgr: attributes, CardType: card } = role;
    // If only the buff has kept the role standing, it falls now.
    role.SetHP(attributes.GetAttr(RoleAttr.hp));
    const look = RoleInfoMgr.Ins.Query(card);
    if (look) role.ChgLook(look, role.Camp, ActionTag.stand);
    const rank = s_god_weapon.Ins.QueryRank(card, attributes.GetAttr(RoleAttr.godWeapon), attributes.GetAttr(RoleAttr.godWeaponStar));
    if (rank) role.AddVEffect(rank, 0);
  }

  // ---- what happens to the role

  DelAll(): void {
    this.words.Clear();
    for (const [type, buff] of [...this.dicData]) this.drop(type, buff);
    this.dicData.clear();
    this.shieldData.clear();
    this.shieldDec.clear();
  }

  OnRebornEvent(): void {
    for (const buff of this.dicData.values()) buff.OnRebornEvent();
  }

  OnCombSkillStart(): void {
    for (const buff of this.dicData.values()) buff.OnCombSkillStart();
  }

  OnCombSkillEnd(): void {
    for (const buff of this.dicData.values()) buff.OnCombSkillEnd();
  }

  // ---- questions

  /** Which buffs there are, by type, and how many of each. */
  get Stacks(): [type: number, stacks: number][] {
    return [...this.dicData].map(([type, { BuffCount }]) => [type, BuffCount]);
  }

  /** Whether the role has a buff with this special type. */
  HasBuff(special: number): boolean {
    return this.typesOf(special).length > 0;
  }

  /** The looks of the first buff of a special type. */
  CheckBuff(special: number): BuffEffectData | undefined {
    return this.dicData.get(Math.min(...this.typesOf(special)))?.effectData;
  }

  private typesOf(special: number): number[] {
    return [...this.dicData.keys()].filter((type) => buff_special_type.Ins.Query(type)?.sk_type === special);
  }

  // ---- words

  AddComp(param: BuffParam, immediate = false): void {
    if (!immediate && this.roleOwner) this.words.AddComp(this.roleOwner, param);
  }

  /** Called when a word has gone. */
  DelComp(view: BuffWordComp): void {
    this.words.DelComp(view);
  }

  /** Whether a word is over the role, or about to be. */
  InWordShow(): boolean {
    return this.words.InWordShow();
  }
}
