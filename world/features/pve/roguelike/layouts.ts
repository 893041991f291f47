/** The maps of this world. The generator of the map tool creates each of them from a seed. */
import { GridKind, Station } from '#game/ui/pve/roguelike/maze';
import { generate, type Recipe } from '#game/ui/pve/roguelike/tool/generator';
import { type ExportedMap, exportedMap } from '#game/ui/pve/roguelike/tool/MapToolMgr';
import { Dice } from '#world/battle/Dice';

export interface Spot {
  readonly cell: number;
  readonly kind: GridKind;
  readonly station?: Station;
}

export interface MazeLayout {
  readonly paths: ExportedMap;
  /** The entrance comes first, and the others in the order in which they can be reached. */
  readonly spots: readonly Spot[];
}

type Event = Omit<Spot, 'cell'>;

export const LAYOUT_GROUP = 1;
const RECIPE: Omit<Recipe, 'maxPoint'> = { rows: 6, columns: 6, range: 2, needPoint: 2 };

const [plain, chest, enemy, elite, boss] = [GridKind.plain, GridKind.chest, GridKind.enemy, GridKind.elite, GridKind.boss].map((kind) => ({
  kind,
}));
const [sign, spring, altar] = [Station.information, Station.heal, Station.revive].map((station) => ({ kind: GridKind.station, station }));

/** The events between the entrance and the last two grids, which are the golden chest and the portal. */
const COURSES: readonly (readonly Event[])[] = [
  [sign, plain, enemy, chest, spring, elite, altar],
  [plain, enemy, chest, enemy, altar, plain, boss],
  [chest, enemy, plain, elite, spring, chest, enemy, altar],
  [enemy, plain, spring, elite, chest, altar, boss],
];

export const touchedFrom = (paths: ExportedMap, cell: number): number[] => Object.keys(paths[cell] ?? {}).map(Number);

function layoutOf(course: readonly Event[], seed: number): MazeLayout {
  const events = [{ kind: GridKind.entrance }, ...course, { kind: GridKind.goldenChest }, { kind: GridKind.portal }];
  const dice = new Dice(seed);
  for (;;) {
    const made = generate({ ...RECIPE, maxPoint: events.length }, (low, high) => dice.between(low, high));
    const paths = exportedMap(RECIPE.rows, RECIPE.columns, made?.links ?? []);
    const cells = new Set(Object.keys(paths).slice(0, 1).map(Number));
    // No grid may be behind the golden chest or the portal, so the loop does not continue from the last two.
    for (let n = 0; n <= course.length; n++) for (const next of touchedFrom(paths, [...cells][n])) cells.add(next);
    if (cells.size === events.length) return { paths, spots: [...cells].map((cell, n) => ({ cell, ...events[n] })) };
  }
}

/** The layouts by `nSN`, which counts from 1. */
export const LAYOUTS: Readonly<Record<number, MazeLayout>> = Object.fromEntries(
  COURSES.map((course, n) => [n + 1, layoutOf(course, 28 + n)]),
);
