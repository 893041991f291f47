/** How a boss is shown, for the guild and the family: `<t:BossFigure/>`, `<t:BossHp/>` and `<t:BossSkills/>` in a skin. */

import { strFormat } from '#core/base/strings';
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { each, type Parts } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { UIBase } from '#core/window/UIBase';
import { s_card } from '#game/data/tables/s_card';
import { s_card_skill } from '#game/data/tables/s_card_skill';
import { SetSkillTarget, s_skill } from '#game/data/tables/s_skill';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

const PERCENT = 550010803;
/**
 * The bar's own scale, not a percentage: 50 percent is drawn as 70 of 140.
 */
const FULL_BAR = 140;
/**
 * The last index, included in the range, so there are four slots from 0 to 3.
 */
const LAST_SKILL = 3;

export const bossFigureParts = { boss_camp: Image, boss_role: UIComponent };
export const bossHpParts = { boss_hp: ZXProgressBar, m_hp0: Label };
export const bossSkillParts = {
  g_skill: each(Group, 0, LAST_SKILL),
  img_skill: each(Image, 0, LAST_SKILL),
  lbl_skill: each(Label, 0, LAST_SKILL),
  skill_target: each(Component, 0, LAST_SKILL),
};
/** The skins that a window with boss skills lists in `needSkins`. */
export const BOSS_SKILL_SKINS = ['SkillAttackPositionSkin'];

/**
 * Picks the ui type that belongs to a set of parts, so the functions below ask a window for no
 * more than the parts they fill.
 */
type Ui<P extends Parts> = UIBase<P>['ui'];

/** Rounded up, so that a boss who lives never shows 0. */
export const percentLeft = ({ curHp, maxHp }: { curHp: number; maxHp: number }): number =>
  maxHp > 0 ? Math.ceil((curHp * 100) / maxHp) : 0;

export function showBossFigure(ui: Ui<typeof bossFigureParts>, cardType: number): void {
  const card = s_card.Ins.Query(cardType);
  // An unknown card leaves the camp and model shown before.
  if (!card) return;
  ui.boss_camp.source = s_card.GetCampIcon(card);
  UIEffect.SetModel(ui.boss_role, tmpMdParams.get().CardType(cardType).Star(card.sk_star));
}

/** If the percentage is not known, the bar is full and reads "???". */
export function showBossHp(ui: Ui<typeof bossHpParts>, percent: number | undefined): void {
  ui.boss_hp.maximum = FULL_BAR;
  // The ?? keeps a real 0 as an empty bar; only undefined counts as 100 and fills it.
  ui.boss_hp.value = ((percent ?? 100) * FULL_BAR) / 100;
  ui.m_hp0.text = percent === undefined ? '???' : strFormat(PERCENT, percent);
}

export function showBossSkills(ui: Ui<typeof bossSkillParts>, cardType: number, rank = 1): void {
  const skills = s_card_skill.Ins.Query(cardType, rank)?.arrSkill ?? [];
  // Runs over the slots, not the skills, so slots left from a boss with more skills are hidden.
  // With two skills, slots 2 and 3 look up id 0 and disappear when no skill is found; a fifth
  // skill would have no slot.
  for (const [slot, group] of ui.g_skill.entries()) {
    const skill = s_skill.Ins.QueryItem(skills[slot] ?? 0);
    visible(group, !!skill);
    if (!skill) continue;
    ui.img_skill[slot].source = skill.picture;
    ui.lbl_skill[slot].text = String(skill.sk_lev);
    SetSkillTarget(ui.skill_target[slot], skill);
  }
}
