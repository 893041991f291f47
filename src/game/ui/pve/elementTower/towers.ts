import { MapType } from '#wire/MapType';

export interface ElementTower {
  /** The number of the camp, from 1. */
  readonly camp: number;
  readonly mapType: number;
  /** The achievement type of its clearance steps. */
  readonly achieveType: number;
  readonly topType: number;
  /** The tower's kind in `s_godking_unlock_desc`. */
  readonly godKingKind: number;
  /** The part of its pictures' names that tells them from those of other towers. */
  readonly letter: string;
}

export const elementTowers: readonly ElementTower[] = [
  { camp: 1, mapType: MapType.elementTower1, achieveType: 220047, topType: 88, godKingKind: 2, letter: 'a' },
  { camp: 2, mapType: MapType.elementTower2, achieveType: 220048, topType: 89, godKingKind: 3, letter: 'b' },
  { camp: 3, mapType: MapType.elementTower3, achieveType: 220049, topType: 90, godKingKind: 4, letter: 'c' },
  { camp: 4, mapType: MapType.elementTower4, achieveType: 220050, topType: 91, godKingKind: 5, letter: 'd' },
];

const NONE: ElementTower = { camp: 0, mapType: 0, achieveType: 0, topType: 0, godKingKind: 0, letter: '' };

export const towerOfType = (mapType: number): ElementTower => elementTowers.find((tower) => tower.mapType === mapType) ?? NONE;
export const towerOfCamp = (camp: number): ElementTower => elementTowers[camp - 1] ?? NONE;
export const towerOfGoals = (achieveType: number): ElementTower | undefined =>
  elementTowers.find((tower) => tower.achieveType === achieveType);
