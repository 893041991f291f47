import type { RechargeTab } from '#game/ui/shop/recharge/RechargePage';
import type { Gamer } from '#world/game/testing/Gamer';

/** Goes from the main screen through the city to the recharge centre. */
export async function openRechargeCentre(player: Gamer, tab?: RechargeTab): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnAddRmb');
  if (tab) await player.tap('WndRmbMain', `btn${tab}`);
}
