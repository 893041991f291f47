import type { ItemBase } from '#game/data/ItemBase';
import type { Gamer } from '#world/game/testing/Gamer';
import { pay } from '../../shop/pay/testing';

/** Taps a control that claims something, and returns what it gave and took. */
export async function claimAt(player: Gamer, ...path: Parameters<Gamer['tap']>): Promise<Record<number, number>> {
  await player.tap(...path);
  await player.closeRewards();
  return player.gains();
}

/** Pays the pass that a buy window shows, which closes by itself, and returns what the payment gave. */
export async function payPass(player: Gamer, window = 'WndRewardOrderBuy'): Promise<Record<number, number>> {
  await player.tap(window, 'btnGet');
  await pay(player);
  await player.until(() => !player.windows.includes(window));
  return player.gains();
}

/** The two lists of a buy window, as amounts by item type. */
export const totalsIn = (player: Gamer, window = 'WndRewardOrderBuy'): Record<number, number>[] =>
  ['DataList0', 'DataList1'].map((list) =>
    Object.fromEntries((player.items(window, list) as ItemBase[]).map(({ itemType, itemNum }) => [itemType, itemNum])),
  );
