import { s_roguelike_map_layout } from '#game/data/tables/s_roguelike_map_layout';
import { columnOf, endsOf, PathNet, rowOf } from '../grid';
import { type Grid, GridKind, GridState, PATH_NUMBERS, revealsPaths } from '../maze';

interface LayoutKey {
  readonly nGroup: number;
  readonly nSN: number;
}

/** The paths that the player can see. The server does not send them: they depend on the map's layout and on the explored grids. */
export class RevealedPaths {
  readonly mPathObj = new PathNet();
  /** The cells with a box: the entrance, and the ends of all visible paths. */
  readonly mBoxObj = new Set<number>();

  /** Adds the paths that a grid reveals. Returns the cells through which no path has led before. */
  OnAddObj({ nGroup, nSN }: LayoutKey, grid: Grid): number[] {
    if (grid.nEventType === GridKind.entrance) this.mBoxObj.add(grid.nGrid);
    const row = revealsPaths(grid) ? s_roguelike_map_layout.Ins.Query(nGroup, nSN, grid.nGrid) : undefined;
    const paths = PATH_NUMBERS.map((n) => row?.GetPath(n) ?? []).filter((path) => path.length);
    for (const end of paths.flatMap(endsOf)) this.mBoxObj.add(end);
    return paths.flatMap((path) => this.mPathObj.add(path));
  }

  /** Adds the paths of all grids. Returns the cell that the view should show: the last unexplored end of a path, or the entrance. */
  addAll(layout: LayoutKey, grids: readonly Grid[]): number | undefined {
    let waiting: Grid | undefined;
    for (const grid of grids) {
      this.OnAddObj(layout, grid);
      if (this.mBoxObj.has(grid.nGrid) && grid.u8State === GridState.unlit) waiting = grid;
    }
    return (waiting ?? grids.find(({ nEventType }) => nEventType === GridKind.entrance))?.nGrid;
  }
}

/** The row and column at which the view starts, so that two rows above the cell and one column to its left are visible. */
export const cornerFor = (cell: number): { down: number; across: number } => ({
  down: Math.max(rowOf(cell) - 3, 0),
  across: Math.max(columnOf(cell) - 1, 0),
});
