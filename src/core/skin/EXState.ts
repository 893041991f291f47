/*
 * Records the states and bindings of a compiled layout and turns them into the platform's objects
 * for one skin instance. The records hold names instead of objects, so one set of them serves many
 * instances. A state converts its own overrides, and references to members are looked up in the
 * skin that is passed in. The skin must therefore have created its members before the records are
 * replayed.
 */
import { Binding } from '#platform/ui/skin/Binding';
import type { Skin } from '#platform/ui/skin/Skin';
import { AddItems, type Override, SetProperty, SetStateProperty, State } from '#platform/ui/skin/State';
import { CodeBase, PlainText, Ref } from './EXCodeBlock';

/** The template of a binding, with constants and property chains. `chainIndex` lists the chains. */
export interface BindingTemplate {
  templates: (string | number)[];
  chainIndex: number[];
}

/** Shows an element in one state only. */
export class EXAddItems extends CodeBase {
  constructor(
    readonly target: string,
    readonly property: string,
    readonly position: number,
    readonly relativeTo: string,
  ) {
    super();
  }

  override toCode(): Override {
    return new AddItems(this.target, this.property, this.position, this.relativeTo);
  }
}

export class EXSetProperty extends CodeBase {
  constructor(
    readonly target: string,
    readonly name: string,
    readonly value: unknown,
  ) {
    super();
  }

  override toCode(skin: Skin): Override {
    const { value } = this;
    // This check comes first, so that a text such as "this.is plain" is set as it stands and not
    // looked up as a member.
    if (value instanceof PlainText) return new SetProperty(this.target, this.name, value.text);
    const isMember = typeof value === 'string' && value.startsWith(Ref.MEMBER);
    // The member is read once, when the skin is constructed, and not each time the state is
    // entered.
    return new SetProperty(this.target, this.name, isMember ? skin.members[value.slice(Ref.MEMBER.length)] : value);
  }
}

export class EXSetStateProperty extends CodeBase {
  constructor(
    readonly target: string,
    readonly property: string,
    readonly templates: BindingTemplate['templates'],
    readonly chainIndex: number[],
  ) {
    super();
  }

  override toCode(): Override {
    // Each skin instance is given the same recorded arrays, so a change to them would affect the
    // skins made later.
    return new SetStateProperty(this.target, this.property, this.templates, this.chainIndex);
  }
}

export class EXState extends CodeBase {
  readonly addItems: EXAddItems[] = [];
  readonly setProperty: (EXSetProperty | EXSetStateProperty)[] = [];

  constructor(
    readonly name: string,
    /** The names of state groups with which the layout can address this state together with others. */
    readonly stateGroups: readonly string[] = [],
  ) {
    super();
  }

  addOverride(override: EXAddItems | EXSetProperty | EXSetStateProperty): void {
    // Plain and bound values share one list, which keeps the order in which they were recorded.
    if (override instanceof EXAddItems) this.addItems.push(override);
    else this.setProperty.push(override);
  }

  /** Elements come before properties, because properties may refer to them. */
  override toCode(skin: Skin): State {
    return new State(
      this.name,
      [...this.addItems, ...this.setProperty].map((override) => override.toCode(skin)),
    );
  }
}

/** A binding that holds in every state. */
export class EXBinding extends CodeBase {
  constructor(
    readonly target: string,
    readonly property: string,
    readonly templates: BindingTemplate['templates'],
    readonly chainIndex: number[],
  ) {
    super();
  }

  override toCode(skin: Skin): Binding | undefined {
    // A binding without a target name applies to the skin itself.
    const target = this.target ? skin.members[this.target] : skin;
    // If the member is missing or is not an object, no binding is created and nothing is thrown.
    if (typeof target !== 'object' || target === null) return undefined;
    return new Binding(skin, this.templates, this.chainIndex, target, this.property);
  }
}
