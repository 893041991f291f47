/** The two ways in which the fusion temple turns a hero into another type. */

import type { NeedCost } from '#game/data/bases/NeedCost';
import { ItemBase } from '#game/data/ItemBase';
import { IsCard } from '#game/data/itemKinds';
import { s_card } from '#game/data/tables/s_card';
import { s_item_swap, type s_item_swap_item } from '#game/data/tables/s_item_swap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { CardInfo } from '#game/model/CardInfo';
import type { Message } from '#game/msg/Message';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { Item } from '#wire/Item';
import { ITEM_SWAP_TYPE } from '../campTemple/ITEM_SWAP_TYPE';
import { heroesFor } from '../choose/heroCosts';

const CHOOSE_A_HERO = 22000055;
const REALLY_SWAP = 22000054;
const CHOOSE_TO_CONVERT = 440000589;
const REALLY_CONVERT = 440000590;

export interface SwapKind {
  /** Text ids: the hint while no hero is chosen, and the question before the request. */
  readonly hint: number;
  readonly question: number;
  accepts(card: CardInfo): boolean;
  /** The types that he can turn into. If there is only one, it is chosen without asking. */
  targetsOf(card: CardInfo): number[];
  /** `row`: the costs of the type he turns into, at his star. */
  costItem(row: s_item_swap_item | undefined): ItemBase | undefined;
  request(card: CardInfo, target: number, costIds: number[]): Message;
}

export const swap: SwapKind = {
  hint: CHOOSE_A_HERO,
  question: REALLY_SWAP,
  accepts: ({ idCardType, u32Star }) => u32Star >= ZX_GLOBAL.SWAP_CARD_MIN_STAR && !!s_item_swap.Ins.Query(idCardType, u32Star),
  targetsOf({ idCardType, u32Star }) {
    const row = s_item_swap.Ins.Query(idCardType, u32Star);
    const group = row ? s_item_swap.Ins.QueryGroup(row.sk_group, u32Star) : [];
    return group.map(({ sk_card_type }) => sk_card_type).filter((type) => type !== idCardType);
  },
  costItem: (row) => (row?.sk_item_type2 ? new ItemBase(row.sk_item_type2, row.sk_item_num2) : undefined),
  request: ({ idCard }, target, costIds) => Msgh5new.CreateItemSwap(ITEM_SWAP_TYPE.ITEM_SWAP_SPE_CARD, idCard, target, costIds, []),
};

export const conversion: SwapKind = {
  hint: CHOOSE_TO_CONVERT,
  question: REALLY_CONVERT,
  accepts: (card) => card.u32Star === ZX_GLOBAL.SWITCH_CARD_MIN_STAR && !ZX_GLOBAL.NO_CARD_IMG_SHOW.includes(card.idCardType),
  targetsOf: ({ camp }) => [ZX_GLOBAL.GetCardRollBack(camp)].filter((type) => s_card.Ins.Query(type)),
  costItem: () => new ItemBase(Item.diamonds, ZX_GLOBAL.SWITCH_COST_NUM),
  request: ({ idCard }) => MsgT7VQ2.UserConversionTempleReq(idCard),
};

export const costCardsOf = (row: s_item_swap_item | undefined): NeedCost | undefined =>
  row && IsCard(row.sk_item_type1) ? { type: row.sk_item_type1, num: row.sk_item_num1, star: row.sk_item_param1 } : undefined;

/** The heroes that can pay for a swap: of the cost's type and star, at level 1, without the swapped hero himself. */
export const swapMaterials = (cost: NeedCost, idSwapped: number): CardInfo[] =>
  heroesFor(cost, 0, [idSwapped]).filter(({ u8Lev }) => u8Lev <= 1);
