import type { Gamer } from '#world/game/testing/Gamer';
import { leaveResult } from '../../guild/boss/testing';

/** From the formation editor through the battle, and back to where it was opened. */
export async function fightThrough(player: Gamer): Promise<void> {
  await player.tap('WndForm', 'btnSave');
  await player.watchBattle();
  await leaveResult(player);
}
