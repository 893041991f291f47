/**
 * The indices from 0 to `count` - 1 from the centre outward: the centre, then left and right alternately, then the rest of the longer side.
 */
export function* outward(centre: number, count: number): Iterable<number> {
  if (centre < 0 || centre >= count) return;
  yield centre;
  for (let away = 1; away < count; away++) {
    if (centre - away >= 0) yield centre - away;
    if (centre + away < count) yield centre + away;
  }
}
