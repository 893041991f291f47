import { s_eudemon, type s_eudemon_item } from '#game/data/tables/s_eudemon';
import { s_eudemon_attr_qua } from '#game/data/tables/s_eudemon_attr_qua';
import { s_eudemon_heart } from '#game/data/tables/s_eudemon_heart';
import { s_eudemon_score } from '#game/data/tables/s_eudemon_score';
import { s_eudemon_skill_up } from '#game/data/tables/s_eudemon_skill_up';
import { s_eudemon_skillshow } from '#game/data/tables/s_eudemon_skillshow';
import { s_item_type } from '#game/data/tables/s_item_type';
import { SKILL_LEV_EXTENDING_BASIC_NUM as LEVELS } from '#game/data/tables/s_skill';
import { aptitudeOf, totalWeightOf } from './aptitudeOf';
import { ANY_EUDEMON, ATTRIBUTE_FIELDS, ATTRIBUTES, Scored, SKILL_KINDS, SkillKind } from './traits';

const FULL = 100;

/** Bonuses are stored in hundredths of a percent, and count up to 100 percent. */
const bonusPercent = (stored = 0): number => Math.min(FULL, stored / 100);

/** A eudemon: its record, and what is worked out from it. Attributes and kinds of skills are numbered as in `traits.ts`. */
export class EudemonInfo {
  /** The id of the eudemon; 0 for a preview, which nobody owns. */
  idEudemon = 0;
  nType = 0;
  u8PassiveLev = 0;
  u8PowerLev = 0;
  u32Strngth = 0;
  u32Mana = 0;
  u32Guard = 0;
  u32Recover = 0;
  u32Dexterity = 0;
  /** The eudemon's name; empty until its owner gives it one. */
  szName = '';
  u16SetNameNum = 0;
  u16ToptenzPos = 0;
  /** The eudemon's score; 0 if the client has to compute it. */
  u32Score = 0;
  /** Skill type × 1000 + level. */
  u32ActiveSkill = 0;
  /** When it hatched, in seconds. */
  u32Time = 0;
  bIsAwake = false;
  u32HeartStar = 0;
  bIsSetAwakeSkin = false;
  /** A bit for each evolution of its power skill that is unlocked. */
  u32ActiveEvolutionFlag = 0;
  /** The evolution that is applied; 0 for none. */
  u32EvolutionMagicId = 0;
  u32StrngthUp = 0;
  u32ManaUp = 0;
  u32GuardUp = 0;
  u32RecoverUp = 0;
  u32DexterityUp = 0;
  u32SwallowStrngthUp = 0;
  u32SwallowManaUp = 0;
  u32SwallowGuardUp = 0;
  u32SwallowRecoverUp = 0;
  u32SwallowDexterityUp = 0;

  /** Takes over all fields of another record. */
  Clone(other: EudemonInfo): this {
    return Object.assign(this, other);
  }

  // ---- what it is

  get row(): s_eudemon_item | undefined {
    return s_eudemon.Ins.Query(this.nType);
  }

  get GroupType(): number {
    return this.row?.sk_group ?? 0;
  }

  GetName(): string {
    return this.szName || s_item_type.Ins.QueryName(this.nType);
  }

  /** The quality that gives it its colour. */
  GetQua(): number {
    return s_eudemon.Ins.QueryQua(this.nType);
  }

  GetSQua(): number {
    return this.row?.sk_quality ?? 0;
  }

  IsAwake(): boolean {
    return this.bIsAwake;
  }

  /** The sub-image of its figure: "1" in the awakened skin. */
  GetSetSkin(): string {
    return this.bIsSetAwakeSkin ? '1' : '';
  }

  // ---- attributes

  GetVal(attribute: number): number {
    return this.field(attribute, 'base');
  }

  SetAttrVal(attribute: number, value: number): void {
    const fields = ATTRIBUTE_FIELDS[attribute - 1];
    if (fields) this[fields.base] = value;
  }

  SetMaxValue(): void {
    if (this.row) for (const attribute of ATTRIBUTES) this.SetAttrVal(attribute, s_eudemon_attr_qua.Ins.QueryMaxVal(this.nType, attribute));
  }

  /** The value with the bonus of the awakening, and no other bonus. */
  GetAllVal(attribute: number): number {
    return Math.floor((this.GetVal(attribute) * (FULL + this.GetAwakeAddUp(attribute))) / FULL);
  }

  GetOneWeight(attribute: number): number {
    return s_eudemon_attr_qua.Ins.QueryWeight(this.nType, attribute, this.GetVal(attribute));
  }

  get TotalWeight(): number {
    return totalWeightOf(this.nType, this.baseValues);
  }

  /** The overall grade. */
  get TotalInt(): number {
    return aptitudeOf(this.nType, this.baseValues);
  }

  /** Where a value lies in the range that a type has for an attribute, from 0 to 100. An empty range is full. */
  GetCalcPercent(value: number, type: number, attribute: number): number {
    const min = s_eudemon_attr_qua.Ins.QueryMinVal(type, attribute);
    const max = s_eudemon_attr_qua.Ins.QueryMaxVal(type, attribute);
    return max > min ? Math.max(0, Math.min(FULL, ((value - min) * FULL) / (max - min))) : FULL;
  }

  /** Where the eudemon's own base value lies in that range. */
  percentOf(attribute: number): number {
    return this.GetCalcPercent(this.GetVal(attribute), this.nType, attribute);
  }

  GetAwakeAddUp(attribute: number): number {
    return bonusPercent(this.field(attribute, 'awakened'));
  }

  GetSwallowAddUp(attribute: number): number {
    return bonusPercent(this.field(attribute, 'swallowed'));
  }

  GetHeartAddUp(): number {
    return bonusPercent(s_eudemon_heart.Ins.QueryItem(this.GroupType, this.u32HeartStar)?.sk_attr_quality_up);
  }

  // ---- skills

  /** The type of a skill. */
  GetSkillID(kind: number): number {
    const { row } = this;
    if (!row) return 0;
    return kind === SkillKind.active ? Math.floor(this.u32ActiveSkill / LEVELS) : row.GetSkillId(kind);
  }

  GetSkillLev(kind: number): number {
    if (kind === SkillKind.passive) return this.u8PassiveLev;
    if (kind === SkillKind.power) return this.u8PowerLev;
    if (kind === SkillKind.active) return this.u32ActiveSkill % LEVELS;
    return kind === SkillKind.awake && this.bIsAwake ? 1 : 0;
  }

  /** For the active skill `value` is the whole skill id, not a level. */
  SetSkillLev(kind: number, value: number): void {
    if (kind === SkillKind.passive) this.u8PassiveLev = value;
    else if (kind === SkillKind.power) this.u8PowerLev = value;
    else if (kind === SkillKind.active) this.u32ActiveSkill = value;
  }

  GetSkillMax(kind: number): number {
    if (kind !== SkillKind.passive && kind !== SkillKind.power) return 0;
    return s_eudemon_skill_up.Ins.QueryMaxSkillItem(this.GetSkillID(kind))?.sk_lev ?? 0;
  }

  GetMaxPowerLev(): number {
    return this.GetSkillMax(SkillKind.power);
  }

  GetMaxPassiveLev(): number {
    return this.GetSkillMax(SkillKind.passive);
  }

  GetSkillNum(): number {
    return SKILL_KINDS.filter((kind) => this.GetSkillLev(kind) > 0).length;
  }

  /** The quality of its active skill; 0 without one. */
  get activeQua(): number {
    return s_eudemon_skillshow.Ins.QueryQua(ANY_EUDEMON, this.GetSkillID(SkillKind.active));
  }

  // ---- scores

  GetScore(): number {
    return this.u32Score || this.scoreOf((attribute) => this.GetAllVal(attribute)) + this.skillScore();
  }

  /** The score of its base values and skills. */
  GetFuseScore(): number {
    return this.scoreOf((attribute) => this.GetVal(attribute)) + this.skillScore();
  }

  /** The score after an awakening that raises the attributes by `rise` percent. */
  awakenedScore(rise: number): number {
    const raised = (attribute: number) => (this.GetAllVal(attribute) * (FULL + rise) * weightOf(attribute)) / FULL;
    const attributes = ATTRIBUTES.reduce((sum, attribute) => sum + Math.floor(raised(attribute)), 0);
    return Math.floor(attributes + Object.assign(new EudemonInfo().Clone(this), { bIsAwake: true }).skillScore());
  }

  private scoreOf(value: (attribute: number) => number): number {
    return ATTRIBUTES.reduce((sum, attribute) => sum + value(attribute) * weightOf(attribute), 0);
  }

  private skillScore(): number {
    const learnt = this.row ? SKILL_KINDS.filter((kind) => this.GetSkillLev(kind) > 0) : [];
    return learnt.reduce(
      (sum, kind) => sum + s_eudemon_score.Ins.Query(Scored.skill, this.GetSkillID(kind) * LEVELS + this.GetSkillLev(kind)),
      0,
    );
  }

  private get baseValues(): number[] {
    return ATTRIBUTES.map((attribute) => this.GetVal(attribute));
  }

  private field(attribute: number, part: 'base' | 'awakened' | 'swallowed'): number {
    const fields = ATTRIBUTE_FIELDS[attribute - 1];
    return fields ? this[fields[part]] : 0;
  }
}

const weightOf = (attribute: number): number => s_eudemon_score.Ins.Query(Scored.attribute, attribute);
