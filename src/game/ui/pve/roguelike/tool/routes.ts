/** Searches for routes between the points of a map. */
import { columnOf, type Path, PathNet, rowOf, STEPS } from '../grid';

/** Rows and columns are numbered from 1. */
export interface Size {
  readonly rows: number;
  readonly columns: number;
}

export interface Field extends Size {
  /** The cells with a point, by ascending id. */
  readonly points: readonly number[];
}

/** Whether a route may leave a cell in a direction. Entering a cell is always allowed. */
export type MayLeave = (cell: number, direction: number) => boolean;

export interface Search {
  /** Whether the route may lead over other points. */
  readonly passPoints?: boolean;
  /** Whether a route of a single step is left out. */
  readonly noDirectStep?: boolean;
}

/** A cell that the search has reached, and the cell before it. */
interface treeNode {
  readonly pos: number;
  readonly pParent?: treeNode;
}

export const along =
  (net: PathNet): MayLeave =>
  (cell, direction) =>
    !!net.exitsOf(cell)?.[direction];

/** The shortest route. It is returned backwards, from `to` to `from`, and is empty if there is none. */
export function Link_BFS(field: Field, from: number, to: number, mayLeave: MayLeave, { passPoints, noDirectStep }: Search = {}): Path {
  const isInside = (cell: number) =>
    rowOf(cell) >= 1 && rowOf(cell) <= field.rows && columnOf(cell) >= 1 && columnOf(cell) <= field.columns;
  // The loop over a `Map` also visits entries that are added during the loop, so `visited` serves as the queue of the search.
  const visited = new Map<number, treeNode>([[from, { pos: from }]]);
  for (const [cell, pParent] of visited)
    for (const [direction, step] of STEPS.entries()) {
      const pos = cell + step;
      if (!mayLeave(cell, direction) || !isInside(pos) || visited.has(pos)) continue;
      if (pos === to) {
        if (!noDirectStep || cell !== from) return wayBack({ pos, pParent });
      } else if (passPoints || !field.points.includes(pos)) visited.set(pos, { pos, pParent });
    }
  return [];
}

const wayBack = ({ pos, pParent }: treeNode): Path => [pos, ...(pParent ? wayBack(pParent) : [])];

/** Groups of points that are joined by paths. */
export function groupsOf(field: Field, paths: readonly Path[]): number[][] {
  const onPaths = along(new PathNet(paths));
  const groups: number[][] = [];
  for (const point of field.points) {
    const group = groups.find(([first]) => Link_BFS(field, first, point, onPaths, { passPoints: true }).length);
    if (group) group.push(point);
    else groups.push([point]);
  }
  return groups;
}

export const isConnected = (field: Field, paths: readonly Path[]): boolean => groupsOf(field, paths).length <= 1;

/** The routes between all pairs of points that are joined without a third point between them. */
export function linksOf(field: Field, paths: readonly Path[]): Path[] {
  const onPaths = along(new PathNet(paths));
  const routes = field.points.flatMap((from, n) => field.points.slice(n + 1).map((to) => Link_BFS(field, from, to, onPaths)));
  return routes.filter((route) => route.length);
}
