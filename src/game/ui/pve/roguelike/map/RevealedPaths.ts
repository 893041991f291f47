import { s_roguelike_map_layout } from '#game/data/tables/s_roguelike_map_layout';
import { columnOf, endsOf, PathNet, rowOf } from '../grid';
import { type Grid, GridKind, GridState, PATH_NUMBERS, revealsPaths } from '../maze';

interface LayoutKey {
  readonly nGroup: number;
  readonly nSN: number;
}

/** The part of a map that the player can see. The server sends no paths: they follow from the layout and the grids that are done. */
export class RevealedPaths {
  readonly mPathObj = new PathNet();
  /** The nodes: the entrance, and the ends of the paths. */
  readonly mBoxObj = new Set<number>();

  /** Returns the cells that a path crosses for the first time. */
  OnAddObj({ nGroup, nSN }: LayoutKey, grid: Grid): number[] {
    if (grid.nEventType === GridKind.entrance) this.mBoxObj.add(grid.nGrid);
    const row = revealsPaths(grid) ? s_roguelike_map_layout.Ins.Query(nGroup, nSN, grid.nGrid) : undefined;
    const paths = PATH_NUMBERS.map((n) => row?.GetPath(n) ?? []).filter((path) => path.length);
    for (const end of paths.flatMap(endsOf)) this.mBoxObj.add(end);
    return paths.flatMap((path) => this.mPathObj.add(path));
  }

  /** Returns the cell to look at: the last node that waits to be explored, or else the entrance. */
  addAll(layout: LayoutKey, grids: readonly Grid[]): number | undefined {
    let waiting: Grid | undefined;
    for (const grid of grids) {
      this.OnAddObj(layout, grid);
      if (this.mBoxObj.has(grid.nGrid) && grid.u8State === GridState.unlit) waiting = grid;
    }
    return (waiting ?? grids.find(({ nEventType }) => nEventType === GridKind.entrance))?.nGrid;
  }
}

/** The first row and column of the list in sight, so that the cell has two rows above it and one column to its left. */
export const cornerFor = (cell: number): { down: number; across: number } => ({
  down: Math.max(rowOf(cell) - 3, 0),
  across: Math.max(columnOf(cell) - 1, 0),
});
