import { expect } from 'vitest';
import type { Gamer } from '#world/game/testing/Gamer';

/** The functions that have a button in the city's list. The city must be open. */
const listedFunctions = (player: Gamer): number[] =>
  player.items('WndMapEntrance', 'act_btn_list').map((button) => (button as { info: { sk_get_way: number } }).info.sk_get_way);

/** Checks that the function has no entrance any more, now and after the next login. */
export async function expectGone(player: Gamer, func: number): Promise<void> {
  await player.closeAll();
  await player.until(() => !listedFunctions(player).includes(func));
  await player.relogin();
  await player.tap('WndBattle', 'btnMap');
  await player.sees('WndMapEntrance', 'act_btn_list', 0);
  expect(listedFunctions(player)).not.toContain(func);
  expect(player.gains()).toEqual({});
}
