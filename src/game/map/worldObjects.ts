import { onReset } from '#platform/reset';
import { guarded } from '#platform/time/Ticker';

interface Updated {
  OnUpdate(dt: number): void;
}

/** An object that leaves only empties its slot. The next update closes the gap. */
const worldObjs: (Updated | undefined)[] = [];

onReset(() => void (worldObjs.length = 0));

/** All objects of the map that are updated. `MapMgr` does that. */
export const worldObjects = {
  register(object: Updated): void {
    if (!worldObjs.includes(object)) worldObjs.push(object);
  },

  unregister(object: Updated): void {
    const at = worldObjs.indexOf(object);
    if (at >= 0) worldObjs[at] = undefined;
  },

  /** Goes from the last to the first, so that no other object misses its update when one leaves. */
  update(dt: number): void {
    for (let i = worldObjs.length - 1; i >= 0; i--) {
      const object = worldObjs[i];
      if (object) guarded('map object', () => object.OnUpdate(dt));
      else worldObjs.splice(i, 1);
    }
  },
};
