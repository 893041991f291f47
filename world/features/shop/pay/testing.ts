import type { Gamer } from '#world/game/testing/Gamer';

/** Without a channel, the client's check of the order counts as the payment. It follows after this time. */
const ORDER_CHECK_MS = 5000;

/** Call this after a tap on a buy button: it pays the order, with or without a channel, and closes the dialog that thanks the player. */
export async function pay(player: Gamer): Promise<void> {
  if (player.channel.order) player.channel.pay();
  else await player.wait(ORDER_CHECK_MS);
  await player.sees(/Your purchase has arrived/);
  await player.confirm();
}
