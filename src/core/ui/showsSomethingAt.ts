import type { DisplayObject } from '#platform/display/DisplayObject';
import { Matrix, Rectangle } from '#platform/display/geometry';

const bounds = new Rectangle();
const matrix = new Matrix();

/** Whether a view shows a picture, a text or a shape at a point in its own coordinates, even if this object ignores touches. */
export function showsSomethingAt(object: DisplayObject, x: number, y: number): boolean {
  if (!object.visible || (object.scrollRect && !object.scrollRect.contains(x, y))) return false;
  if (object.drawing?.bounds(bounds).contains(x, y)) return true;
  return object.children.some((child) => {
    const inside = child.localMatrix(matrix).applyInverse(x, y);
    return showsSomethingAt(child, inside.x + (child.scrollRect?.x ?? 0), inside.y + (child.scrollRect?.y ?? 0));
  });
}
