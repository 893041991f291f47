import { random } from '#platform/random';

/** For pictures that may lie any way round, in degrees. */
export const randomAngle = (): number => 180 - 360 * random();
