/** What the windows of the wish lottery say of the player's record. */

import { strFormat, strGet } from '#core/base/strings';
import type { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_wish_lottery_award, type s_wish_lottery_award_item, WISH_LOTTERY_GROUP_TYPE } from '#game/data/tables/s_wish_lottery_award';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Item } from '#wire/Item';
import type { UserWishLotteryInfo } from './UserWishLotteryInfo';

const NOTHING_OFFERED = 30000000428;
const SURE_WITHIN = 30000000429;
const SURE_AFTER_MORE = 30000000430;
const MAIN_PRIZE = 30000000431;
const NO_DRAWS_YET = 30000000435;
const DRAWS_MADE = 30000000436;
const CHOOSE_A_WISH = 30000000437;
const FREE_DRAWS = 30000000440;
const UNKNOWN_ALLOWANCE = 30000000441;

/** The item that the page shows and counts for its dots. */
export const shownToken = (): number => s_config.Ins.QueryVal('WISH_LOTTERY_COST_ITEM_TYPE') || Item.wishingStar;

export const isMainPrize = (prize: s_wish_lottery_award_item): boolean =>
  s_wish_lottery_award.Ins.GetAwardType(prize) === WISH_LOTTERY_GROUP_TYPE.main;

export const freeDrawsText = ({ mLeftFreeLotteryNum: left }: UserWishLotteryInfo): string =>
  strFormat(FREE_DRAWS, left, s_config.Ins.QueryVal('WISH_LOTTERY_DAILY_FREE_NUM') || strGet(UNKNOWN_ALLOWANCE));

/** Tells how near the player is to this prize. */
export function wishText({ ItemRandArr, mLotteryNum: draws }: UserWishLotteryInfo, prize: s_wish_lottery_award_item | undefined): string {
  if (!ItemRandArr.length) return strGet(NOTHING_OFFERED);
  if (!prize) return strGet(CHOOSE_A_WISH);
  const { arr: tiers, normal_award_base_num: sureAt } = ZX_GLOBAL.WISH_LOTTERY_DATA;
  const name = s_item_type.Ins.QueryName(prize.sk_item_type);
  if (!isMainPrize(prize))
    return draws ? strFormat(SURE_AFTER_MORE, draws, Math.max(1, sureAt - draws), name) : strFormat(SURE_WITHIN, sureAt, name);
  const tier = tiers.find(({ num }) => num > draws) ?? tiers.at(-1);
  return strFormat(MAIN_PRIZE, tier?.des, name, draws ? strFormat(DRAWS_MADE, draws) : strGet(NO_DRAWS_YET));
}

/** Whether a result is a good one: an item that can be wished for, or a large amount of a rare one. */
export const isHighQuality = ({ itemType, itemNum }: Pick<ItemBase, 'itemType' | 'itemNum'>): boolean =>
  Object.values(s_wish_lottery_award.Ins.QueryAll()).some(({ sk_item_type }) => sk_item_type === itemType) ||
  ZX_GLOBAL.WISH_LOTTERY_HEIGHT_QUA_ARR.some((rare) => rare.itemType === itemType && rare.num <= itemNum);
