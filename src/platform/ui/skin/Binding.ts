import type { Skin } from './Skin';
import { watch } from './watch';

/** A path through members and properties, beginning at `hostComponent` or at a named part of the skin. */
class Chain {
  private readonly path: readonly string[];
  private readonly endings: (() => void)[] = [];
  /** What the path leads to now; undefined when it breaks off. */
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
 * Keeps a property equal to what one or more chains lead to. The template's items at the positions in `chainIndex` are
 * chains, the others are constants; a lone chain hands its value on as it is, several items are joined as text.
 */
export class Binding {
  private readonly chains = new Map<number, Chain>();
  /** What stood in the property before, and stands there again while a lone chain leads nowhere. */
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

  /** Ends the binding; the property keeps its value. */
  end(): void {
    this.skin.bindings.delete(this);
    this.sleep();
  }

  /** Lets go of everything watched, so that data that lives on does not hold a view that nobody sees. */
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
