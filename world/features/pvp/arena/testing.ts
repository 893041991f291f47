import { Func } from '#wire/Func';
import type { Gamer } from '#world/game/testing/Gamer';

/** Goes from the main screen to the arena, through the window that lists the modes. */
export async function openArena(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnAdventure');
  await player.tap('WndAdventure', 'list', { sk_getway: Func.arena }, 'img_adv');
  await player.sees('WndPKMain2', 'btnTarget2');
}

/** Fights the opponent in a slot with the current line-up, until the result is shown. The last slot holds a robot that can be beaten. */
export async function fightOpponent(player: Gamer, window: string, slot = 2): Promise<void> {
  await player.tap(window, `btnTarget${slot}`);
  await player.tap('WndForm', 'btnSave');
  await player.watchBattle();
}
