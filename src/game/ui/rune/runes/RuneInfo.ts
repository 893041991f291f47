import { s_battle_power } from '#game/data/tables/s_battle_power';
import { s_config } from '#game/data/tables/s_config';
import { s_rune } from '#game/data/tables/s_rune';
import { s_rune_attr } from '#game/data/tables/s_rune_attr';
import { s_rune_camp_attr } from '#game/data/tables/s_rune_camp_attr';
import { s_rune_quality } from '#game/data/tables/s_rune_quality';
import { s_rune_skill_group } from '#game/data/tables/s_rune_skill_group';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgVD';

// Qualities. Merging raises runes from the lowest to the highest. After that, they can become colourful and then ancient.
export const RUNE_MIN_QUA = 1;
export const RUNE_MAX_QUA = 6;
export const RUNE_MULTICOLOUR = 8;

/** This many skill slots are always open. The others open with stars. */
export const BASE_SKILL_SLOTS = 3;

const { idRune: _id, ...recordBehindId } = wire.rune;

const zeros = (count: number): number[] => new Array(count).fill(0);

/** A rune that the player owns. The object stays the same when the rune changes, so windows may keep it. */
export class RuneInfo {
  /** The hero who wears the rune, and the slot: 1 or 2. Both are 0 if nobody wears it. */
  idOwner = 0;
  equipPos = 0;
  itemType = 0;
  /** Groups of `s_rune_attr`. In this and the other lists, 0 is an empty place. */
  attrArr = zeros(6);
  /** Ids in `s_rune_skill_group`, and the level of each skill from 0. */
  skillArr = zeros(5);
  skillLevArr = zeros(5);
  starLev = 0;
  camp = 0;
  /** Ids in `s_rune_camp_attr`: the present attributes, and those of a recast that the player has not saved yet. */
  campAttrArr = zeros(4);
  recastCampAttrArr = zeros(4);
  idSoul = zeros(2);

  constructor(readonly idRune = 0) {}

  parse(buf: InBuffer): void {
    Object.assign(this, readRecord(buf, recordBehindId));
  }

  // ---- quality and stars

  get qua(): number {
    return s_rune.Ins.Query(this.itemType)?.sk_quality ?? 0;
  }

  get isColorful(): boolean {
    return this.qua >= RUNE_MULTICOLOUR;
  }

  get canUpQua(): boolean {
    return this.qua === RUNE_MULTICOLOUR - 1 || this.qua === RUNE_MULTICOLOUR;
  }

  /** Whether the rune's tip offers a reset. */
  get isShowReborn(): boolean {
    return this.qua >= RUNE_MAX_QUA;
  }

  get canStarUp(): boolean {
    return this.starLev < (s_rune_quality.Ins.Query(this.qua)?.sk_skill_max ?? 0);
  }

  GetAllAttrPower(): number {
    return powerOfAttributes(this.attrArr, this.starLev);
  }

  // ---- skills

  get hasSkill(): boolean {
    return this.skillArr.some(Boolean);
  }

  get skillId1(): number {
    return this.skillArr[0] ?? 0;
  }

  GetIsCampSkillOp(index: number): boolean {
    return index < BASE_SKILL_SLOTS || this.starLev >= this.GetCampSkillOpLev(index);
  }

  /** The star that opens a skill slot. */
  GetCampSkillOpLev(index: number): number {
    return s_config.Ins.QueryVal(`RUNE_SKILL${index + 1}_OPEN_LEV`);
  }

  GetEvaluateNum(rating: number): number {
    return this.skillArr.filter((id) => s_rune_skill_group.Ins.Query(id)?.sk_evaluate === rating).length;
  }

  hasSkillEvaluate(rating: number): boolean {
    return this.GetEvaluateNum(rating) > 0;
  }

  /** Whether the rune has a skill that is rated 1 or 2. */
  hasTag(): boolean {
    return this.hasSkillEvaluate(1) || this.hasSkillEvaluate(2);
  }

  // ---- camp attributes

  GetIsCampAttrOp(index: number, campAttrId: number, openCount = 2): boolean {
    return index < openCount || (s_rune_camp_attr.Ins.Query(campAttrId)?.sk_attr_type ?? 0) > 0;
  }

  get NewCampAttr1(): number {
    return this.recastCampAttrArr[0] ?? 0;
  }

  get isInRecast(): boolean {
    return this.recastCampAttrArr.some((id) => id > 0);
  }

  /** How many attributes the unsaved recast has; false if there is none. */
  get GetRecastNoZero(): number | false {
    return this.isInRecast && this.recastCampAttrArr.filter(Boolean).length;
  }

  /** How many attributes of the recast are the same as the first one. That one is counted too. */
  get GetRecastAllSameNum(): number | false {
    return this.isInRecast && 1 + this.recastCampAttrArr.slice(1).filter((id) => id && id === this.NewCampAttr1).length;
  }

  get isRecastAllSame(): boolean {
    return this.GetRecastNoZero === this.GetRecastAllSameNum;
  }
}

/** The battle power of these attributes, for a rune with this star. */
export function powerOfAttributes(ids: readonly number[], star: number): number {
  return ids
    .flatMap((id) => s_rune_attr.Ins.QueryLev(id, star) ?? [])
    .reduce((power, { sk_attr_type, sk_attr_val }) => power + sk_attr_val * s_battle_power.Ins.QueryPowerRate(sk_attr_type), 0);
}
