import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { pay } from '../../shop/pay/testing';
import { spareOffers } from './uninvited';

/** For `prepare`: the player gets the offers that open by themselves. */
export const welcomesOffers = (actor: Actor): void => spareOffers(actor, false);

/** The same package cannot be ordered again within this time. */
export const PAY_LOCK_MS = 10_000;

/** Call this after a tap on a buy button. It pays for a pack whose goods are shown in the reward popup, and closes the popup. */
export async function payForGoods(player: Gamer): Promise<void> {
  await pay(player);
  await player.closeRewards();
}

/** Taps a button that claims something, closes the reward popup, and returns what this tap has given. */
export async function claim(player: Gamer, ...path: Parameters<Gamer['tap']>): Promise<ReturnType<Gamer['gains']>> {
  player.gains();
  await player.tap(...path);
  await player.closeRewards();
  return player.gains();
}
