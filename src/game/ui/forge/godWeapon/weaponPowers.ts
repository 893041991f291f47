import { each, type Ui } from '#core/ui/parts';
import { GetEffectVal, s_effect } from '#game/data/tables/s_effect';
import type { s_god_weapon_item } from '#game/data/tables/s_god_weapon';
import { s_god_weapon_star, type s_god_weapon_star_item } from '#game/data/tables/s_god_weapon_star';
import { s_skill } from '#game/data/tables/s_skill';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { cardRowOf } from '../equipment/pieces';
import { qualityOfStar } from './weaponRules';
import { ZXGodWeaponMgr } from './ZXGodWeaponMgr';

/** The two sides of a god weapon's powers: four skills for everybody; two skills and two attributes for its own hero. */
export const powerParts = {
  gSkill: Group,
  skillSlot: each(Group, 0, 3, 'gSkill#'),
  skill: each(Image, 0, 3),
  lockSkill: each(Group, 0, 3),
  unlockQua: each(Image, 0, 3),
  rect: each(Group, 0, 3),
  gBelong: Group,
  gSkillB: each(Group, 0, 1),
  skillB: each(Image, 0, 1),
  lockSkillB: each(Group, 0, 1),
  unlockQuaB: each(Image, 0, 1),
  rectB: each(Group, 0, 1),
  card: Component,
  gAttr: each(Group, 0, 1),
  attrBg: each(Image, 0, 1),
  attrIcon: each(Image, 0, 1),
  attrDesc: each(Label, 0, 1),
  attrVal: each(Label, 0, 1),
  attrQua: each(Image, 0, 1),
  attrLock: each(Image, 0, 1),
};

type PowerUi = Ui<typeof powerParts>;

/** Powers are shown as they are at the last star. */
export const bestStarOf = (type: number): s_god_weapon_star_item | undefined =>
  s_god_weapon_star.Ins.Query(type, s_god_weapon_star.Ins.QueryStar(type));

export function showPowers(ui: PowerUi, row: s_god_weapon_item, isBelong: boolean): void {
  const weapon = ZXGodWeaponMgr.Ins.QueryGodWeapon(row.sk_id);
  const reached = weapon && s_god_weapon_star.Ins.Query(row.sk_id, weapon.nStar);
  ui.gSkill.visible = !isBelong;
  ui.gBelong.visible = isBelong;
  showSkills(ui, row.sk_id, isBelong, reached);
  if (isBelong) showOwnHero(ui, row, reached, cardRowOf(weapon?.idWearCard ?? 0)?.sk_id === row.sk_belong_card_type);
}

function showSkills(ui: PowerUi, type: number, isBelong: boolean, reached?: s_god_weapon_star_item): void {
  const [slots, pictures, locks, qualities] = isBelong
    ? [ui.gSkillB, ui.skillB, ui.lockSkillB, ui.unlockQuaB]
    : [ui.skillSlot, ui.skill, ui.lockSkill, ui.unlockQua];
  for (const [n, slot] of slots.entries()) {
    const skill = s_skill.Ins.Query(bestStarOf(type)?.Skills(isBelong)[n] ?? 0);
    slot.visible = !!skill;
    pictures[n].source = skill?.picture;
    locks[n].visible = !reached?.Skills(isBelong)[n];
    qualities[n].source = qualityOfStar(s_god_weapon_star.Ins.QuerySkillUnlock(type, isBelong)[n]);
  }
}

function showOwnHero(ui: PowerUi, row: s_god_weapon_item, reached: s_god_weapon_star_item | undefined, isWornByHim: boolean): void {
  item.SetType(ui.card, row.sk_belong_card_type);
  for (const part of [ui.card, ...ui.skillB]) setComponentGray(part, !isWornByHim);
  for (const [n, group] of ui.gAttr.entries()) {
    const effect = bestStarOf(row.sk_id)?.arrEft[n];
    const isUnlocked = !!reached?.Attrs()[n];
    group.visible = !!effect;
    if (!effect) continue;
    ui.attrIcon[n].source = s_effect.Ins.QueryIcon(effect.eType);
    ui.attrDesc[n].text = `${s_effect.Ins.QueryDesc(effect.eType)}:`;
    ui.attrVal[n].text = GetEffectVal(effect.eType, effect.val);
    ui.attrQua[n].source = qualityOfStar(s_god_weapon_star.Ins.QueryAttrUnlock(row.sk_id)[n]);
    ui.attrLock[n].visible = !isUnlocked;
    ui.attrBg[n].source = isUnlocked && isWornByHim ? 'ywbg737_2_png' : 'ywbg737_1_png';
  }
}
