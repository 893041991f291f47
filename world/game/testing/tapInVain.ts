import { aimAt } from './aim';
import type { Gamer } from './Gamer';
import type { ViewName } from './paths';

/**
 * Taps a button while a part of the server's record is different, so that the server refuses what the player takes for possible. He is told
 * nothing of the difference, and it is gone when the server has answered.
 */
export async function tapInVain<T extends object>(
  player: Gamer,
  record: T,
  difference: Partial<T>,
  window: ViewName,
  button: string,
): Promise<void> {
  await player.settle(window);
  const { x, y } = aimAt(player.control(window, button));
  const before = { ...record };
  Object.assign(record, difference);
  await player.tapAt(x, y);
  for (const key of Object.keys(difference) as (keyof T)[]) record[key] = before[key];
}
