/** The constants of the roguelike, and the rules that client and server share. */

export const ROGUELIKE_MAX_CARD = 10;
export const CAMPS: readonly number[] = [1, 2, 3, 4, 5, 6];
export const FLOOR_BOXES = 3;
/** Only heroes of this camp, the god kings, may take part. */
export const RUN_CAMP = 8;
/** HP are in ten-thousandths of the full amount. */
export const FULL_HP = 10_000;
/** The tables have room for this many paths from a cell. */
export const PATH_NUMBERS: readonly number[] = [1, 2, 3, 4];

export enum GridState {
  unlit,
  lit,
  done,
}

export enum GridKind {
  plain = 0,
  entrance = 1,
  portal = 2,
  enemy = 3,
  elite = 4,
  boss = 5,
  goldenChest = 6,
  chest = 7,
  station = 11,
}

/** The kinds of stations. They are stored in `nExtData1`. */
export enum Station {
  information = 1,
  heal,
  revive,
}

export interface Grid {
  readonly nGrid: number;
  readonly u8State: GridState;
  readonly nEventType: GridKind;
  /** For an enemy the id of his map, for a station its kind. */
  readonly nExtData1: number;
}

export const isDone = ({ u8State }: Grid): boolean => u8State === GridState.done;
export const isEnemy = ({ nEventType }: Grid): boolean => nEventType >= GridKind.enemy && nEventType <= GridKind.boss;
export const isChest = ({ nEventType }: Grid): boolean => nEventType === GridKind.goldenChest || nEventType === GridKind.chest;
/** Whether exploring the grid only lights it up, so that it can be used later. */
export const canBeLit = ({ nEventType }: Grid): boolean => nEventType === GridKind.portal || nEventType === GridKind.station;
export const revealsPaths = (grid: Grid): boolean =>
  isDone(grid) || (grid.nEventType === GridKind.station && grid.u8State === GridState.lit);
export const areEnemiesBeaten = (grids: readonly Grid[]): boolean => grids.filter(isEnemy).every(isDone);

/** Whether a station can help a hero with these HP. */
export const canTreat = (station: Station, hp: number): boolean =>
  station === Station.heal ? hp > 0 && hp < FULL_HP : station === Station.revive && hp <= 0;

export const hasBit = (flags: number, bit: number): boolean => (flags & (1 << bit)) !== 0;
export const countBits = (flags: number, bits: number): number =>
  Array.from({ length: bits }).filter((_, bit) => hasBit(flags, bit)).length;
