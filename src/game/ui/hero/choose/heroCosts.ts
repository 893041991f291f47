/** Costs that are paid with heroes: who fits them, who can be spared, and who is chosen without asking. */

import type { NeedCost } from '#game/data/bases/NeedCost';
import type { s_card_star_item } from '#game/data/tables/s_card_star';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';

/** In place of a card type: any hero of the owner's camp, and any hero at all. */
export const SAME_CAMP = 1;
export const ANY_HERO = 2;

/** The slots of a cost row that ask for heroes, and those that ask for items. */
export const HERO_SLOTS: readonly number[] = [1, 2, 3];
export const ITEM_SLOTS: readonly number[] = [4, 5];

/** The heroes that are chosen, by the slot of their cost. */
export type HeroSelection = Record<number, CardInfo[]>;

/** `camp` is that of the hero or totem that is being raised. */
function fitsCost(card: CardInfo, { type, star }: NeedCost, camp = 0): boolean {
  if (card.u32Star !== star) return false;
  return type === SAME_CAMP ? card.camp === camp : type === ANY_HERO || card.idCardType === type;
}

/** Whether no formation needs him. Those of modes that lend out heroes do not count. */
export const isSpare = ({ idCard }: CardInfo): boolean => !ZxFormMgr.Ins.GetCardForm(idCard).length;

export const weakestFirst = (a: CardInfo, b: CardInfo): number => a.nBattlePower - b.nBattlePower || a.u8Lev - b.u8Lev;

/** The player's heroes that fit, spare or not, without those whose ids are given. */
export function heroesFor(cost: NeedCost, camp = 0, except: readonly number[] = []): CardInfo[] {
  return [...ZxCardMgr.Ins.GetCInfoAll().values()].filter((card) => fitsCost(card, cost, camp) && !except.includes(card.idCard));
}

/** The player's heroes that no slot holds. */
export function GetAccessibleCard(selection: Readonly<HeroSelection>): CardInfo[] {
  const taken = new Set(Object.values(selection).flat());
  return [...ZxCardMgr.Ins.GetCInfoAll().values()].filter((card) => !taken.has(card));
}

/** The heroes that are chosen for a slot without asking, the weakest first. A slot that takes any hero is left to the player. */
export function SelectCardsAsStarUpMaterial(row: s_card_star_item | undefined, slot: number, cards: readonly CardInfo[]): CardInfo[] {
  const cost = row?.GetNeedCost(slot);
  if (!cost?.num || cost.type === SAME_CAMP || cost.type === ANY_HERO) return [];
  return cards.filter((card) => fitsCost(card, cost) && isSpare(card)).sort(weakestFirst);
}

/** What is left of a choice: the heroes who are still there, fit the next star of `main`, and have not taken his place. */
function stillFitting(row: s_card_star_item, selection: Readonly<HeroSelection>, main?: CardInfo): HeroSelection {
  const left = (slot: number) => {
    const cost = row.GetNeedCost(slot);
    const isLeft = (card: CardInfo) => card !== main && ZxCardMgr.Ins.GetCInfo(card.idCard) && fitsCost(card, cost, main?.camp);
    return (selection[slot] ?? []).filter(isLeft).slice(0, cost.num);
  };
  return Object.fromEntries(HERO_SLOTS.map((slot) => [slot, left(slot)]));
}

/**
 * Chooses the heroes for the next star of `main`, as far as spare ones go. Slots that the player has filled himself (`byHand`) stay as they
 * are, also where he has taken somebody out.
 */
export function chooseMaterials(row: s_card_star_item, main: CardInfo | undefined, byHand: Readonly<HeroSelection>): HeroSelection {
  const selection: HeroSelection = { ...stillFitting(row, byHand, main), 0: main ? [main] : [] };
  for (const slot of HERO_SLOTS)
    if (!byHand[slot]) {
      const spare = SelectCardsAsStarUpMaterial(row, slot, GetAccessibleCard(selection));
      selection[slot] = spare.slice(0, row.GetNeedCost(slot).num);
    }
  return selection;
}

/** Whether a slot has a red dot: it is not full, and there are enough heroes to fill it. */
export function canBeFilled(cost: NeedCost, slot: number, selection: Readonly<HeroSelection>, camp = 0): boolean {
  const chosen = selection[slot]?.length ?? 0;
  const free = GetAccessibleCard(selection).filter((card) => fitsCost(card, cost, camp)).length;
  return chosen !== cost.num && free + chosen >= cost.num;
}
