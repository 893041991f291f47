/** A place on the screen. */
export interface BATTLE_POS_INFO {
  x: number;
  y: number;
}

/** A value for camp 1, on the left, and one for camp 2. */
export type ByCamp<T> = Readonly<Record<1 | 2, T>>;

/** The screen width that these positions are written for. They are scaled to the real screen when the game starts. */
const WIDTH = 720;

const mirrored = ({ x, y }: BATTLE_POS_INFO): BATTLE_POS_INFO => ({ x: WIDTH - x, y });
const bothCamps = (place: BATTLE_POS_INFO): ByCamp<BATTLE_POS_INFO> => ({ 1: place, 2: mirrored(place) });

/**
 * Nine positions: the front column from top to bottom, then the middle column, then the back one. `middleLower` moves the middle
 * column down; `rowBehind` moves each row further back than the one above it.
 */
function formation(
  columns: readonly number[],
  rows: readonly number[],
  { middleLower = 0, rowBehind = 0 },
): ByCamp<readonly BATTLE_POS_INFO[]> {
  const own = columns.flatMap((x, column) => rows.map((y, row) => ({ x: x - row * rowBehind, y: column === 1 ? y + middleLower : y })));
  return { 1: own, 2: own.map(mirrored) };
}

/** Where fighters, their companions and banners stand. Names with `_2` are for battles, those without it for the running map. */
export const battlePlaces = {
  // Each row runs a little further back than the one above, so that the heroes don't cover each other.
  BATTLE_POS: formation([385, 265, 145], [668, 762, 856], { rowBehind: 36 }),
  // Rows leave room for a fighter and his health bar. The lower middle column keeps the bars of a row from touching.
  BATTLE_POS_2: formation([256, 162, 68], [616, 794, 972], { middleLower: 48 }),
  BATTLE_EUDEMON_POS: bothCamps({ x: 162, y: 484 }),
  // Beside the upper row of heroes: further up, the route of the main line would cover its head.
  RUNMAP_EUDEMON_POS: bothCamps({ x: 58, y: 655 }),

  SKY_ITEM_POS: bothCamps({ x: 180, y: 480 }),
  SKY_ITEM_POS_2: bothCamps({ x: 180, y: 470 }),
  ZX_BATTL_POS_MOUNT: bothCamps({ x: 40, y: 750 }),
  ZX_BATTL_POS_MOUNT_2: bothCamps({ x: 30, y: 760 }),
  ZX_BATTL_POS_CIMELIA: bothCamps({ x: 60, y: 500 }),
  ZX_BATTL_POS_CIMELIA_2: bothCamps({ x: 60, y: 470 }),

  // The y positions of the banners that name a skill.
  ZX_BATTLE_CAST_WND_POS: 420,
  ZX_BATTLE_CAST_WND_POS_2: 350,
  ZX_BATTLE_CAST_GOD_KING: 640,
  ZX_BATTLE_CAST_GOD_KING_2: 460,

  ZX_BOSS_SCALE: 1.35,
  /** Scale of the main hero in a battle. */
  ZX_BATTLE_MAIN_SCALE: 1,
};
