import { report } from '../../log';
import { Component } from '../Component';
import { Group } from '../Group';
import { UIComponent } from '../UIComponent';
import { Binding } from './Binding';
import type { Skin } from './Skin';

/** A change that a state makes when it begins, and undoes when it ends. */
export interface Override {
  apply(skin: Skin): void;
  remove(skin: Skin): void;
}

/** A state of a skin, such as "up", "down", "disabled", or any other name that the component uses. */
export class State {
  constructor(
    readonly name: string,
    /** The changes of the state. Code can change them while the state is not active. */
    readonly overrides: Override[] = [],
  ) {}

  enter(skin: Skin): void {
    for (const override of this.overrides) override.apply(skin);
  }

  leave(skin: Skin): void {
    for (let i = this.overrides.length - 1; i >= 0; i--) this.overrides[i].remove(skin);
  }
}

export const AddPosition = { FIRST: 0, LAST: 1, BEFORE: 2 } as const;

/** Shows an element only in this state. */
export class AddItems implements Override {
  constructor(
    readonly target: string,
    /** The name of the element to which it is added; empty for the component itself. */
    readonly property: string,
    readonly position: number,
    /** The name of the element before which it is added, for `AddPosition.BEFORE`. */
    readonly relativeTo = '',
  ) {}

  apply(skin: Skin): void {
    const element = skin.members[this.target];
    const holder = this.holder(skin);
    if (!(element instanceof UIComponent) || !holder) return;
    const neighbour = skin.members[this.relativeTo];
    const before = neighbour instanceof UIComponent ? holder.getChildIndex(neighbour) : -1;
    if (this.position === AddPosition.FIRST) holder.addChildAt(element, 0);
    else if (this.position === AddPosition.BEFORE && before >= 0) holder.addChildAt(element, before);
    else holder.addChild(element);
  }

  remove(skin: Skin): void {
    const element = skin.members[this.target];
    if (element instanceof UIComponent && element.parent === this.holder(skin)) element.parent?.removeChild(element);
  }

  private holder(skin: Skin): Group | Component | undefined {
    const holder = this.property ? skin.members[this.property] : skin.hostComponent;
    if (holder instanceof Group || holder instanceof Component) return holder;
    if (this.property) report('warn', `skin state: no group "${this.property}" for "${this.target}"`);
    return undefined;
  }
}

/** The element with this name, or the skin itself for an empty name. */
function memberOf(skin: Skin, name: string): Record<string, unknown> | undefined {
  return (name ? skin.members[name] : skin) as Record<string, unknown> | undefined;
}

/** The value to restore when the state ends. For a size this is the one that was set, not the measured one. */
function valueToRestore(object: Record<string, unknown>, name: string): unknown {
  const isSize = name === 'width' || name === 'height';
  return isSize && object instanceof UIComponent ? object.explicitSize(name) : object[name];
}

/** Gives a property another value in this state. */
export class SetProperty implements Override {
  private old: unknown;
  private applied = false;

  constructor(
    /** The name of the element; empty for the skin itself. */
    readonly target: string,
    readonly name: string,
    public value: unknown,
  ) {}

  apply(skin: Skin): void {
    const object = memberOf(skin, this.target);
    if (!object) return;
    this.old = valueToRestore(object, this.name);
    this.applied = true;
    object[this.name] = this.value;
  }

  remove(skin: Skin): void {
    const object = memberOf(skin, this.target);
    if (object && this.applied) object[this.name] = this.old;
    this.applied = false;
    this.old = undefined;
  }
}

/** Binds a property while the state is active. */
export class SetStateProperty implements Override {
  private old: unknown;
  private binding?: Binding;

  constructor(
    /** The name of the element; empty for the skin itself. */
    readonly target: string,
    readonly name: string,
    readonly templates: readonly (string | number)[],
    readonly chainIndex: readonly number[],
  ) {}

  apply(skin: Skin): void {
    const object = memberOf(skin, this.target);
    if (!object) return;
    this.old = valueToRestore(object, this.name);
    this.binding = new Binding(skin, this.templates, this.chainIndex, object, this.name);
  }

  remove(skin: Skin): void {
    const object = memberOf(skin, this.target);
    if (!object || !this.binding) return;
    this.binding.end();
    this.binding = undefined;
    object[this.name] = this.old;
  }
}
