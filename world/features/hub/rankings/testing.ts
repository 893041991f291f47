import type { PlayerPlace } from '#game/ui/hub/rankings/hallRows';
import type { Gamer } from '#world/game/testing/Gamer';

export const HALL = 'WndToptenzAll';

/** From the map or the city, on the ranking by power. */
export async function openRankings(player: Gamer): Promise<void> {
  if (!player.shows('WndMapEntrance')) await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'Toptenz');
  await player.sees(HALL, 'listData', 0);
}

export const rankedPlayers = (player: Gamer) => (player.items(HALL, 'listData') as PlayerPlace[]).map(({ info }) => info);

/** Opens the card of the last player in the list but himself, by his head. Returns that player's name. */
export async function openCardOfRival(player: Gamer): Promise<string> {
  if (!player.shows(HALL)) await openRankings(player);
  const row = rankedPlayers(player).findLastIndex(({ idRole }) => idRole !== player.record.id);
  await player.tap(HALL, 'listData', row, 'head');
  await player.sees('WndPlayerInfo');
  return rankedPlayers(player)[row].name;
}
