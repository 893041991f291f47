import type { RechargeTab } from '#game/ui/shop/recharge/RechargePage';
import type { Gamer } from '#world/game/testing/Gamer';

/** From the main screen, through the city. */
export async function openRechargeCentre(player: Gamer, tab?: RechargeTab): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnAddRmb');
  if (tab) await player.tap('WndRmbMain', `btn${tab}`);
}
