/** The track of the dice game: a loop on which the runner only moves forward. */

export const DICE_GAME = 2565;
export const DICE_RANKING = 2567;
export const CELLS = 26;
export const MOST_THROWS = 10;

/** The slots of the player's record. `steps` counts all cells that he has walked. */
export const DiceSlot = { steps: 0, throws: 1, diamonds: 2, hasPack: 3 } as const;

/** The cell, from 1, on which a number of steps ends. The runner begins on the last cell. */
export const cellAfter = (steps: number): number => steps % CELLS || CELLS;

const VIEW_MARGIN = 50;
const VIEW_LEAD = 300;

/** Where the track is scrolled to show a cell. It stays while the cell is well within the view. */
export function scrollFor(cell: { x: number; width: number }, view: { scrollH: number; width: number; contentWidth: number }): number {
  const isSeen = view.scrollH <= cell.x - VIEW_MARGIN && view.scrollH + view.width >= cell.x + cell.width + VIEW_MARGIN;
  return isSeen ? view.scrollH : Math.max(0, Math.min(cell.x - VIEW_LEAD, view.contentWidth - view.width));
}
