import type { Gamer } from '#world/game/testing/Gamer';

/** Call this after a tap on a ware: it confirms buying one. If the ware has several items, the dialog is "WndBuyPackage". */
export const buyOnce = (player: Gamer, dialog = 'WndBuyCheck'): Promise<void> => player.tap(dialog, 'btnYes');
