import type { DisplayObject } from '#platform/display/DisplayObject';
import { WorldObject } from './WorldObject';

/**
 * Puts objects that stand lower on the screen in front. At equal heights they keep their order. Children that are no `WorldObject` keep
 * their places.
 */
export function sortByDepth(layer: DisplayObject): void {
  const objects: WorldObject[] = [];
  const places: number[] = [];
  for (const [i, child] of layer.children.entries())
    if (child instanceof WorldObject) {
      objects.push(child);
      places.push(i);
    }
  objects.sort((a, b) => a.worldY - b.worldY);
  for (let i = 0; i < places.length; i++) {
    const there = layer.children[places[i]];
    if (there !== objects[i]) layer.swapChildren(there, objects[i]);
  }
}
