import { formatText } from '#core/base/formatText';
import { ctr } from '#core/ui/controls';
import { whenSkinLoaded } from '#core/ui/skins';
import { visible } from '#core/ui/visible';
import type { Component } from '#platform/ui/Component';
import { UIComponent } from '#platform/ui/UIComponent';
import { column } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { ZX_GLOBAL } from '../ZX_GLOBAL';
import { s_skill_desc } from './s_skill_desc';

/** A skill's id is its type × 1000 + its level. */
export const SKILL_LEV_EXTENDING_BASIC_NUM = 1000;
/** How many levels a skill's tip lists. */
export const SKILL_LEV_MAX_NUM = 5;
/** The first and the last id of the skills whose texts are in `s_skill_desc`. */
export const SKILL_EXT_DESC_BEGIN = 1000000000;
export const SKILL_EXT_DESC_END = 1012999999;

/** Values of `sk_type`: the kinds of skills that a hero casts in his turn. */
const ACTIVE_KINDS = [1, 2, 5, 6, 7];
/** How many placeholders for texts of single levels a description can have. */
const LEVEL_TEXTS = 7;

const within = (id: number, first: number, last: number) => id >= first && id <= last;

export class s_skill_item {
  sk_id = 0;
  /** The kind of the skill; see `ACTIVE_KINDS`. */
  sk_type = 0;
  sk_name = '';
  sk_png = '';
  sk_desc = '';
  sk_common_desc = '';
  /** A bit for each picture of a buff. */
  sk_buff_desc = 0;
  sk_buff_desc_id1 = 0;
  sk_buff_desc_id2 = 0;
  sk_buff_desc_id3 = 0;
  sk_cd = 0;
  sk_pre_cd = 0;
  sk_unlock_lv = 0;
  /** The side that the skill hits: 1 and 3 the caster's own, 2 the other one. */
  sk_target_camp = 0;
  sk_target_type = 0;
  sk_target_num = 0;
  /** The two heroes who cast the skill together. */
  sk_comb_card1?: number;
  sk_comb_card2?: number;
  private fullDesc?: string;

  get sk_lev(): number {
    return this.sk_id % SKILL_LEV_EXTENDING_BASIC_NUM;
  }

  get picture(): string {
    return `skillimg_${this.sk_png}_png`;
  }

  /** Whether the skill's texts are in `s_skill_desc`. */
  get DescFlag(): boolean {
    return within(this.sk_id, SKILL_EXT_DESC_BEGIN, SKILL_EXT_DESC_END);
  }

  GetDesc(name: string): string {
    return this.DescFlag ? s_skill_desc.Ins.QueryDesc(this.sk_id, name) : String(column(this, name) || '');
  }

  get sk_real_desc(): string {
    return (this.fullDesc ||= GetFullSkillLevDesc(this.sk_id, this.sk_desc));
  }

  get GetBuffDescID(): number[] {
    return [this.sk_buff_desc_id1, this.sk_buff_desc_id2, this.sk_buff_desc_id3];
  }
}

/** Skills, with a row for each level. Some methods take a skill's id and others its type. */
export class s_skill extends KeyedTable<s_skill_item> {
  declare static readonly Ins: s_skill;
  protected override readonly rowCls = s_skill_item;

  QueryItem(skillId: number, _unused?: unknown): s_skill_item | undefined {
    return this.getItem(skillId);
  }

  IsActSkill(skillId: number): boolean {
    return ACTIVE_KINDS.includes(this.getItem(skillId)?.sk_type ?? 0);
  }

  static getSkillType(skillId: number): number {
    return Math.floor(skillId / SKILL_LEV_EXTENDING_BASIC_NUM);
  }
  static getSkillLevel(skillId: number): number {
    return skillId % SKILL_LEV_EXTENDING_BASIC_NUM;
  }
  static getSkillFirstId(type: number): number {
    return type * SKILL_LEV_EXTENDING_BASIC_NUM + 1;
  }

  static IsPsv(skillId: number): boolean {
    return within(skillId, 1009000, 1011999) || within(skillId, 1209000, 1211999);
  }
  static IsRuneSkill(skillId: number): boolean {
    return within(skillId, 300000001, 399999999);
  }
  static IsTotemSkill(skillId: number): boolean {
    return within(s_skill.getSkillType(skillId), 600000, 609999);
  }
  static IsEudemonSkill(type: number): boolean {
    return within(type, 880000, 889999);
  }
  /** Whether a cast is the one with which a eudemon enters the battle. */
  static IsEudemonInit(type: number): boolean {
    return type === 28;
  }
  static IsGodKingSkill(type: number): boolean {
    return within(type, 400000, 409999);
  }
}
TBDataMgr.DclIns(s_skill, 's_skill');

/**
 * The description of a skill up to its level. It is the first level's text, and each placeholder shows the text of the highest level that
 * has one.
 */
export function GetFullSkillLevDesc(skillId: number, fallback = ''): string {
  if (!within(skillId, SKILL_EXT_DESC_BEGIN, SKILL_EXT_DESC_END)) return fallback;
  const table = s_skill_desc.Ins;
  const first = s_skill.getSkillFirstId(s_skill.getSkillType(skillId));
  if (!table.Query(first)) return '';

  const texts = new Array<string>(LEVEL_TEXTS).fill('');
  for (let id = first; id <= skillId; id++)
    for (let n = 0; n < LEVEL_TEXTS; n++) texts[n] = table.QueryDesc(id, `sk_lev_desc${n + 1}`) || texts[n];
  return formatText(table.QueryDesc(first, 'sk_desc'), texts);
}

/** Marks in a skill's tip which places the skill hits. `caster` is the caster's place in the formation; 0 if it does not matter. */
export function SetSkillTarget(panel: Component | undefined, skill: s_skill_item | undefined, caster = 0): void {
  if (panel) whenSkinLoaded('SkillAttackPositionSkin', () => markTargets(panel, skill, caster));
}

function markTargets(panel: Component, skill: s_skill_item | undefined, caster: number): void {
  const targets = skill && ZX_GLOBAL.GetSkillTargetShow(skill.sk_target_type, skill.sk_target_num, caster);
  const sides = [
    { group: 'g_other', cell: 'other', struck: skill?.sk_target_camp === 2 },
    { group: 'g_my', cell: 'my', struck: skill?.sk_target_camp === 1 || skill?.sk_target_camp === 3 },
  ];
  const show = (name: string, shown: boolean) => {
    const part = ctr(panel, name);
    if (part instanceof UIComponent) visible(part, shown);
  };
  for (const { group, cell, struck } of sides) {
    show(group, struck);
    if (struck) for (let place = 1; place <= 9; place++) show(cell + place, !!targets?.includes(place));
  }
}
