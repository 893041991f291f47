/*
 * Fills an item slot from a position and a star alone, with no piece behind it. The star gives the
 * quality, and quality and position together pick the pictures. A quality below 8 can also get a
 * star mark, which is either a row of images or a text on a ground.
 */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { hide, setImage, setText, show, showRow } from '#game/ui/common/fill';
import { equipStars } from '#game/ui/common/items/marks';
import type { Component } from '#platform/ui/Component';

const GOD_QUALITY = 8;
const STAR_MARKS = 6;
const NOT_SHOWN = [
  'qua_stone',
  'chipFlag',
  'head_class',
  'profession',
  'time_limit',
  'g_str',
  'lev',
  'eft',
  'g_star',
  'camp_bg',
  'master',
  'head_class_bg',
];

/** Shows equipment of a position and a star without a certain item. So it has no profession. */
export function SetFakeStarEquip(slot: Component, position: number, star: number): void {
  const quality = ZX_GLOBAL.GetEquipQua(star);
  const stars = quality < GOD_QUALITY ? equipStars(star) : undefined;
  slot.touchChildren = false;
  setImage(slot, 'quality', `ywtybg017_${quality}_png`);
  setImage(slot, 'quaFrame', `ywtybg018_${quality}_png`);
  setImage(slot, 'ImgItem', `ywbg209_${quality}${position}_png`);
  setText(slot, 'num', '');
  // Both kinds of star mark are hidden first, so a slot that is filled again keeps no mark of its
  // former star.
  hide(slot, ...NOT_SHOWN, 'g_eqpstar', 'g_rune_star');
  if (!stars) return;
  if ('image' in stars) {
    show(slot, 'g_eqpstar', true);
    showRow(slot, 'eqpstar', STAR_MARKS, stars.count, stars.image);
  } else {
    show(slot, 'g_rune_star', true);
    setImage(slot, 'runeStarBg', stars.ground);
    setText(slot, 'rune_star', stars.text);
  }
}
