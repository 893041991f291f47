/** The modes whose tries are sold in `WndTipBuyHatred`. */

import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { getWnd } from '#game/ui/getWnd';
import { DUNGEONS } from '#game/ui/pve/dungeons/dungeons';
import { refuseAtVipLimit } from '#game/ui/pve/parts/vipLimit';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { MapType } from '#wire/MapType';

const VIPS_BUY_MORE = 310000147;
export const NO_PURCHASE_LEFT = 310000062;

export interface Attempts {
  readonly buyType: number;
  /** The VIP privilege that limits the purchases of a day. */
  readonly privilege: number;
  /** The map type whose record counts the tries; without one an attribute counts them. */
  readonly mapType?: number;
}

export const FamilyAttempts = {
  ladder: { buyType: BuyType.familyKingLadder, privilege: 59, mapType: MapType.familyKingLadder },
  mapBattle: { buyType: BuyType.leagueBattle, privilege: 60, mapType: MapType.leagueBattle },
  boss: { buyType: BuyType.leagueBoss, privilege: 62, mapType: MapType.leagueBoss },
  holyLand: { buyType: BuyType.holyLand, privilege: 79 },
} as const satisfies Record<string, Attempts>;

export const attemptsOf = (buyType: number): Attempts | undefined =>
  [...Object.values(FamilyAttempts), ...DUNGEONS].find((one) => one.buyType === buyType);

export const boughtOf = ({ mapType }: Attempts): number =>
  mapType ? (ZXActivityMapMgr.Ins.GetInfo(mapType)?.BuyAmount ?? 0) : ZXComAttrMgr.Ins.Query(Attr.boughtTries51, 0);

export const purchasesLeft = (attempts: Attempts): number => Math.max(0, s_vip2.Ins.QueryVipNum(attempts.privilege) - boughtOf(attempts));

/** Diamonds for the next `count` tries, each at its own price. */
export function priceOfNext(attempts: Attempts, count: number): number {
  const prices = Array.from({ length: count }, (_, i) => s_sacrifice_price.Ins.QueryPrice(attempts.buyType, boughtOf(attempts) + i));
  return prices.reduce((sum, price) => sum + price, 0);
}

/** Opens the dialog and returns true; at the day's limit it names the VIP level that allows more, or shows the tip `refusal`. */
export function buyAttemptsOrTellVip(attempts: Attempts, refusal = NO_PURCHASE_LEFT): boolean {
  const canBuy = purchasesLeft(attempts) > 0;
  if (canBuy) getWnd('WndTipBuyHatred').OpenFor(attempts.buyType);
  else refuseAtVipLimit(attempts.privilege, VIPS_BUY_MORE, refusal);
  return canBuy;
}
