/** A place on the screen. */
export interface BATTLE_POS_INFO {
  x: number;
  y: number;
}

/** A value for camp 1, on the left, and one for camp 2. */
export type ByCamp<T> = Readonly<Record<1 | 2, T>>;

/** The screen that all places here are meant for; they are fitted to the real one when the game starts. */
const WIDTH = 720;

const mirrored = ({ x, y }: BATTLE_POS_INFO): BATTLE_POS_INFO => ({ x: WIDTH - x, y });
const bothCamps = (place: BATTLE_POS_INFO): ByCamp<BATTLE_POS_INFO> => ({ 1: place, 2: mirrored(place) });

/**
 * Nine places: the front column from top to bottom, then the middle one, then the back one. The middle column can stand lower than
 * its neighbours, and each row behind the one above it.
 */
function formation(
  columns: readonly number[],
  rows: readonly number[],
  { middleLower = 0, rowBehind = 0 },
): ByCamp<readonly BATTLE_POS_INFO[]> {
  const own = columns.flatMap((x, column) => rows.map((y, row) => ({ x: x - row * rowBehind, y: column === 1 ? y + middleLower : y })));
  return { 1: own, 2: own.map(mirrored) };
}

/** Where fighters, their helpers and banners stand. Names that end in `_2` are those of battles, their twins those of the running map. */
export const battlePlaces = {
  // Each row runs a little behind the one above it, so that nobody hides his neighbour.
  BATTLE_POS: formation([385, 265, 145], [668, 762, 856], { rowBehind: 36 }),
  // Rows are a fighter and his bar apart. A column that stands lower keeps the bars of a row apart.
  BATTLE_POS_2: formation([256, 162, 68], [616, 794, 972], { middleLower: 48 }),
  BATTLE_EUDEMON_POS: bothCamps({ x: 162, y: 484 }),
  RUNMAP_EUDEMON_POS: bothCamps({ x: 60, y: 590 }),

  SKY_ITEM_POS: bothCamps({ x: 180, y: 480 }),
  SKY_ITEM_POS_2: bothCamps({ x: 180, y: 470 }),
  ZX_BATTL_POS_MOUNT: bothCamps({ x: 40, y: 750 }),
  ZX_BATTL_POS_MOUNT_2: bothCamps({ x: 30, y: 760 }),
  ZX_BATTL_POS_CIMELIA: bothCamps({ x: 60, y: 500 }),
  ZX_BATTL_POS_CIMELIA_2: bothCamps({ x: 60, y: 470 }),

  // Heights of the banners that show a cast.
  ZX_BATTLE_CAST_WND_POS: 420,
  ZX_BATTLE_CAST_WND_POS_2: 350,
  ZX_BATTLE_CAST_GOD_KING: 640,
  ZX_BATTLE_CAST_GOD_KING_2: 460,

  ZX_BOSS_SCALE: 1.35,
  /** The main hero in a battle. */
  ZX_BATTLE_MAIN_SCALE: 1,
};
