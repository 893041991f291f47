/** Searches on a field of points. */
import { columnOf, type Path, PathNet, rowOf, STEPS } from '../grid';

/** Rows and columns count from 1. */
export interface Size {
  readonly rows: number;
  readonly columns: number;
}

export interface Field extends Size {
  /** By ascending id. */
  readonly points: readonly number[];
}

/** Whether a cell may be left in a direction. Nothing keeps a route from entering one. */
export type MayLeave = (cell: number, direction: number) => boolean;

export interface Search {
  /** The route may lead over points. */
  readonly passPoints?: boolean;
  /** It may not be a single step. */
  readonly noDirectStep?: boolean;
}

/** A cell that a search has reached, and from where. */
interface treeNode {
  readonly pos: number;
  readonly pParent?: treeNode;
}

export const along =
  (net: PathNet): MayLeave =>
  (cell, direction) =>
    !!net.exitsOf(cell)?.[direction];

/** The shortest route, from the target back to the start; empty where there is none. */
export function Link_BFS(field: Field, from: number, to: number, mayLeave: MayLeave, { passPoints, noDirectStep }: Search = {}): Path {
  const isInside = (cell: number) =>
    rowOf(cell) >= 1 && rowOf(cell) <= field.rows && columnOf(cell) >= 1 && columnOf(cell) <= field.columns;
  // A map is walked in the order of insertion, also through what is added meanwhile: it is the queue, too.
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

/** The points, split into those that the paths join. */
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

/** The routes between points that are joined without a third point between them, each from the later point to the earlier. */
export function linksOf(field: Field, paths: readonly Path[]): Path[] {
  const onPaths = along(new PathNet(paths));
  const routes = field.points.flatMap((from, n) => field.points.slice(n + 1).map((to) => Link_BFS(field, from, to, onPaths)));
  return routes.filter((route) => route.length);
}
