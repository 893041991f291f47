import type { Component } from '../Component';
import { defineProperties, describeProperties, registerComponent } from '../properties';
import type { UIComponent } from '../UIComponent';
import type { Binding } from './Binding';
import type { State } from './State';

/**
 * The look of a component: its elements, the names of those the component can reach, and its states.
 * Compiled skins and skins written in code both derive from this class and need no constructor arguments.
 */
export class Skin {
  /** Sizes for a component that sets none of its own; NaN where the content decides. */
  declare width: number;
  declare height: number;
  declare minWidth: number;
  declare minHeight: number;
  declare maxWidth: number;
  declare maxHeight: number;

  /** Names of the members that the component can reach as its parts. */
  skinParts: readonly string[] = [];
  /** Everything in the skin that has a name: display objects, tween groups, layouts. */
  readonly members: Record<string, unknown> = Object.create(null);
  /** Top-level elements, from the bottom up. */
  elementsContent: UIComponent[] = [];
  states: State[] = [];
  hostComponent?: Component;
  /** Bindings in force, those of the current state included. */
  readonly bindings = new Set<Binding>();

  private current?: State;

  /** The name of the state in force; empty when there is none. */
  get currentState(): string {
    return this.current?.name ?? '';
  }

  /** Leaves the old state, which takes its changes back, and enters the new one. A name that no state has gives the plain look. */
  set currentState(name: string) {
    const next = this.states.find((state) => state.name === name);
    if (next === this.current) return;
    this.current?.leave(this);
    this.current = next;
    next?.enter(this);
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
