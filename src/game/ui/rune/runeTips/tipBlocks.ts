/** The blocks of which the rune tips consist. Each has its parts and a function that draws it. */

import { strFormat, strGet } from '#core/base/strings';
import { each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_effect } from '#game/data/tables/s_effect';
import { s_rune_attr } from '#game/data/tables/s_rune_attr';
import { s_rune_attr_group } from '#game/data/tables/s_rune_attr_group';
import { s_rune_camp_attr } from '#game/data/tables/s_rune_camp_attr';
import { s_rune_rand } from '#game/data/tables/s_rune_rand';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { BASE_SKILL_SLOTS, RUNE_MULTICOLOUR, type RuneInfo } from '../runes/RuneInfo';
import { skillOf } from '../runes/runeSkills';
import {
  ACTIVE_COLOUR,
  type Attribute,
  attributeText,
  isOfHerosCamp,
  SLOT_OPENS_AT,
  showCampAttribute,
  showRuneSkill,
} from '../runes/runeViews';

const CAMP_BONUS = 20010508;
const CAMP_MATCHES = 20010512;
const CAMP_DIFFERS = 20010513;
const MISMATCH_COLOUR = 0xfb4230;

// ---- attributes

export const attributeParts = { g_base: each(Group, 0, 5), base_icon: each(Image, 0, 5), base_attr: each(Label, 0, 5) };

/** A line that is undefined is hidden, but the lines after it do not move up. */
export function showAttributes(ui: Ui<typeof attributeParts>, lines: readonly (Attribute | undefined)[]): void {
  for (const [n, group] of ui.g_base.entries()) {
    const row = lines[n];
    visible(group, !!row);
    if (!row) continue;
    ui.base_icon[n].source = s_effect.Ins.QueryIcon(row.sk_attr_type);
    ui.base_attr[n].text = attributeText(row);
  }
}

export const attributesOfRune = ({ attrArr, starLev }: RuneInfo): (Attribute | undefined)[] =>
  attrArr.map((id) => s_rune_attr.Ins.QueryLev(id, starLev));

/** The attributes that the rune would have with its next quality. If a group has several members, the last one is shown. */
export function attributesWhenRaised({ itemType, starLev }: RuneInfo): (Attribute | undefined)[] {
  const groups = s_rune_rand.Ins.QueryByType(itemType + 1)?.attrAll ?? [];
  return groups.map((group) => s_rune_attr.Ins.QueryLev(s_rune_attr_group.Ins.QueryGroup(group).at(-1)?.sk_id ?? 0, starLev));
}

// ---- skills

export const skillParts = {
  g_skill: Group,
  g_slot: each(Group, 0, 4),
  img_skill_R: each(Component, 0, 4),
  lbl_name_R: each(Label, 0, 4),
  lbl_desc_R: each(Label, 0, 4),
  // These two slots open when the rune has enough stars.
  g_show: each(Group, 3, 4),
  g_lock: each(Group, 3, 4),
  lbl_open: each(Label, 3, 4),
};

export function showSkills(ui: Ui<typeof skillParts>, rune: RuneInfo, raised: number): void {
  visible(ui.g_skill, rune.hasSkill);
  for (const [n, group] of ui.g_slot.entries()) {
    const skill = skillOf(rune, n, raised);
    showRuneSkill(ui.img_skill_R[n], skill, ui.lbl_name_R[n], ui.lbl_desc_R[n]);
    visible(group, n < BASE_SKILL_SLOTS ? !!skill : rune.qua >= RUNE_MULTICOLOUR - 1);
    if (n < BASE_SKILL_SLOTS) continue;
    const isOpen = rune.GetIsCampSkillOp(n);
    ui.g_lock[n].visible = !isOpen;
    ui.g_show[n].visible = isOpen || !!skill;
    ui.lbl_open[n].text = isOpen ? '' : strFormat(SLOT_OPENS_AT, rune.GetCampSkillOpLev(n));
  }
}

// ---- the camp

export const campParts = {
  g_camp: Group,
  activity_up: Label,
  up_camp: Label,
  g_up: each(Group, 0, 3),
  up_icon: each(Image, 0, 3),
  up_attr: each(Label, 0, 3),
  up_bg: each(Image, 0, 3),
};

/** `idCard`: the hero for whom the tip was opened. The first `openCount` attributes are always open. */
export function showCamp(ui: Ui<typeof campParts>, rune: RuneInfo, idCard: number, openCount: number): void {
  const matches = isOfHerosCamp(rune, idCard);
  ui.activity_up.text = strGet(matches ? CAMP_MATCHES : CAMP_DIFFERS);
  ui.activity_up.textColor = matches ? ACTIVE_COLOUR : MISMATCH_COLOUR;
  ui.up_camp.text = strFormat(CAMP_BONUS, ZX_GLOBAL.GetCampName(rune.camp));
  for (const [n, group] of ui.g_up.entries()) {
    const id = rune.campAttrArr[n];
    const row = rune.GetIsCampAttrOp(n, id, openCount) ? s_rune_camp_attr.Ins.Query(id) : undefined;
    visible(group, !!row);
    if (row) showCampAttribute(row, matches, ui.up_attr[n], ui.up_bg[n], ui.up_icon[n]);
  }
}
