import type { Component } from '../Component';
import type { Group } from '../Group';
import { defineProperties, describeProperties, registerComponent } from '../properties';
import type { UIComponent } from '../UIComponent';
import type { Binding } from './Binding';
import type { State } from './State';

/** Defines a member that is made with the contents of its group, when it is first read. */
export function defineLate(record: Record<string, unknown>, name: string, group: Group): void {
  const get = () => {
    group.makeNow();
    return Object.getOwnPropertyDescriptor(record, name)?.value;
  };
  Object.defineProperty(record, name, { get, configurable: true, enumerable: true });
}

/**
 * The look of a component: its elements, the names of those that the component can use, and its states. Both compiled skins and those
 * written in code are subclasses. Their constructors must need no arguments.
 */
export class Skin {
  /** The sizes of a component that sets none itself. NaN if the content decides. */
  declare width: number;
  declare height: number;
  declare minWidth: number;
  declare minHeight: number;
  declare maxWidth: number;
  declare maxHeight: number;

  /** The names of the members that become the component's parts. */
  skinParts: readonly string[] = [];
  /** Everything in the skin with a name: display objects, tween groups, layouts. */
  readonly members: Record<string, unknown> = Object.create(null);
  /** The members that are not made yet, with their groups. */
  late?: Map<string, Group>;
  /** The top-level elements, from the bottom up. */
  elementsContent: UIComponent[] = [];
  states: State[] = [];
  hostComponent?: Component;
  /** The active bindings, including those of the present state. */
  readonly bindings = new Set<Binding>();

  private current?: State;

  /** The name of the present state; empty if there is none. */
  get currentState(): string {
    return this.current?.name ?? '';
  }

  /** Undoes the changes of the old state and makes those of the new one. An unknown name restores the look without any state. */
  set currentState(name: string) {
    const next = this.states.find((state) => state.name === name);
    if (next === this.current) return;
    this.current?.leave(this);
    this.current = next;
    next?.enter(this);
  }

  /** Puts off the contents of a hidden group. `names` are the members that they contain. */
  protected putOff(group: Group, names: readonly string[], contents: () => UIComponent[]): void {
    this.late ??= new Map();
    for (const name of names) {
      this.late.set(name, group);
      defineLate(this.members, name, group);
    }
    group.makeLater(() => {
      for (const name of names) {
        this.late?.delete(name);
        delete this.members[name];
      }
      group.elementsContent = contents();
      this.hostComponent?.addLateParts(this, names);
    });
  }

  hasState(name: string): boolean {
    return this.states.some((state) => state.name === name);
  }
}

defineProperties(Skin, (skin) => skin.hostComponent?.invalidateSize(), {
  width: Number.NaN,
  height: Number.NaN,
  minWidth: 0,
  minHeight: 0,
  maxWidth: Number.POSITIVE_INFINITY,
  maxHeight: Number.POSITIVE_INFINITY,
});
describeProperties(Skin, { elementsContent: 'Array', states: 'State[]' }, 'elementsContent');
registerComponent('Skin', Skin);
