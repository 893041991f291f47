import { expect } from 'vitest';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import type { Gamer } from '#world/game/testing/Gamer';

type Result = { readonly itemType: number; readonly itemNum: number };

/** What these results and this price add up to, as `gains` tells it. */
export function balanceOf(results: readonly Result[], price: Readonly<Record<number, number>> = {}): Record<number, number> {
  const sums: Record<number, number> = {};
  for (const [itemType, amount] of Object.entries(price)) sums[Number(itemType)] = -amount;
  for (const { itemType, itemNum } of results) sums[itemType] = (sums[itemType] ?? 0) + itemNum;
  return Object.fromEntries(Object.entries(sums).filter(([, amount]) => amount));
}

/** After a draw: closes its reward window, and checks that it took this price and gave so many prizes, those that the client was told. */
export async function expectDraw(player: Gamer, prizes: number, price: Readonly<Record<number, number>> = {}): Promise<void> {
  await player.closeRewards();
  const results = ZXLotteryMgr.Ins.GetLInfoList();
  expect([results.length, player.gains()]).toEqual([prizes, balanceOf(results, price)]);
}
