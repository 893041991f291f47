import { s_sgmap } from '#game/data/tables/s_sgmap';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';

/** The formations of a fight with several fields. They are edited together, and nobody stands in two of them. */
export enum FieldFamily {
  none = 0,
  contest = 1,
  ancientTemple = 2,
  voidTower = 3,
}

export const MOST_FIELDS = 5;

const KINDS: Readonly<Record<FieldFamily, readonly number[]>> = {
  [FieldFamily.none]: [],
  [FieldFamily.contest]: [FormType.contest1, FormType.contest2, FormType.contest3],
  [FieldFamily.ancientTemple]: [FormType.ancientTemple1, FormType.ancientTemple2, FormType.ancientTemple3],
  [FieldFamily.voidTower]: [FormType.voidTower1, FormType.voidTower2, FormType.voidTower3, FormType.voidTower4, FormType.voidTower5],
};

/** The formation kinds of a family, the first field first. */
export const kindsOf = (family: FieldFamily): readonly number[] => KINDS[family];

export function familyOf(form: number): FieldFamily {
  const families = [FieldFamily.contest, FieldFamily.ancientTemple, FieldFamily.voidTower];
  return families.find((family) => KINDS[family].includes(form)) ?? FieldFamily.none;
}

/** The number of the field, from 1. 0 for a kind that belongs to no family. */
export const fieldNumberOf = (form: number): number => KINDS[familyOf(form)].indexOf(form) + 1;

const MAP_TYPES: Partial<Record<FieldFamily, number>> = {
  [FieldFamily.ancientTemple]: MapType.ancientTemple,
  [FieldFamily.voidTower]: MapType.voidTower,
};

/** The type of the maps on which this field is won. Undefined for formations whose fights are won as a whole. */
export const mapTypeOf = (form: number): number | undefined => MAP_TYPES[familyOf(form)];

/** How many fields a floor of the void tower has. */
export const voidFieldsOf = (map: number): number => Math.min(s_sgmap.Ins.Query(map)?.sk_battle_field_num || 1, MOST_FIELDS);
