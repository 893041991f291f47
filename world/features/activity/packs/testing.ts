import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { pay } from '../../shop/pay/testing';
import { spareOffers } from './uninvited';

/** As `prepare` of a road: the player gets the offers that open by themselves. */
export const welcomesOffers = (actor: Actor): void => spareOffers(actor, false);

/** The same package can be ordered again only after so long. */
export const PAY_LOCK_MS = 10_000;

/** After the tap on a buy button: pays for a pack whose goods show in the reward popup, and closes that. */
export async function payForGoods(player: Gamer): Promise<void> {
  await pay(player);
  await player.closeRewards();
}

/** Taps a button that claims, closes the reward popup, and returns what that tap alone has brought. */
export async function claim(player: Gamer, ...path: Parameters<Gamer['tap']>): Promise<ReturnType<Gamer['gains']>> {
  player.gains();
  await player.tap(...path);
  await player.closeRewards();
  return player.gains();
}
