import type { Gamer } from '#world/game/testing/Gamer';

/** Opens a mode by its card in the hub. */
export async function enterMode(player: Gamer, tab: 'btnAdventure' | 'btnTrialBattle', func: number): Promise<void> {
  await player.tap('WndBattle', tab);
  await player.tap('WndAdventure', 'list', { sk_getway: func }, 'img_adv');
}
