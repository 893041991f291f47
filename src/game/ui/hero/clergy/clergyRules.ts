import type { NeedCost } from '#game/data/bases/NeedCost';
import { s_card_clergy, type s_card_clergy_item } from '#game/data/tables/s_card_clergy';
import type { CardInfo } from '#game/model/CardInfo';
import { MainCommon } from '#game/ui/common/MainCommon';
import { ITEM_SLOTS } from '../choose/heroCosts';

export const nextClergyOf = ({ idCardType, u16ClergyLev }: CardInfo): s_card_clergy_item | undefined =>
  s_card_clergy.Ins.QueryLev(idCardType, u16ClergyLev + 1);

/** The clergy levels of a hero, in ascending order. */
export const clergyLevelsOf = (cardType: number): s_card_clergy_item[] => Object.values(s_card_clergy.Ins.QueryCard(cardType) ?? {});

/** What all levels up to this one add, by the kind of effect. */
export function clergyTotals(cardType: number, level: number): Map<number, number> {
  const totals = new Map<number, number>();
  const reached = clergyLevelsOf(cardType).filter(({ sk_lev }) => sk_lev <= level);
  for (const { eType, val } of reached.flatMap((row) => row.arrEft)) totals.set(eType, (totals.get(eType) ?? 0) + val);
  return totals;
}

export const isAsked = (cost: NeedCost | undefined): cost is NeedCost => !!cost?.type && !!cost.num;

/** Whether the player holds the items that a clergy level or a totem's rank costs. With `tip` he is told the first one missing. */
export const holdsItemsOf = (row: { GetNeedCost(slot: number): NeedCost | undefined }, tip = false): boolean =>
  ITEM_SLOTS.map((slot) => row.GetNeedCost(slot))
    .filter(isAsked)
    .every(({ type, num }) => MainCommon.CheckItemNum(type, num, tip));
