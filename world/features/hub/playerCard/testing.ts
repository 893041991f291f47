import type { Gamer } from '#world/game/testing/Gamer';

export const CARD = 'WndPlayerInfo';

/** Opens the player's card from the map. */
export async function openOwnCard(player: Gamer): Promise<void> {
  await player.tap('WndBattleInfo', 'player_head');
  await player.sees(CARD);
}
