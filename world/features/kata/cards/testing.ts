import { E_KATA_PKG_TYPE } from '#game/ui/kata/cards/KataInfo';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { openKata, put } from './store';

/** For `prepare`: opens the kata cards, with these cards from position 1 on; 0 is an empty position. */
export const withKata =
  (equipped: readonly number[], inBag: readonly number[]) =>
  (actor: Actor): void => {
    openKata(actor);
    for (const [i, card] of equipped.entries()) put(actor, { pkgType: E_KATA_PKG_TYPE.inpos, pos: i + 1 }, card);
    for (const [i, card] of inBag.entries()) put(actor, { pkgType: E_KATA_PKG_TYPE.bag, pos: i + 1 }, card);
  };

export async function openKataPage(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnEudemon');
  await player.tap('WndEudemonsList', 'btnTab3');
}

/** Taps the first cell of the main bag with this card. */
export const tapInBag = (player: Gamer, kataCard: number): Promise<void> => player.tap('WndKataMain', 'list_bag', { kataCard });
