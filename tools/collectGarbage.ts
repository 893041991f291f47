import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';

setFlagsFromString('--expose-gc');

/** Frees the memory of all unused objects at once. Node waits until it needs that memory itself. */
export const collectGarbage: () => void = runInNewContext('gc');
