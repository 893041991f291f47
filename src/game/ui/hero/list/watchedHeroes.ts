/** The heroes whose red dots the player wants to see. He chooses them by crystal slot; the server keeps one bit for each slot. */

import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BitSet, BitTest } from '#game/model/bits';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { getWnd } from '#game/ui/getWnd';
import { UserData } from '#wire/UserData';
import { ZxCrystalSlotMgr } from '../crystal/ZxCrystalSlotMgr';

const WORDS = [UserData.heroDotChoice1, UserData.heroDotChoice2];
const BITS_A_WORD = 32;
/** The value of a word that was never stored. Its bits are all set, so every slot counts as watched. */
const ABSENT = -1;
/** Until the crystal is activated, its guardians take the first positions. */
const GUARDIANS = 5;

const wordOf = (key: number) => UserDataMgr.Ins.GetData(key, ABSENT);

/** Whether the player has chosen the positions to watch. Until then, red dots are shown for the main formation. */
export const hasChosenPositions = (): boolean => WORDS.some((key) => wordOf(key) !== ABSENT);

export function isWatched(position: number): boolean {
  return position >= 0 && BitTest(wordOf(WORDS[position < BITS_A_WORD ? 0 : 1]), position % BITS_A_WORD);
}

export function storeWatched(positions: readonly number[]): void {
  for (const [n, key] of WORDS.entries()) {
    const own = positions.filter((position) => Math.floor(position / BITS_A_WORD) === n);
    UserDataMgr.Ins.SetData(key, own.reduce((word, position) => BitSet(word, position % BITS_A_WORD, true), 0) >>> 0);
  }
}

/** Position → id of the hero, by ascending position. */
export function heroesOfCrystal(): Map<number, number> {
  const crystal = ZxCrystalSlotMgr.Ins;
  const guardians = crystal.IsActivate ? [] : guardianIds();
  const heroes = new Map<number, number>();
  for (let position = 1; position <= ZX_GLOBAL.CRYSTAL_SLOT_MAX + GUARDIANS; position++) {
    const idCard = crystal.GetCrystalSlotInfoByPos(position)?.idCard || guardians[position - 1];
    if (idCard) heroes.set(position, idCard);
  }
  return heroes;
}

function guardianIds(): readonly number[] {
  const crystalWindow = getWnd('WndCrystalSlot');
  crystalWindow.InitModel();
  return (crystalWindow.GetArrModel() ?? []).slice(0, GUARDIANS);
}
