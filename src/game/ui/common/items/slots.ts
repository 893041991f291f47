/** Fills the slots of ordinary items and of inscriptions. */

import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { IsCardStar, IsWickedEquip } from '#game/data/itemKinds';
import { s_card } from '#game/data/tables/s_card';
import { s_equip } from '#game/data/tables/s_equip';
import { s_gem_star } from '#game/data/tables/s_gem_star';
import { s_inscription_attr } from '#game/data/tables/s_inscription_attr';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_wicked_equip, type s_wicked_equip_item } from '#game/data/tables/s_wicked_equip';
import { MoneyFormate } from '#game/data/text/numberTexts';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import type { Component } from '#platform/ui/Component';
import { hide, labelOf, partOf, setImage, setText, show, showImage, showRow } from '../fill';
import { type ItemParam, SlotAttr } from '../ItemParam';
import { UIEffect } from '../UIEffect';
import { badgesOf, ShowGemItemRotation, starsOf } from './marks';
import { GetItemImgInfo, Page } from './pictures';

/**
 * `SetItemInfo` keeps the quality between 1 and this, as it becomes part of a picture's name: 0
 * gives `ywtybg017_1_png`, and 14 gives `ywtybg017_11_png`.
 */
const MAX_QUALITY = 11;
const STARS = 6;
const INSCRIPTIONS = 5;
const WHITE = 0xffffff;

/** Groups that only some kinds of items have. */
const SPECIAL = ['g_rune_star', 'g_eqpstar', 'profession', 'talent_lev_rect', 'img_wicked_lev', 'img_bind', 'wicked_lev', 'g_ins'];

/**
 * Fills a slot that wears `ItemSkin`. A slot is reused for other items, so a part that one item
 * turns on must be hidden or set again for the next. `param` itself may be changed on the way.
 */
export function SetItemInfo(control: Component, param: ItemParam): void {
  const quality = Math.min(Math.max(param.qua, 1), MAX_QUALITY);
  setImage(control, 'quality', `ywtybg017_${quality}_png`);
  setImage(control, 'quaFrame', `ywtybg018_${quality}_png`);
  showGlow(control, param);
  // Must come before `showWicked`, `showStars` and `showBadges`: they turn on the groups that the
  // item needs and rely on the others being hidden here.
  hide(control, ...SPECIAL);
  // The type is replaced in the record itself, so that the helpers below, which read `param`
  // again, see it too. The frame keeps the quality read before.
  if (IsCardStar(param.itemType)) param.SetItemType(s_card.GetRealType(param.itemType));
  const { itemType: type, itemNum } = param;
  const item = s_item_type.Ins.Query(type);
  show(control, 'time_limit', !!item && item.sk_valid_time > 0);

  const wicked = IsWickedEquip(type) ? s_wicked_equip.Ins.Query(type) : undefined;
  const profession = s_equip.Ins.Query(type)?.sk_profession ?? wicked?.sk_profession;
  if (profession !== undefined) showImage(control, 'profession', `ywtybg016_${profession}_png`);
  if (wicked) showWicked(control, param, wicked);
  showStars(control, param);

  const isCounted = itemNum > 1 && item?.sk_package_type !== Page.equipment;
  setText(control, 'num', isCounted ? MoneyFormate(itemNum) : '');
  showLev(control, param.lev);
  // `undefined` here doesn't mean that there is no card. It sets off the parameter's default, so
  // `GetItemImgInfo` looks in `s_card` itself.
  const { img, isChip } = GetItemImgInfo(param, undefined, item);
  setImage(control, 'ImgItem', img);
  show(control, 'chipFlag', isChip);
  showBadges(control, param, quality);
}

/** The glow of a good item. */
function showGlow(control: Component, param: ItemParam): void {
  const part = partOf(control, 'eft');
  if (!part) return;
  UIEffect.DelSeqAni(part);
  if (param.eft) UIEffect.AddEffectFront(part, param.eft);
}

/** Shows a level. 0 hides it. */
export function showLev(control: Component, lev: number, colour = WHITE, stroke = 0): void {
  const label = labelOf(control, 'lev');
  show(control, 'lev', lev > 0);
  // The colours are set each time, since the label may still have those of an earlier item. A
  // colour from `SetLevColor` therefore has to be set after the slot is filled.
  if (label && lev > 0) Object.assign(label, { text: String(lev), textColor: colour, strokeColor: stroke });
}

function showStars(control: Component, param: ItemParam): void {
  const stars = starsOf(param);
  if (!stars) return;
  if ('image' in stars) {
    show(control, 'g_eqpstar', true);
    showRow(control, 'eqpstar', STARS, stars.count, stars.image);
  } else {
    show(control, 'g_rune_star', true);
    if (stars.ground) setImage(control, 'runeStarBg', stars.ground);
    setText(control, 'rune_star', stars.text);
  }
}

function showWicked(control: Component, param: ItemParam, row: s_wicked_equip_item): void {
  // Without an ID this is a mere type, and the level and the places come from its table row alone.
  const owned = param.ID ? WickedEquipMgr.Ins.GetWEInfo(param.ID) : undefined;
  for (const part of ['img_wicked_lev', 'wicked_lev']) show(control, part, true);
  setText(control, 'wicked_lev', row.sk_lev);
  show(control, 'img_bind', !!owned?.bind);
  // A piece of a suit goes before quality 9. Other wicked equipment keeps the frame that
  // `SetItemInfo` has set, which is why this runs after it.
  const frame = param.GetAttr(SlotAttr.suit) ? '9b' : param.qua === 9 ? '9a' : '';
  if (frame) {
    setImage(control, 'quality', `ywtybg017_${frame}_png`);
    setImage(control, 'quaFrame', `ywtybg018_${frame}_png`);
  }
  const places = owned?.inscriptionNum ?? row.sk_inscription_num;
  show(control, 'g_ins', places > 0);
  for (let i = 0; i < INSCRIPTIONS; i++) {
    // 0 stands for an empty place, and for one beyond `places`. With 2 places and only the first
    // filled, `g_ins0` shows its icon, `g_ins1` shows `ins_add1`, and the other three groups are
    // hidden.
    const inscription = (i < places && owned?.arrInscriptio?.[i]) || 0;
    show(control, `g_ins${i}`, i < places);
    showImage(control, `ins_item_icon${i}`, inscription ? IconInfoMgr.Ins.QueryItem(inscription) : undefined);
    const icon = s_inscription_attr.Ins.Query(inscription)?.sk_icon;
    showImage(control, `ins_type_icon${i}`, icon && `${icon}_png`);
    show(control, `ins_add${i}`, !inscription);
  }
}

function showBadges(control: Component, param: ItemParam, quality: number): void {
  // The defaults undo what an earlier item left: after a talent with a scale of 0.85 an ordinary
  // item's picture goes back to 1.
  const { camp, rating, talentFrame, gemFrame, isMaster = false, scale = 1 } = badgesOf(param, quality);
  showImage(control, 'head_class', camp);
  show(control, 'head_class_bg', !!camp && !isMaster);
  show(control, 'master', isMaster);
  showImage(control, 'ImgRate', rating);
  showImage(control, 'talentFrame', talentFrame);
  show(control, 'talent_lev_rect', !!talentFrame && param.lev > 0);
  showImage(control, 'gemFrame', gemFrame);
  const picture = partOf(control, 'ImgItem');
  if (picture) picture.scaleX = picture.scaleY = scale;
  if (!gemFrame) return;
  const frame = partOf(control, 'gemFrame');
  if (frame) frame.rotation = ShowGemItemRotation(s_gem_star.GetPos(param.itemType));
  if (!param.GetAttr(SlotAttr.isSet)) return;
  // A gem that is set into something has no frame and no glow.
  for (const part of ['quality', 'quaFrame']) setImage(control, part, undefined);
  // `SetItemInfo` has called `showGlow` already, so the effect is taken off again here.
  UIEffect.DelSeqAni(partOf(control, 'eft'));
}

export function SetInscription(control: Component, param: ItemParam): void {
  if (!s_item_type.Ins.Query(param.itemType)) return;
  setImage(control, 'quality', `ywtybg017_${param.qua}_png`);
  setImage(control, 'quaFrame', `ywtybg018_${param.qua}_png`);
  setImage(control, 'img_icon1', IconInfoMgr.Ins.QueryItem(param.itemType));
  const icon = s_inscription_attr.Ins.Query(param.itemType)?.sk_icon;
  if (icon) setImage(control, 'img_icon2', `${icon}_png`);
  showGlow(control, param);
}

/** Shows the slot of an item that no table knows. */
export function showUnknown(control: Component, count: number): void {
  // No skin is put on for such an item, so this can fill only the parts that the slot has already.
  // `SetParam` first calls off a skin still on its way, as its filler would otherwise draw the
  // earlier item over this.
  setImage(control, 'quality', 'ywtybg017_2_png');
  setImage(control, 'quaFrame', 'ywtybg018_2_png');
  hide(control, 'head_class_bg', 'time_limit', 'head_class');
  setImage(control, 'ImgItem', 'item_0_png');
  setText(control, 'num', count > 1 ? count : '');
}
