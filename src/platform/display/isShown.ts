import type { DisplayObject } from './DisplayObject';

/** Whether neither the object nor anything around it is hidden. */
export function isShown(object: DisplayObject): boolean {
  return object.visible && (!object.parent || isShown(object.parent));
}
