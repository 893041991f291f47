import type { Gamer } from '#world/game/testing/Gamer';

/** Closes the result of a battle with the button that it shows. */
export async function leaveResult(player: Gamer): Promise<void> {
  const button = () => ['btnConfirm', 'btnFailConfirm', 'btnWinBack', 'Back'].find((name) => player.shows('WndBattleRes', name));
  await player.settle('WndBattleRes');
  const shown = button();
  await (shown ? player.tap('WndBattleRes', shown) : player.close('WndBattleRes'));
}
