import { s_soul, type s_soul_item } from '#game/data/tables/s_soul';
import { s_soul_active } from '#game/data/tables/s_soul_active';
import { BitTest } from '#game/model/bits';
import type { CardInfo } from '#game/model/CardInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { getWnd } from '#game/ui/getWnd';
import { AncientRuneType } from '#game/ui/rune/runes/AncientRuneType';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { PlayerFlag } from '#wire/PlayerFlag';
import { heroesFor } from '../choose/heroCosts';
import { isIdle } from '../crystal/giveAway';
import { ZXUserHeroSoulMgr } from './ZXUserHeroSoulMgr';

export const MaxHeroSoulStarNum = 5;

/** "{0}/{1}" */
export const SO_MANY_OF = 30000000203;

/** What a soul needs before it can be activated or raised. */
export enum SoulUnlock {
  ancientRunes = 1,
  souls = 2,
}

export const ancientRuneCount = (): number => ZXRuneMgr.Ins.GetRuneNum(AncientRuneType);

export const areSoulsOpen = (): boolean => BitTest(ZXComAttrMgr.Ins.Query(Attr.flags, 0), PlayerFlag.soulsOpen);

/** Opens the soul hall; if the souls are closed still, the window in which the player opens them. */
export function openHeroSouls(): void {
  if (areSoulsOpen()) getWnd('WndHeroSoulMain').open();
  else getWnd('WndHeroSoulOpen').Open();
}

/** The row of a soul's next star. For a soul that is not active it is the first star. */
export const nextSoulRow = (type: number): s_soul_item | undefined =>
  s_soul.Ins.QueryNextItem(type, ZXUserHeroSoulMgr.Ins.GetHeroSoulStar(type));

/** Whether the soul cannot be activated because the player has as many souls as his ancient runes allow. */
export function isCapped(type: number): boolean {
  const souls = ZXUserHeroSoulMgr.Ins;
  const cap = s_soul_active.Ins.Query(ancientRuneCount());
  return !!cap && souls.Lenght >= cap.sk_max_num && !souls.GetHeroSoulStar(type);
}

/** How much the player has of what the row requires. */
export function unlockProgress({ sk_unlock_type: kind }: s_soul_item): number {
  if (kind === SoulUnlock.ancientRunes) return ancientRuneCount();
  return kind === SoulUnlock.souls ? ZXUserHeroSoulMgr.Ins.Lenght : Infinity;
}

export const isLocked = (row: s_soul_item): boolean => row.sk_unlock_val > unlockProgress(row);

export const isInMainLineUp = (idCard: number): boolean => ZxFormMgr.Ins.CheckInForm(idCard, FormType.main);

/** The heroes of a type and star. Those in the main line-up come last. */
export const soulMaterials = (type: number, star: number): CardInfo[] =>
  heroesFor({ type, star, num: 0 }).sort((a, b) => Number(isInMainLineUp(a.idCard)) - Number(isInMainLineUp(b.idCard)));

/** The heroes that are chosen automatically. */
export const firstMaterials = (row: s_soul_item): CardInfo[] =>
  soulMaterials(row.sk_need_card_type, row.sk_need_card_star).filter(isIdle).slice(0, row.sk_need_card_num);

export const hasMaterials = (row: s_soul_item): boolean =>
  soulMaterials(row.sk_need_card_type, row.sk_need_card_star).length >= row.sk_need_card_num;

/** Whether the soul can be activated or raised. Its own slot shows a red dot then. */
export function canTakeStep(type: number): boolean {
  const next = nextSoulRow(type);
  return !!next && hasMaterials(next) && !isLocked(next) && !isCapped(type);
}

/** Whether the soul gives its camp a red dot. A condition on the number of souls has to be exceeded for that, not just met. */
export function callsForCampDot(type: number): boolean {
  const next = nextSoulRow(type);
  if (!next || !hasMaterials(next)) return false;
  if (ZXUserHeroSoulMgr.Ins.GetHeroSoulStar(type)) return true;
  const isJustMet = next.sk_unlock_type === SoulUnlock.souls && next.sk_unlock_val === unlockProgress(next);
  return !isCapped(type) && !isLocked(next) && !isJustMet;
}

/** The picture and the value of each of the row's three attributes. */
export const soulAttributes = (row: s_soul_item): { icon: string; value: number }[] =>
  [
    [row.sk_attr_type, row.sk_attr_val],
    [row.sk_attr_type2, row.sk_attr_val2],
    [row.sk_attr_type3, row.sk_attr_val3],
  ].map(([kind, value]) => ({ icon: `ywbg033_${kind + 2}_png`, value }));

/** Text ids of the attributes' names, which are shown before their values. */
export const SOUL_ATTRIBUTE_NAMES = [30000000251, 30000000252, 30000000253];
