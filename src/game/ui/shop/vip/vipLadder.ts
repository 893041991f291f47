/** The VIP levels and their gifts. Gifts are achievements; the goal of each is its VIP level plus one. */

import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_vip_right } from '#game/data/tables/s_vip_right';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';

export const vipLevel = (): number => ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0);

export const levelOfGift = (gift: s_achieve_item): number => gift.sk_goalVal - 1;

export const giftOfLevel = (level: number): s_achieve_item | undefined => s_achieve.Ins.QueryForTask(AchieveType.vipGift, level + 1);

/** The next gift, if the player can claim it. Gifts must be claimed in the order of their levels. */
export const claimableGift = (): s_achieve_item | undefined => s_achieve.Ins.QueryCanGet(AchieveType.vipGift);

export function levelOfClaimableGift(): number | undefined {
  const gift = claimableGift();
  return gift && levelOfGift(gift);
}

/** The highest VIP level that the player can look at. It is only some levels above his own. */
export const highestShownLevel = (): number => ZX_GLOBAL.GetVipShowMax(vipLevel());

export const canShowLevel = (level: number): boolean => level <= highestShownLevel() && !!s_vip_right.Ins.Query(level);
