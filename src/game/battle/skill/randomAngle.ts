import { random } from '#platform/random';

/** A random rotation in degrees, for pictures without an upright side. */
export const randomAngle = (): number => 180 - 360 * random();
