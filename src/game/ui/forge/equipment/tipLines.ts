/*
 * Holds what equipment tips share: the colours of their lines, two functions that put an effect
 * and a suit condition into words, and the set of parts a tip is built from. The gem views borrow
 * `showEffect` and the inactive colour, so a change here also alters gem windows.
 */
import { strFormat } from '#core/base/strings';
import { each } from '#core/ui/parts';
import type { EffectBase } from '#game/data/EffectBase';
import { GetEffectStr, s_effect } from '#game/data/tables/s_effect';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const SUIT_OF = 410000247;

export const LINE_ACTIVE = 0x4efd00;
export const LINE_INACTIVE = 0x99978f;

/** "Attack:120", behind the attribute's picture. */
export function showEffect(picture: Image, label: Label, { eType, val }: EffectBase): void {
  // Picture and text both come from the same effect type, so the icon cannot disagree with the
  // words beside it.
  picture.source = s_effect.Ins.QueryIcon(eType);
  label.text = GetEffectStr(eType, val, ':');
}

/** "Epic 3-star, 2 pieces" */
export function suitCondition(star: number, pieces: number): string {
  // `star` is the raw star of the equipment. It is turned into a quality word and into a displayed
  // star separately, so callers must not convert it first.
  return strFormat(SUIT_OF, ZX_GLOBAL.GetQua2Str(ZX_GLOBAL.GetEquipQua(star)), ZX_GLOBAL.GetEquipShowStar(star), pieces);
}

/** What the tips of equipment have in common. */
export const equipTipFrame = {
  item: Component,
  img_qua: Image,
  equip_name: Label,
  equip_pos: Label,
  g_base: each(Group, 0, 3),
  base_icon: each(Image, 0, 3),
  base_attr: each(Label, 0, 3),
  g_suit: Group,
  suitLine: each(Group, 0, 2, 'g_suit#'),
  suit_icon: each(Image, 0, 2),
  suit_attr: each(Label, 0, 2),
  suit_num: each(Label, 0, 2),
};
