import { onReset } from '#platform/reset';
import type { ZXFlagBase } from './ZXFlagBase';

/** All flags that have been initialised, in that order. It stands alone because the manager knows every flag, and so no flag may know it. */
export const flagSet: ZXFlagBase[] = [];

onReset(() => {
  flagSet.length = 0;
});
