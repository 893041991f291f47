import type { Gamer } from '#world/game/testing/Gamer';

export async function enterVoid(player: Gamer): Promise<void> {
  await player.tap('WndBattleInfo', 'btnvoidEnter');
  await player.tap('WndVanityPreview', 'btn_open');
}
