/** Which player stands in which slot of the tournament's plan. */
import { type PKMChampionInfo, type PKMPlayerData, WinnerInfo } from './records';
import { FINAL, QUARTERFINALS, SEMIFINALS } from './schedule';

/** The slots of each round; two neighbours form a match. The winner of slots 1 and 2 goes to slot 12, and so on. */
export const SLOTS: readonly (readonly [round: number, slots: readonly number[]])[] = [
  [QUARTERFINALS, [1, 2, 3, 4, 5, 6, 7, 8]],
  [SEMIFINALS, [12, 34, 56, 78]],
  [FINAL, [1234, 5678]],
];

export interface Seat {
  readonly id: number;
  readonly fighter?: PKMPlayerData;
  readonly hasWon: boolean;
  readonly hasLost: boolean;
}

/** The player in a slot. Until the match of this slot exists, that is the winner of the match before it. */
export function seatOf(matchOf: (round: number, group: number) => PKMChampionInfo | undefined, round: number, index: number): Seat {
  const match = matchOf(round, Math.floor(index / 2));
  if (!match) {
    const before = matchOf(round - 1, index);
    return { id: before?.idWinner ?? 0, fighter: before && WinnerInfo(before), hasWon: false, hasLost: false };
  }
  const [id, fighter] = index % 2 ? [match.idFighter2, match.FighterInfo2] : [match.idFighter1, match.FighterInfo1];
  const isDecided = match.idWinner !== 0;
  return { id, fighter, hasWon: isDecided && match.idWinner === id, hasLost: isDecided && match.idWinner !== id };
}
