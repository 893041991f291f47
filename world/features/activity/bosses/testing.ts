import type { Gamer } from '#world/game/testing/Gamer';
import { leaveResult } from '../../guild/boss/testing';

/** Fights from the formation editor to the end of the battle, and returns to the window from which the editor was opened. */
export async function fightThrough(player: Gamer): Promise<void> {
  await player.tap('WndForm', 'btnSave');
  await player.watchBattle();
  await leaveResult(player);
}
