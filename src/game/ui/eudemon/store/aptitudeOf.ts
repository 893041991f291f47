import { later } from '#core/host/later';

/** How good a eudemon is, from its type and its five attributes. */
export function aptitudeOf(_type: number, _attributes: readonly number[]): number {
  later('EudemonInfo.TotalInt');
  return 0;
}
