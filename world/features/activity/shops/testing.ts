import type { Gamer } from '#world/game/testing/Gamer';

/** After a tap on a goods: buys it once. Goods of several items are asked for by "WndBuyPackage". */
export const buyOnce = (player: Gamer, dialog = 'WndBuyCheck'): Promise<void> => player.tap(dialog, 'btnYes');
