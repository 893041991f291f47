import type { ItemBase } from '#game/data/ItemBase';
import type { Gamer } from '#world/game/testing/Gamer';
import { pay } from '../../shop/pay/testing';

/** Taps a button that claims something, and returns the player's gains. */
export async function claimAt(player: Gamer, ...path: Parameters<Gamer['tap']>): Promise<Record<number, number>> {
  await player.tap(...path);
  await player.closeRewards();
  return player.gains();
}

/** Pays for the pass in a buy window, and returns the player's gains. The window closes by itself. */
export async function payPass(player: Gamer, window = 'WndRewardOrderBuy'): Promise<Record<number, number>> {
  await player.tap(window, 'btnGet');
  await pay(player);
  await player.until(() => !player.windows.includes(window));
  return player.gains();
}

/** The rewards in the two lists of a buy window, as amounts by item type. */
export const totalsIn = (player: Gamer, window = 'WndRewardOrderBuy'): Record<number, number>[] =>
  ['DataList0', 'DataList1'].map((list) =>
    Object.fromEntries((player.items(window, list) as ItemBase[]).map(({ itemType, itemNum }) => [itemType, itemNum])),
  );
