/** The geometry of a map. A cell's id is 10 × row + column. */

/** `true` at each direction in which a path leaves the cell. */
export type Exits = readonly boolean[];
/** The cells from one end to the other, both included. */
export type Path = readonly number[];

export enum Direction {
  up,
  right,
  down,
  left,
}

export const COLUMNS = 10;
/** What a step adds to the id, by direction. */
export const STEPS = [-COLUMNS, 1, COLUMNS, -1];
export const NO_EXITS: Exits = STEPS.map(() => false);

export const cellAt = (row: number, column: number): number => COLUMNS * row + column;
export const rowOf = (cell: number): number => Math.floor(cell / COLUMNS);
export const columnOf = (cell: number): number => cell % COLUMNS;
export const endsOf = (path: Path): [number, number] => [path[0], path[path.length - 1]];

/** The cells of a rectangle, row by row; all bounds are included. */
export function cellsIn(top: number, bottom: number, left: number, right: number): number[] {
  const cells = [];
  for (let row = top; row <= bottom; row++) for (let column = left; column <= right; column++) cells.push(cellAt(row, column));
  return cells;
}

/** Paths laid over each other. */
export class PathNet {
  private readonly exits = new Map<number, boolean[]>();

  constructor(paths: readonly Path[] = []) {
    for (const path of paths) this.add(path);
  }

  /** Undefined for a cell on no path. */
  exitsOf(cell: number): Exits | undefined {
    return this.exits.get(cell);
  }

  /** Returns the cells that lay on no path before. */
  add(path: Path): number[] {
    const fresh = path.length > 1 ? path.filter((cell) => !this.exits.has(cell)) : [];
    for (const cell of fresh) this.exits.set(cell, [...NO_EXITS]);
    for (const n of path.keys()) this.setExits(path, n, true);
    return fresh;
  }

  /** The cells between the ends of the path no longer lead along it. */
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

/** The pictures of joints, by the initials of their exits. A straight path needs none. */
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

/** "rlmap_003_box_png" */
export const piecePicture = (camp: number, piece: string): string => `rlmap_00${camp}_${piece}_png`;

export function jointPicture(camp: number, exits: Exits): string | undefined {
  const joint = JOINTS[[...'urdl'].filter((_, direction) => exits[direction]).join('')];
  return joint && piecePicture(camp, `direction_${joint}`);
}
