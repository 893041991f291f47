import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { BagRuneSort } from '#game/flag/sort';
import { MainCommon } from '#game/ui/common/MainCommon';
import { ConfirmKey } from '#wire/ConfirmKey';
import { RUNE_MAX_QUA, type RuneInfo } from '../runes/RuneInfo';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';

const PICK_THE_RUNES = 20010514;
const RATED_AS_MATERIAL = 21001524;

/** The most runes in one merge, and the fewest. */
export const MERGE_MAX_NUM = 5;
export const MERGE_MIN_NUM = 2;

/** The purposes for which runes are chosen as material. */
export enum PickFor {
  merge = 1,
  quality = 2,
  star = 3,
  essence = 4,
}

/** The item type of the essence, which is itself a red rune. */
export const ESSENCE = 31002;

/** The runes that can be turned into essence, the least valuable first. */
export const runesForEssence = (): RuneInfo[] =>
  ZXRuneMgr.Ins.GetFreeRuneByQua(RUNE_MAX_QUA)
    .filter(({ itemType }) => itemType !== ESSENCE)
    .sort(BagRuneSort)
    .reverse();

/** `needType`: an item type; for a star-up, a quality. */
export function runesToPick(purpose: PickFor, needType: number): RuneInfo[] {
  if (purpose === PickFor.essence) return runesForEssence();
  if (purpose === PickFor.star) return ZXRuneMgr.Ins.GetFreeRuneByQua(needType).sort(BagRuneSort).reverse();
  const free = ZXRuneMgr.Ins.GetFreeRuneList(needType).sort(BagRuneSort);
  return purpose === PickFor.merge ? free.filter(({ qua }) => qua < RUNE_MAX_QUA) : free;
}

/** If a rune with a rated skill is chosen for essence, the player is asked first. */
export function askIfRated(rune: RuneInfo, pick: () => void): void {
  if (!rune.hasTag()) {
    pick();
    return;
  }
  const question = tmpConfirmInfo.get().SetBtnNum(2).SetContent(strGet(RATED_AS_MATERIAL));
  question.SetCheckType(ConfirmKey.ratedRuneAsMaterial).SetCbFunc(pick).OpenWnd();
}

/** Tells the player to pick the runes that will be used up or, if too few are free, where to get more. */
export function tellToPick(itemType: number, free: number, needed: number): void {
  if (free >= needed) errorTip_strGet(PICK_THE_RUNES);
  else MainCommon.ItemUnEnoughTips(itemType);
}

export const idsOfRunes = (runes: readonly RuneInfo[]): number[] => runes.map(({ idRune }) => idRune);
