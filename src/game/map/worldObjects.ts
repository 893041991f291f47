import { onReset } from '#platform/reset';
import { guarded } from '#platform/time/Ticker';

interface Updated {
  OnUpdate(dt: number): void;
}

/** An object that leaves empties its slot at once; the next round closes the gap. */
const worldObjs: (Updated | undefined)[] = [];

onReset(() => void (worldObjs.length = 0));

/** Everything on the map that moves on with time. `MapMgr` steps it. */
export const worldObjects = {
  register(object: Updated): void {
    if (!worldObjs.includes(object)) worldObjs.push(object);
  },

  unregister(object: Updated): void {
    const at = worldObjs.indexOf(object);
    if (at >= 0) worldObjs[at] = undefined;
  },

  /** From the last to the first, so that who leaves costs nobody a turn. */
  update(dt: number): void {
    for (let i = worldObjs.length - 1; i >= 0; i--) {
      const object = worldObjs[i];
      if (object) guarded('map object', () => object.OnUpdate(dt));
      else worldObjs.splice(i, 1);
    }
  },

  get count(): number {
    return worldObjs.filter((object) => object).length;
  },
};
