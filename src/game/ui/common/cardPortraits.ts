/*
 * Fills the named parts of a portrait from a card and the hero's table row, and passes questions
 * about stars on to the global rules. The card's own values come first where it has them, and the
 * row supplies the rest.
 */
import { s_card } from '#game/data/tables/s_card';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZxCrystalSlotMgr } from '#game/ui/hero/crystal/ZxCrystalSlotMgr';
import type { Component } from '#platform/ui/Component';
import type { CardParam } from './CardParam';
import { labelOf, partOf, setImage, setText } from './fill';
import { showExtraStars } from './main/cards';

const IN_CRYSTAL = 0x44f8ff;
const PLAIN = 0xffffff;

/** Does nothing for a hero that no table knows. */
export function SetParam(control: Component | undefined, card: CardParam): void {
  if (!control) return;
  // This comes before the lookup, so it holds even when the hero isn't found.
  control.touchChildren = false;
  const row = s_card.Ins.Query(card.idCardType);
  if (!row || !partOf(control, 'cardimg')) return;
  // A hero never shows fewer stars than he begins with: a row with 5 and a card with 1 give 5,
  // while a card with 7 gives 7.
  const star = Math.max(row.sk_star, card.u32Star);
  const frame = s_card_frame.Ins.Query(star);
  // A skin id of 0 falls back to the hero's own picture.
  setImage(control, 'cardimg', `cardpic_${card.nSkinId || row.sk_id}_png`);
  setImage(control, 'profession', `ywtybg016_${row.sk_profession}_png`);
  setImage(control, 'qua', frame?.sk_bust);
  setImage(control, 'bgQua', frame?.sk_base);
  showExtraStars(control, 'g_hur_star', 'hur_star_num', star);
  setImage(control, 'camp', s_card.GetCampIcon(row));
  setText(control, 'cardName', row.sk_name);
  setText(control, 'lev', card.u8Lev > 0 ? card.u8Lev : '');
  const lev = labelOf(control, 'lev');
  const isInCrystal = !!card.CInfo && !!ZxCrystalSlotMgr.Ins.GetCrystalSlotInfoByIdCard(card.idCard);
  // Both colours are written, so a control that is filled again for another hero doesn't keep the
  // old one.
  if (lev) lev.textColor = isInCrystal ? IN_CRYSTAL : PLAIN;
}

export function Star2Qua(star: number): number {
  return ZX_GLOBAL.Star2Qua(star);
}

/** How many stars are drawn for a hero's star level. */
export function Star2StarShow(star: number): number {
  return ZX_GLOBAL.Star2StarShow(star);
}
