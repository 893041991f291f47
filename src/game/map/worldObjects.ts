import { onReset } from '#platform/reset';
import { guarded } from '#platform/time/Ticker';

interface Updated {
  OnUpdate(dt: number): void;
}

/** Who leaves empties its slot at once; the next round closes it up. */
const slots: (Updated | undefined)[] = [];

onReset(() => void (slots.length = 0));

/** Everything on the map that moves on with time. `MapMgr` steps it. */
export const worldObjects = {
  register(object: Updated): void {
    if (!slots.includes(object)) slots.push(object);
  },

  unregister(object: Updated): void {
    const at = slots.indexOf(object);
    if (at >= 0) slots[at] = undefined;
  },

  /** From the last to the first, so that who leaves costs nobody a turn. */
  update(dt: number): void {
    for (let i = slots.length - 1; i >= 0; i--) {
      const object = slots[i];
      if (object) guarded('map object', () => object.OnUpdate(dt));
      else slots.splice(i, 1);
    }
  },

  get count(): number {
    return slots.filter((object) => object).length;
  },
};
