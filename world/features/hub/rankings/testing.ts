import type { PlayerPlace } from '#game/ui/hub/rankings/hallRows';
import type { Gamer } from '#world/game/testing/Gamer';

export const HALL = 'WndToptenzAll';

/** Opens the ranking by power, from the map or the city. */
export async function openRankings(player: Gamer): Promise<void> {
  if (!player.shows('WndMapEntrance')) await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'Toptenz');
  await player.sees(HALL, 'listData', 0);
}

export const rankedPlayers = (player: Gamer) => (player.items(HALL, 'listData') as PlayerPlace[]).map(({ info }) => info);

/** Opens the card of the last other player in the list, by his head. Returns the name of that player. */
export async function openCardOfRival(player: Gamer): Promise<string> {
  if (!player.shows(HALL)) await openRankings(player);
  const row = rankedPlayers(player).findLastIndex(({ idRole }) => idRole !== player.record.id);
  await player.tap(HALL, 'listData', row, 'head');
  await player.sees('WndPlayerInfo');
  return rankedPlayers(player)[row].name;
}
