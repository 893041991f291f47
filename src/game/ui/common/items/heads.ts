/** Fills the round slots: heroes, pieces of heroes, eudemons. */

import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { IsCardChip, IsRandomChip } from '#game/data/itemKinds';
import { s_card } from '#game/data/tables/s_card';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { GetRandChipCamp, s_item_type } from '#game/data/tables/s_item_type';
import { MoneyFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZxCrystalSlotMgr } from '#game/ui/hero/crystal/ZxCrystalSlotMgr';
import type { Component } from '#platform/ui/Component';
import { hide, partOf, setImage, setText, show, showImage } from '../fill';
import { type ItemParam, SlotAttr } from '../ItemParam';
import { showStarFrame } from '../main/cards';
import { UIEffect } from '../UIEffect';
import { tmpEft } from '../UIEftParam';
import { GetItemImgInfo } from './pictures';
import { showLev } from './slots';

/**
 * Colours for a level that comes from the crystal. Other levels are passed to `showLev` without
 * colours.
 */
const CRYSTAL_LEV = 0x44f8ff;
const CRYSTAL_LEV_STROKE = 0x004264;

/**
 * Both keys are built from the number: quality 3 gives `ywtybg013_3_png` and `ywtybg014_3_png`.
 * `showImage` also makes the icon visible again in a reused slot, which `setImage` would not do.
 */
function showQuality(control: Component, quality: number): void {
  setImage(control, 'quality', `ywtybg013_${quality}_png`);
  // A head that stands for any hero hides the icon of its quality.
  showImage(control, 'quality_icon', `ywtybg014_${quality}_png`);
}

/**
 * Slots are reused, so parts that do not apply are hidden or emptied here rather than left alone.
 * The type is resolved first, because the card, the quality and the camp are all looked up by it.
 */
export function SetRoleHead(control: Component, param: ItemParam): void {
  const type = s_card.GetRealType(param.itemType);
  const card = s_card.Ins.Query(type);
  const isChip = IsCardChip(type);
  // A piece has its quality in the item table. For others the stars decide, and `param.qua` steps
  // in when they give 0.
  showQuality(control, isChip ? s_item_type.Ins.QueryQua(type) : ZX_GLOBAL.Star2Qua(param.star_lev) || param.qua);
  showStarFrame(control, param.star_lev);
  hide(control, 'imgInt', 'gSkillNum', 'wake');
  show(control, 'img_friend', !!param.GetAttr(SlotAttr.lent));
  // A single item shows no number; the count appears from 2 on.
  setText(control, 'num', param.itemNum > 1 ? MoneyFormate(param.itemNum) : '');

  const [hero, crystal] = [param.CInfo, ZxCrystalSlotMgr.Ins];
  // Some modes show him with the level that he had before he entered the crystal.
  if (hero && crystal.IsIntSlot(hero.idCard) && hero.CrystalLev === crystal.CrystalLev)
    showLev(control, crystal.CrystalLev, CRYSTAL_LEV, CRYSTAL_LEV_STROKE);
  else showLev(control, param.lev);

  // The camp of a piece is that of its hero, and a random piece has one of its own. 0 means none.
  // A card comes first below; without card and camp the badge is hidden.
  const camp = isChip ? (s_card.Ins.QueryChip(type)?.sk_camp ?? 0) : IsRandomChip(type) ? GetRandChipCamp(type) : 0;
  showImage(control, 'head_class', card ? s_card.GetCampIcon(card) : camp ? `ywbg091_${camp}_png` : undefined);
  const picture = GetItemImgInfo(param, card);
  setImage(control, 'ImgItem', picture.img);
  show(control, 'chipFlag', picture.isChip);
  showLights(control, param);
}

/**
 * Works with or without `EUDInfo`. Without it, the aptitude comes from the slot's attributes, the
 * picture from the item type, and the skills and the sign of waking are hidden.
 */
export function SetRoleHeadEudemon(control: Component, param: ItemParam): void {
  const { EUDInfo: eudemon, itemType: type } = param;
  setText(control, 'num', '');
  hide(control, 'img_friend', 'g_hur', 'lev', 'chipFlag');
  const skills = eudemon?.GetSkillNum() ?? 0;
  show(control, 'gSkillNum', skills > 0);
  setText(control, 'skillNum', skills);
  // `??` keeps a total of 0 from the eudemon itself, which hides the picture; the attribute counts
  // only when there is no eudemon.
  const aptitude = eudemon?.TotalInt ?? param.GetAttr(SlotAttr.aptitude);
  showImage(control, 'imgInt', aptitude > 0 ? `ywtybg032_${aptitude}_png` : undefined);
  // A type without a row falls back to `ywtybg036_0_png`, so this badge stays visible.
  showImage(control, 'head_class', `ywtybg036_${s_eudemon.Ins.Query(type)?.sk_type ?? 0}_png`);
  setImage(control, 'ImgItem', IconInfoMgr.Ins.QueryCard(eudemon?.nType ?? type));
  showStarFrame(control, param.star_lev);
  hide(control, 'g_hur');
  showQuality(control, param.qua);
  show(control, 'wake', !!eudemon?.bIsAwake);
  showLights(control, param);
}

/** The best heroes have a light on either side. */
function showLights(control: Component, { CardEftLeft, CardEftRight }: ItemParam): void {
  for (const [name, effect] of [
    ['eff_left', CardEftLeft],
    ['eff_right', CardEftRight],
  ] as const) {
    const part = partOf(control, name);
    // The old light goes first, even if no new one follows, or a reused slot would keep the light
    // of the hero before.
    UIEffect.DelSeqAni(part);
    if (effect) UIEffect.AddEffectFront(part, tmpEft.get().SetEft(effect).SetAction(effect));
  }
}
