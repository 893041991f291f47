import type { Skin } from './Skin';
import { watch } from './watch';

/** Follows a path of properties that begins at `hostComponent` or at a named part of the skin. */
class Chain {
  private readonly path: readonly string[];
  private readonly endings: (() => void)[] = [];
  /** The present value at the end of the path; undefined if a part of the path is missing. */
  value: unknown;

  constructor(
    private readonly skin: Skin,
    path: string,
    private readonly changed: () => void,
  ) {
    this.path = path.split('.');
  }

  follow(): void {
    this.followFrom(0, this.path[0] === 'hostComponent' ? this.skin : this.skin.members);
  }

  private followFrom(step: number, start: unknown): void {
    this.leave(step);
    let at = start;
    for (let i = step; i < this.path.length; i++) {
      if (typeof at !== 'object' || at === null) {
        this.value = undefined;
        return;
      }
      const object = at as Record<string, unknown>;
      const name = this.path[i];
      this.endings[i] = watch(object, name, () => {
        this.followFrom(i + 1, object[name]);
        this.changed();
      });
      at = object[name];
    }
    this.value = at;
  }

  leave(step = 0): void {
    for (const end of this.endings.splice(step)) end();
  }
}

/**
 * Keeps a property equal to the values of one or more paths. The items of the template at the indexes in `chainIndex` are paths, and the
 * others are constants. A single item keeps its type; several items are joined to a text.
 */
export class Binding {
  private readonly chains = new Map<number, Chain>();
  /** The value of the property before the binding. It is used while a single path leads nowhere. */
  private readonly unbound: unknown;

  constructor(
    private readonly skin: Skin,
    private readonly templates: readonly (string | number)[],
    chainIndex: readonly number[],
    private readonly target: object,
    private readonly property: string,
  ) {
    for (const i of chainIndex) this.chains.set(i, new Chain(skin, String(templates[i]), () => this.update()));
    this.unbound = (target as Record<string, unknown>)[property];
    skin.bindings.add(this);
    this.wake();
  }

  /** Ends the binding. The property keeps its value. */
  end(): void {
    this.skin.bindings.delete(this);
    this.sleep();
  }

  /** Stops watching all properties, so that long-lived data does not keep a hidden view in memory. */
  sleep(): void {
    for (const chain of this.chains.values()) chain.leave();
  }

  wake(): void {
    for (const chain of this.chains.values()) chain.follow();
    this.update();
  }

  private update(): void {
    const item = (i: number) => (this.chains.has(i) ? this.chains.get(i)?.value : this.templates[i]);
    const value = this.templates.length === 1 ? (item(0) ?? this.unbound) : this.templates.map((_, i) => item(i) ?? '').join('');
    (this.target as Record<string, unknown>)[this.property] = value;
  }
}
