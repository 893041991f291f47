import { Func } from '#wire/Func';
import type { Gamer } from '#world/game/testing/Gamer';

/** From the main screen, through the hub of the modes. */
export async function openArena(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnAdventure');
  await player.tap('WndAdventure', 'list', { sk_getway: Func.arena }, 'img_adv');
  await player.sees('WndPKMain2', 'btnTarget2');
}

/** Fights the opponent of a slot with the line-up as it stands, up to the result. The last slot holds a robot who can be beaten. */
export async function fightOpponent(player: Gamer, window: string, slot = 2): Promise<void> {
  await player.tap(window, `btnTarget${slot}`);
  await player.tap('WndForm', 'btnSave');
  await player.watchBattle();
}
