/** The numbers of the roguelike, and the rules that client and server share. */

export const ROGUELIKE_MAX_CARD = 10;
export const CAMPS: readonly number[] = [1, 2, 3, 4, 5, 6];
export const FLOOR_BOXES = 3;
/** The camp of the heroes that may enter: god kings. */
export const RUN_CAMP = 8;
/** HP are told in ten-thousandths. */
export const FULL_HP = 10_000;
export const REVIVE_COIN = 134;
export const REVIVE_PRICE_TYPE = 70;
/** A cell has so many paths at most. */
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

/** The `nExtData1` of a station. */
export enum Station {
  information = 1,
  heal,
  revive,
}

export interface Grid {
  readonly nGrid: number;
  readonly u8State: GridState;
  readonly nEventType: GridKind;
  /** An enemy's map, or a `Station`. */
  readonly nExtData1: number;
}

export const isDone = ({ u8State }: Grid): boolean => u8State === GridState.done;
export const isEnemy = ({ nEventType }: Grid): boolean => nEventType >= GridKind.enemy && nEventType <= GridKind.boss;
export const isChest = ({ nEventType }: Grid): boolean => nEventType === GridKind.goldenChest || nEventType === GridKind.chest;
/** Whether the grid is only lit by the first look, and can be used later. */
export const canBeLit = ({ nEventType }: Grid): boolean => nEventType === GridKind.portal || nEventType === GridKind.station;
export const revealsPaths = (grid: Grid): boolean =>
  isDone(grid) || (grid.nEventType === GridKind.station && grid.u8State === GridState.lit);
export const areEnemiesBeaten = (grids: readonly Grid[]): boolean => grids.filter(isEnemy).every(isDone);

/** Whether a station can do something for a hero with these HP. */
export const canTreat = (station: Station, hp: number): boolean =>
  station === Station.heal ? hp > 0 && hp < FULL_HP : station === Station.revive && hp <= 0;

export const hasBit = (flags: number, bit: number): boolean => (flags & (1 << bit)) !== 0;
export const countBits = (flags: number, bits: number): number =>
  Array.from({ length: bits }).filter((_, bit) => hasBit(flags, bit)).length;
