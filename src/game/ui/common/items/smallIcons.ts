/** Small icons that windows put next to items: talents, souls, skills, kata cards. */

import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_card_talent_quality } from '#game/data/tables/s_card_talent_quality';
import { s_kata_card } from '#game/data/tables/s_kata_card';
import { s_kata_card_relation } from '#game/data/tables/s_kata_card_relation';
import { s_rune_skill_group } from '#game/data/tables/s_rune_skill_group';
import { s_skill, type s_skill_item } from '#game/data/tables/s_skill';
import { getWnd } from '#game/ui/getWnd';
import type { GameEvent } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import type { Component } from '#platform/ui/Component';
import type { UIComponent } from '#platform/ui/UIComponent';
import { hide, partOf, setImage, setText, show, showImage, showRow } from '../fill';
import { wearSkin } from '../wearSkin';

const STARS = 6;
const MaxHeroSoulStarNum = 5;
const KATA_STARS = 3;
const KATA_TAGS = 3;

/**
 * Leaves the icon as it was when the control is missing or `type` is 0. The parts are filled
 * inside the callback given to wearSkin. SetSoulSkill and SetRuneSkill use the same skin, so a
 * reused icon can arrive in any of their states, and each function must set or hide the parts that
 * the others touch.
 */
export function SetTalent(control: Component | undefined, type: number, quality: number, stars = 0, talentLev = 0): void {
  if (!control || !type) return;
  wearSkin(control, 'TalentSkin', () => {
    const talent = s_card_talent.Ins.Query(type);
    // The same icon may have shown a skill, which hides these two.
    showImage(control, 'ImgSlot', talent && `ywbg091_3${talent.pos}_png`);
    // SetSoulSkill hides this frame, so it has to be turned on again here.
    show(control, 'quaFrame', true);
    const row = s_card_talent_quality.Ins.QueryItem(type, quality);
    if (row) {
      const skill = s_skill.Ins.QueryItem(row.sk_skill_id);
      setImage(control, 'ImgItem', skill?.picture);
      setImage(control, 'quaFrame', `ywtybg028_${row.qua}_png`);
      // The star picture is numbered one below the quality: a `qua` of 4 gives the frame
      // ywtybg028_4_png and the stars ywtybg001_3_png.
      showRow(control, 'star', STARS, stars, `ywtybg001_${row.qua - 1}_png`);
    }
    // Without a row for this type and quality the group stays hidden, even if `stars` is above 0.
    show(control, 'g_star', !!row && stars > 0);
    show(control, 'master', !!talent?.sk_master_skill);
    show(control, 'g_talent_lev', talentLev !== 0);
    setText(control, 'talent_lev', talentLev);
    hide(control, 'g_lev', 'ImgRate');
  });
}

/**
 * `isLocked` and `hasLock` drive two separate parts, `lock` and `img_lock`, so one can be on
 * without the other.
 */
export function SetSoul(
  control: Component | undefined,
  camp: number,
  image: string,
  description: string,
  isLocked = true,
  stars = 0,
  hasLock = false,
  hasFlag = false,
): void {
  if (!control) return;
  wearSkin(control, 'Hero_Soul_MaintblSkin', () => {
    setImage(control, 'img_soul', image);
    setText(control, 'desc_soul', description);
    setImage(control, 'item_camp', `ywbg091_${camp}_png`);
    show(control, 'lock', isLocked);
    show(control, 'img_lock', hasLock);
    show(control, 'img_flag', hasFlag);
    // With `stars` at 3, star0 to star2 get the picture and star3 and star4 get none. A count
    // above 5 fills all five.
    for (let i = 0; i < MaxHeroSoulStarNum; i++) showImage(control, `star${i}`, i < stars ? 'ywbg683_png' : undefined);
  });
}

/**
 * `skillId` is used as the complete key of the skill table, whereas SetRuneSkill has to build its
 * key from a group and a level.
 */
export function SetSoulSkill(control: Component | undefined, skillId: number): void {
  if (!control || !skillId) return;
  wearSkin(control, 'TalentSkin', () => {
    const skill = s_skill.Ins.QueryItem(skillId);
    if (!skill) return;
    showSkill(control, skill);
    hide(control, 'quaFrame', 'ImgRate');
  });
}

/**
 * The key of the skill is the group's `sk_skill` plus `level`: 500 and level 3 look up 503. If
 * either row is absent, the icon's contents stay unchanged.
 */
export function SetRuneSkill(control: Component | undefined, groupId: number, level: number): void {
  if (!control || !groupId) return;
  wearSkin(control, 'TalentSkin', () => {
    const group = s_rune_skill_group.Ins.Query(groupId);
    const skill = group && s_skill.Ins.QueryItem(group.sk_skill + level);
    if (!skill) return;
    showSkill(control, skill);
    // The group's quality holds for skill level 1 and rises by one with each level: a `sk_quality`
    // of 3 at `sk_lev` 3 gives frame 5.
    showImage(control, 'quaFrame', `ywtybg028_${group.sk_quality + skill.sk_lev - 1}_png`);
    showImage(control, 'ImgRate', group.sk_evaluate > 0 ? `ywwd306_${group.sk_evaluate}_png` : undefined);
  });
}

/**
 * Leaves `quaFrame` and `ImgRate` to the callers, since soul skills hide both while rune skills
 * give them pictures.
 */
function showSkill(control: Component, skill: s_skill_item): void {
  setImage(control, 'ImgItem', skill?.picture);
  show(control, 'g_lev', true);
  setText(control, 'lev', skill.sk_lev);
  // Hides what only talents have, as the same icon may have shown one before.
  hide(control, 'ImgSlot', 'master', 'g_talent_lev', 'g_star');
}

/** A mark on a kata card for what it does together with others. */
type Tag = UIComponent & { kataRelation?: number };

export function SetKata(control: Component | undefined, kataCard: number): void {
  const card = s_kata_card.Ins.Query(kataCard);
  if (!control || !card) return;
  const { sk_qua: quality } = card;
  setImage(control, 'pic', card.sk_card_icon);
  setImage(control, 'img_qua', `ywtybg040_2_${quality}_png`);
  setImage(control, 'img_bg', `ywtybg040_1_${quality}_png`);
  showRow(control, 'star', KATA_STARS, card.sk_star, `ywtybg001_${quality - 1}_png`);
  for (let i = 0; i < KATA_TAGS; i++) {
    const tag: Tag | undefined = partOf(control, `tag${i}`);
    if (!tag) continue;
    const relation = card.arrTag[i];
    // The relation is kept on the tag because all tags share one handler, which reads it back on a
    // tap. Sharing the function also lets a later call with another card remove it again.
    tag.kataRelation = relation;
    showImage(control, `tag${i}`, relation ? s_kata_card_relation.Ins.QueryIcon(relation) : undefined);
    if (relation) tag.addEventListener(TouchEvents.TAP, openRelation);
    else tag.removeEventListener(TouchEvents.TAP, openRelation);
  }
}

function openRelation({ currentTarget }: GameEvent): void {
  getWnd('WndKataRelation').Open((currentTarget as Tag).kataRelation ?? 0);
}
