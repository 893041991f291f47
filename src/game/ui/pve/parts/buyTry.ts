import { MsgCard2 } from '#game/msg/MsgCard2';
import type { RequestGuard } from '#game/msg/RequestGuard';
import type { Evt } from '#wire/Evt';

/** Buys one more try of a game mode, and then uses it at once with `use`. Returns whether the request was sent. */
export function buyTry(
  guard: RequestGuard<typeof Evt.diamondBuyAnswered | typeof Evt.sweepAnswered>,
  buyType: number,
  use: () => void,
): boolean {
  return guard.send(MsgCard2.CreateSacrifice(buyType, 1), (answer) => 'bSuc' in answer && answer.bSuc && answer.eType === buyType && use());
}
