/** The geometry of a map. The id of a cell is 10 × row + column. */

/** For each `Direction`, whether a path leaves the cell there. */
export type Exits = readonly boolean[];
/** The ids of all cells from one end to the other, with both ends. */
export type Path = readonly number[];

export enum Direction {
  up,
  right,
  down,
  left,
}

export const COLUMNS = 10;
/** For each `Direction`, the difference between the ids of two neighbouring cells. */
export const STEPS = [-COLUMNS, 1, COLUMNS, -1];
export const NO_EXITS: Exits = STEPS.map(() => false);

export const cellAt = (row: number, column: number): number => COLUMNS * row + column;
export const rowOf = (cell: number): number => Math.floor(cell / COLUMNS);
export const columnOf = (cell: number): number => cell % COLUMNS;
export const endsOf = (path: Path): [number, number] => [path[0], path[path.length - 1]];

/** The cells of a rectangle, row by row. The bounds belong to it. */
export function cellsIn(top: number, bottom: number, left: number, right: number): number[] {
  const cells = [];
  for (let row = top; row <= bottom; row++) for (let column = left; column <= right; column++) cells.push(cellAt(row, column));
  return cells;
}

/** Several paths together. It knows for each cell where paths lead from it. */
export class PathNet {
  private readonly exits = new Map<number, boolean[]>();

  constructor(paths: readonly Path[] = []) {
    for (const path of paths) this.add(path);
  }

  /** Undefined if no path leads through the cell. */
  exitsOf(cell: number): Exits | undefined {
    return this.exits.get(cell);
  }

  /** Returns the cells through which no path has led before. */
  add(path: Path): number[] {
    const fresh = path.length > 1 ? path.filter((cell) => !this.exits.has(cell)) : [];
    for (const cell of fresh) this.exits.set(cell, [...NO_EXITS]);
    for (const n of path.keys()) this.setExits(path, n, true);
    return fresh;
  }

  /** Removes the exits along the path from all its cells but the two ends. */
  cut(path: Path): void {
    for (let n = 1; n < path.length - 1; n++) this.setExits(path, n, false);
  }

  private setExits(path: Path, n: number, isOpen: boolean): void {
    const exits = this.exits.get(path[n]);
    for (const neighbour of [path[n - 1], path[n + 1]]) {
      const direction = STEPS.indexOf(neighbour - path[n]);
      if (exits && direction >= 0) exits[direction] = isOpen;
    }
  }
}

/** The pictures for cells in which paths meet or turn. Keys are the initials of the exits. Straight paths need no picture. */
export const JOINTS: Readonly<Record<string, string>> = {
  ur: '2_1',
  ul: '2_2',
  dl: '2_3',
  rd: '2_4',
  url: '3_1',
  udl: '3_2',
  rdl: '3_3',
  urd: '3_4',
  urdl: '4',
};

/** Returns names like "rlmap_003_box_png". */
export const piecePicture = (camp: number, piece: string): string => `rlmap_00${camp}_${piece}_png`;

export function jointPicture(camp: number, exits: Exits): string | undefined {
  const joint = JOINTS[[...'urdl'].filter((_, direction) => exits[direction]).join('')];
  return joint && piecePicture(camp, `direction_${joint}`);
}
