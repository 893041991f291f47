import { onReset } from '#platform/reset';
import type { ZXFlagBase } from './ZXFlagBase';

/**
 * All flags that have been initialised, in that order. The list has its own module because the manager imports every flag, so no flag can
 * import the manager.
 */
export const flagSet: ZXFlagBase[] = [];

onReset(() => {
  flagSet.length = 0;
});
