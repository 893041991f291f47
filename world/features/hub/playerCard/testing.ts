import type { Gamer } from '#world/game/testing/Gamer';

export const CARD = 'WndPlayerInfo';

/** From the map. */
export async function openOwnCard(player: Gamer): Promise<void> {
  await player.tap('WndBattleInfo', 'player_head');
  await player.sees(CARD);
}
