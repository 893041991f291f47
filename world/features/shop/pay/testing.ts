import type { Gamer } from '#world/game/testing/Gamer';

/** Without a channel, the order check that follows after five seconds counts as the payment. */
const ORDER_CHECK_MS = 5000;

/** After the tap on a buy button: pays the order, with a channel or without, and answers the dialog that thanks the player. */
export async function pay(player: Gamer): Promise<void> {
  if (player.channel.order) player.channel.pay();
  else await player.wait(ORDER_CHECK_MS);
  await player.sees(/Your purchase has arrived/);
  await player.confirm();
}
