/** The rules of talent vows, for their window and their red dot. */

import { s_card_talent, type s_card_talent_item } from '#game/data/tables/s_card_talent';
import { s_config } from '#game/data/tables/s_config';
import { s_vip2 } from '#game/data/tables/s_vip2';
import type { UserTalentVowInfo } from '#game/ui/hero/talents/UserTalentVowInfo';

type Vow = Readonly<UserTalentVowInfo>;

/** The VIP privilege for more vows each day. */
export const MORE_VOWS = 78;
const STEPS = 3;

/** The talents that the player can receive one after the other: those in the group of the chosen one. */
export function stepsOf({ vowType }: Vow): s_card_talent_item[] {
  const wished = s_card_talent.Ins.Query(vowType);
  return wished ? s_card_talent.Ins.QueryByGroup(wished.sk_talent_group).slice(0, STEPS) : [];
}

/** `index`: the number of the step, from 0. */
export const isClaimable = (vow: Vow, step: s_card_talent_item, index: number): boolean =>
  vow.vowVal >= step.sk_vow_val && index >= vow.receiveIdx;

export const hasStepToClaim = (vow: Vow): boolean => stepsOf(vow).some((step, index) => isClaimable(vow, step, index));

export function isFulfilled({ vowType, vowVal }: Vow): boolean {
  const wished = s_card_talent.Ins.Query(vowType);
  return !!wished && vowVal >= wished.sk_vow_val;
}

export const hasVowsLeft = ({ vowNum }: Vow): boolean =>
  vowNum < s_vip2.Ins.QueryVipNum(MORE_VOWS) + s_config.Ins.QueryVal('TALENT_VOW_DAILY_COUNT');

/** How many coins the player gets back when he changes his choice: a quarter of those that he has spent for his points. */
export const coinsBack = (vowVal: number, pointsOfAVow: number): number => Math.floor(vowVal / 4 / pointsOfAVow);
