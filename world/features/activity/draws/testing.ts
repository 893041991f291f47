import { expect } from 'vitest';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import type { Gamer } from '#world/game/testing/Gamer';

type Result = { readonly itemType: number; readonly itemNum: number };

/** The sum of these results minus this price, in the form that `gains` returns. */
export function balanceOf(results: readonly Result[], price: Readonly<Record<number, number>> = {}): Record<number, number> {
  const sums: Record<number, number> = {};
  for (const [itemType, amount] of Object.entries(price)) sums[Number(itemType)] = -amount;
  for (const { itemType, itemNum } of results) sums[itemType] = (sums[itemType] ?? 0) + itemNum;
  return Object.fromEntries(Object.entries(sums).filter(([, amount]) => amount));
}

/**
 * Call this after a draw: it closes the reward window, and checks that the draw cost this price and gave this many prizes, the same that
 * the client was told.
 */
export async function expectDraw(player: Gamer, prizes: number, price: Readonly<Record<number, number>> = {}): Promise<void> {
  await player.closeRewards();
  const results = ZXLotteryMgr.Ins.GetLInfoList();
  expect([results.length, player.gains()]).toEqual([prizes, balanceOf(results, price)]);
}
