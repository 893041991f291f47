import { expect, it } from 'vitest';
import type { Gamer } from '#world/game/testing/Gamer';
import { openAgain } from './windows';

it('windows that are opened and closed leave nothing behind', async () => {
  const steps = async (player: Gamer) => {
    await player.tap('WndBattle', 'btnBagNew');
    await player.closeAll();
    await player.tap('WndBattleInfo', 'player_head');
  };
  expect(await openAgain({ title: 'the bag and the player', start: { veteran: true }, steps })).toEqual([]);
});
