/** The slots of the custom gift. A choice is an item type, and 0 is none. */
import { each } from '#core/ui/parts';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { Component } from '#platform/ui/Component';
import { UIComponent } from '#platform/ui/UIComponent';

export const CUSTOM_GIFT = 10222;

export interface GiftSlot {
  readonly index: number;
  readonly candidates: readonly ItemBase[];
  /** The choice that the server holds. */
  readonly stored: number;
}

/** The slots in use. */
export function giftSlots(): GiftSlot[] {
  const info = ActInfoMgr.Ins.QueryActInfo(CUSTOM_GIFT);
  return ([1, 2, 3, 4] as const).flatMap((n) => {
    const gift = info?.[`u32Param${n}`];
    return gift ? { index: n - 1, candidates: s_gift.Ins.Query(gift), stored: info[`i64FlagExtra${n}`] } : [];
  });
}

export const hasAlternatives = ({ candidates }: GiftSlot): boolean => candidates.length > 1;

export const onlyCandidate = ({ candidates }: GiftSlot): ItemBase | undefined => (candidates.length === 1 ? candidates[0] : undefined);

export const candidateOf = ({ candidates }: GiftSlot, choice: number): ItemBase | undefined =>
  candidates.find(({ itemType }) => itemType === choice);

/** The parts that the page and the popup have for each slot. */
export const slotParts = { g_item: each(UIComponent, 0, 3), item: each(Component, 0, 3), add: each(UIComponent, 0, 3) };
