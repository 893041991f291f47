import { s_eudemon_attr_qua } from '#game/data/tables/s_eudemon_attr_qua';
import { ATTRIBUTES } from './traits';

/** The sum of the grades of five base values. */
export const totalWeightOf = (type: number, values: readonly number[]): number =>
  ATTRIBUTES.reduce((sum, attribute, i) => sum + s_eudemon_attr_qua.Ins.QueryWeight(type, attribute, values[i] ?? 0), 0);

/** The overall grade of a eudemon: the mean of the grades of its five base values, rounded up. */
export const aptitudeOf = (type: number, values: readonly number[]): number => Math.ceil(totalWeightOf(type, values) / ATTRIBUTES.length);
