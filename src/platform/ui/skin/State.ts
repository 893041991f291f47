import { report } from '../../log';
import { Component } from '../Component';
import { Group } from '../Group';
import { UIComponent } from '../UIComponent';
import { Binding } from './Binding';
import type { Skin } from './Skin';

/** One change that a state makes, and takes back when it is left. */
export interface Override {
  apply(skin: Skin): void;
  remove(skin: Skin): void;
}

/** A look that a skin can take on: up, down, disabled, or whatever its component has names for. */
export class State {
  constructor(
    readonly name: string,
    /** May be read and changed at run time, while the state is not in force. */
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

/** Shows an element in this state only. */
export class AddItems implements Override {
  constructor(
    readonly target: string,
    /** Name of the element that receives it; empty for the component itself. */
    readonly property: string,
    readonly position: number,
    /** Name of the element to stand before, for `AddPosition.BEFORE`. */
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

/** The named element, or the skin itself for an empty name. */
function memberOf(skin: Skin, name: string): Record<string, unknown> | undefined {
  return (name ? skin.members[name] : skin) as Record<string, unknown> | undefined;
}

/** The value to put back when the state is left. For a size that is the one that was set, not the one that was measured. */
function valueToRestore(object: Record<string, unknown>, name: string): unknown {
  const isSize = name === 'width' || name === 'height';
  return isSize && object instanceof UIComponent ? object.explicitSize(name) : object[name];
}

/** Gives a property another value in this state. */
export class SetProperty implements Override {
  private old: unknown;
  private applied = false;

  constructor(
    /** Name of the element; empty for the skin itself. */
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

/** Binds a property while the state is in force. */
export class SetStateProperty implements Override {
  private old: unknown;
  private binding?: Binding;

  constructor(
    /** Name of the element; empty for the skin itself. */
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
