const FULL = 2 * Math.PI;

/**
 * The part of a ring that a share of it fills. The ring runs from `start` to `end` (radians), or all the way round if they are equal. The
 * result is in degrees, clockwise.
 */
export function arcOf(start: number, end: number, anticlockwise: boolean, share: number): { from: number; to: number } {
  const way = anticlockwise ? start - end : end - start;
  const sweep = way > 0 ? way : FULL + way;
  const filled = share * sweep;
  const degrees = (radians: number) => (radians / Math.PI) * 180;
  return anticlockwise ? { from: degrees(start - filled), to: degrees(start) } : { from: degrees(start), to: degrees(start + filled) };
}
