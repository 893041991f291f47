import type { Skin } from '#platform/ui/skin/Skin';
import { skinElementClass } from './SkinNode';

/** A recorded part of a compiled skin. */
export abstract class CodeBase {
  /** Creates the object for this record in a skin instance. */
  toCode(_skin: Skin): unknown {
    return undefined;
  }
}

/** Recorded values with these prefixes are references. They are evaluated when the skin is constructed. */
export const Ref = {
  /** A member of the skin, by its name. */
  MEMBER: 'this.',
  /** A new object from a creation block, by the block's name. */
  CREATE: 'func.',
  /** An inner skin class, by its name. */
  CLASS: 'cls.',
} as const;

/** A text of the skin that only looks like one of the references above. */
export class PlainText {
  constructor(readonly text: string) {}

  static from(text: string): string | PlainText {
    return Object.values(Ref).some((prefix) => text.startsWith(prefix)) ? new PlainText(text) : text;
  }
}

/** `t` is the object that the block creates, `this` the skin; `this.` with a name is that member of the skin. */
export type AssignTarget = 't' | 'this' | `this.${string}`;

export interface IAssignMent {
  /** Undefined if the value is only evaluated for its effect. */
  target?: AssignTarget;
  value: unknown;
  prop?: string;
}

/** The steps that create one object and set it up. */
export class EXCodeBlock extends CodeBase {
  /** The member under which the skin keeps the object. */
  id?: string;
  readonly assignLine: IAssignMent[] = [];
  /** The names of the elements in a hidden group. They are only created when somebody needs them. */
  late?: readonly string[];
  private className?: string;

  get clazz(): (new () => object) | undefined {
    if (!this.className) return undefined;
    return this.className === 'Object' ? Object : (skinElementClass(this.className) as (new () => object) | undefined);
  }

  /** Sets the id unless the block already has one. */
  CheckID(id: string): void {
    this.id ??= id;
  }

  addVar(_tag: 't', className: string): void {
    this.className = className;
  }

  addAssignment(target: AssignTarget | undefined, value: unknown, prop?: string): void {
    this.assignLine.push({ target, value, prop });
  }

  concat(other: EXCodeBlock): void {
    this.assignLine.push(...other.assignLine);
  }
}

export class EXFunction extends CodeBase {
  constructor(
    readonly name: string,
    readonly codeBlock: EXCodeBlock,
  ) {
    super();
  }
}

/** A member that each skin instance has from the start. */
export class EXVariable extends CodeBase {
  defaultValue: unknown;

  constructor(readonly name: string) {
    super();
  }
}
