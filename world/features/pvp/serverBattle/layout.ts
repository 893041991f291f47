/** The layout of the map. It looks the same from both ends: one half is listed here, and the other is its mirror image. */
import { EUDEMON_POINT, POSITIONS } from '#game/ui/pvp/serverBattle/positions';

export const MAP_SIZE = { width: 720, height: 2300 };
/** The land reaches beyond both sides of the map, for wide screens. */
export const LAND_WIDTH = 960;
const FIRST_ROW = 350;
const ROW_HEIGHT = 160;

export const Kind = { outpost: 1, eudemonPoint: EUDEMON_POINT, home: 3 } as const;

/** The positions of one half, from position 1 on: the distance from the left, the row counted from the first home, and the kind. */
const HALF: readonly (readonly [x: number, row: number, kind?: number])[] = [
  [360, 0, Kind.home],
  ...[150, 360, 570].map((x) => [x, 1] as const),
  ...[90, 270, 450, 630].map((x) => [x, 2] as const),
  [130, 3],
  [360, 3, Kind.eudemonPoint],
  [590, 3],
  ...[100, 360, 620].map((x) => [x, 4] as const),
  [250, 5, Kind.eudemonPoint],
];
const HALF_ROADS = '1-2 1-3 1-4 2-5 3-6 3-7 4-8 5-6 7-8 5-9 6-10 7-10 8-11 9-12 10-13 11-14 12-15 12-17 13-15 13-16';

export const mirrorOf = (pos: number): number => POSITIONS + 1 - pos;

export const ROADS = HALF_ROADS.split(' ')
  .map((road) => road.split('-').map(Number))
  .flatMap((road) => [road, road.map(mirrorOf)]);

/** All positions in the order of their ids. `depth` counts the rows from the nearer home. */
export const SITES = HALF.flatMap(([x, depth, kind = Kind.outpost], n) => {
  const y = FIRST_ROW + depth * ROW_HEIGHT;
  return [
    { pos: n + 1, kind, depth, x, y: MAP_SIZE.height - y },
    { pos: mirrorOf(n + 1), kind, depth, x: MAP_SIZE.width - x, y },
  ];
}).sort((a, b) => a.pos - b.pos);

export const contactsOf = (pos: number): number[] => ROADS.flatMap((road) => (road.includes(pos) ? road.filter((end) => end !== pos) : []));
