/** Marks of heroes: their weapons, their stars, a head that stands for all of a star. */

import { s_card_frame } from '#game/data/tables/s_card_frame';
import { s_config } from '#game/data/tables/s_config';
import { s_god_weapon } from '#game/data/tables/s_god_weapon';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { Component } from '#platform/ui/Component';
import { hide, partOf, setImage, setText, show, showRow } from '../fill';
import { UIEffect } from '../UIEffect';
import { tmpEft } from '../UIEftParam';
import { wearSkin } from '../wearSkin';

/** Shows the ball of a god weapon. `suffix` is the end of its part names, if a skin has several balls. */
export function SetArtifactBall(control: Component, weapon: number, star: number, suffix: string | number = ''): void {
  const group = partOf(control, `Artifact_g${suffix}`);
  if (!group) return;
  const glow = partOf(control, `Artifact_ani${suffix}`);
  group.visible = weapon !== 0 && star !== 0;
  if (!group.visible) {
    UIEffect.DelSeqAni(glow);
    return;
  }
  setImage(control, `btnArtifact${suffix}`, s_god_weapon.Ins.Query(weapon)?.sk_img ?? 'ywbg752_0_png');
  UIEffect.AddEffectFront(
    glow,
    tmpEft
      .get()
      .SetEft('sqpz')
      .SetAction(`ani${ZX_GLOBAL.GetCardQua(star)}`),
  );
}

/** Shows the head that stands for any hero of a star, or of a star and a camp. */
export function SetCardHead(control: Component, star = 1, camp = 0): void {
  wearSkin(control, 'roleheadSkin', () => {
    const quality = ZX_GLOBAL.Star2Qua(star);
    setImage(control, 'ImgItem', `item_200${ZX_GLOBAL.GetCardQua(star)}_png`);
    setImage(control, 'quality', `ywtybg013_${quality}_png`);
    setImage(control, 'quality_icon', `ywtybg014_${quality}_png`);
    setImage(control, 'head_class', camp ? `ywbg091_${camp}_png` : undefined);
    for (const part of ['head_class', 'quality_icon']) show(control, part, camp !== 0);
    showStarFrame(control, star);
    hide(control, 'num', 'gSkillNum', 'chipFlag', 'lev');
  });
}

/** The corners of a head, and the number of the stars that its frame cannot show. */
export function showStarFrame(control: Component, star: number): void {
  const frame = s_card_frame.Ins.Query(star);
  for (const corner of ['corner0', 'corner1']) setImage(control, corner, frame?.sk_head_corner);
  showExtraStars(control, 'g_hur', 'hur_num', star);
}

export function showExtraStars(control: Component, group: string, label: string, star: number): void {
  const hasMore = star > s_config.Ins.QueryVal('CARD_HUR_SHOW');
  show(control, group, hasMore);
  if (hasMore) setText(control, label, s_card_frame.Ins.Query(star)?.sk_hur_star_num ?? '');
}

const STARS_A_KIND = 5;
const TOP_STAR = 10;

/** Shows the stars of a hero: up to five, five of a better kind, or from ten on one great star with a number. */
export function SetCardQuaStar(control: Component, star: number): void {
  const great = partOf(control, 'g_star10');
  UIEffect.DelSeqAni(great);
  const groups = { g_star04: star <= STARS_A_KIND, g_star59: star > STARS_A_KIND && star < TOP_STAR, g_star10: star >= TOP_STAR };
  for (const [name, on] of Object.entries(groups)) {
    const group = partOf(control, name);
    if (group) group.visible = on;
  }
  if (groups.g_star10) {
    setText(control, 'lbl_star10', star > TOP_STAR ? star - TOP_STAR : '');
    UIEffect.AddEffectFront(great, tmpEft.get().SetEft('ui_xx2'));
  } else showRow(control, 'star', groups.g_star04 ? STARS_A_KIND : 2 * STARS_A_KIND, star);
}
