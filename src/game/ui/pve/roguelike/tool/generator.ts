/** Generates maps: random points, and the paths that join them. */
import { cellAt, cellsIn, columnOf, endsOf, type Path, PathNet, rowOf } from '../grid';
import { along, type Field, groupsOf, isConnected, Link_BFS, linksOf, type Size } from './routes';

/** The ids of cells have only one digit for the column. */
export const LARGEST_SIZE = 9;
const MOST_STARTS = 50;

export interface Recipe extends Size {
  readonly maxPoint: number;
  /** Around each point, up to `needPoint` further points are placed at a distance of at most `range`. */
  readonly range: number;
  readonly needPoint: number;
}

export interface Layout extends Field {
  readonly links: readonly Path[];
}

/** A whole number from `low` to `high`, both included. */
export type Between = (low: number, high: number) => number;

/** Undefined if no attempt has led to a map in which all points are joined. */
export function generate(recipe: Recipe, between: Between): Layout | undefined {
  for (let start = 0; start < MOST_STARTS; start++) {
    const field = { rows: recipe.rows, columns: recipe.columns, points: RandomPoint(recipe, between) };
    const paths = RandomPath(field);
    if (isConnected(field, paths)) return { ...field, links: linksOf(field, pruned(field, paths)) };
  }
  return undefined;
}

function RandomPoint({ rows, columns, maxPoint, range, needPoint }: Recipe, between: Between): number[] {
  const points = [cellAt(between(1, rows), between(1, columns))];
  // The loop also visits the points that it adds.
  for (const parent of points) {
    const [row, column] = [rowOf(parent), columnOf(parent)];
    const near = cellsIn(
      Math.max(row - range, 1),
      Math.min(row + range, rows),
      Math.max(column - range, 1),
      Math.min(column + range, columns),
    );
    const free = near.filter((cell) => !points.includes(cell));
    for (let n = 0; n < needPoint && free.length && points.length < maxPoint; n++)
      points.push(...free.splice(between(0, free.length - 1), 1));
  }
  return points.sort((a, b) => a - b);
}

/** First joins each point to the nearest one that has no path yet. Then joins the remaining groups to each other. */
function RandomPath(field: Field): Path[] {
  const paths: Path[] = [];
  const connected = new Set(field.points.slice(0, 1));
  /** Cells from which no new path may lead on, so that paths never cross. */
  const walled = new Set<number>();
  const overFreeCells = (from: number, to: number) => Link_BFS(field, from, to, (cell) => !walled.has(cell));
  const layShortest = (routes: readonly Path[]): boolean => {
    const [path] = routes.filter((route) => route.length).sort(shortestFirst);
    if (!path) return false;
    const [target, ...others] = path;
    for (const cell of others) walled.add(cell);
    connected.add(target);
    paths.push(path);
    return true;
  };

  for (const from of field.points) {
    const onPaths = along(new PathNet(paths));
    const targets = field.points.filter((to) => to !== from && !connected.has(to) && !Link_BFS(field, from, to, onPaths).length);
    layShortest(targets.map((to) => overFreeCells(from, to)));
  }
  const bridges = () =>
    groupsOf(field, paths).flatMap((group) => {
      const strangers = field.points.filter((point) => !group.includes(point));
      return group.flatMap((from) => strangers.map((to) => overFreeCells(from, to)));
    });
  for (let isLaid = true; isLaid; ) isLaid = layShortest(bridges());
  return paths;
}

/** Leaves out paths whose ends are joined by a detour as well, beginning with the longest path. */
function pruned(field: Field, paths: readonly Path[]): Path[] {
  let kept = paths.toSorted(shortestFirst);
  for (const path of kept.toReversed()) {
    const net = new PathNet(kept);
    net.cut(path);
    const detour = Link_BFS(field, ...endsOf(path), along(net), { passPoints: true, noDirectStep: true });
    if (detour.length) kept = kept.filter((other) => other !== path);
  }
  return kept;
}

const shortestFirst = (a: Path, b: Path): number => a.length - b.length;
