/** The player's puzzle, as his record holds it. */

export const PIECES = 15;

/** `opened` has bit p - 1 for piece p; `waiting` counts the piece rewards that are not claimed. */
export const PuzzleSlot = { itemType: 1, amount: 2, opened: 3, draws: 4, waiting: 5 } as const;

export const bitOfPiece = (piece: number): number => 1 << (piece - 1);

const ALL_PIECES = bitOfPiece(PIECES + 1) - 1;

export const isComplete = (opened: number): boolean => (opened & ALL_PIECES) === ALL_PIECES;
