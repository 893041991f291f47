import { log } from '#core/host/log';
import { onReset } from '#platform/reset';
import type { Component } from '#platform/ui/Component';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { List } from '#platform/ui/list/List';
import type { RendererClass } from '#platform/ui/list/renderers';
import type { AnyClass } from '#platform/ui/properties';

/**
 * A view declares the parts that its skin must have. The types of `this.ui` follow from the declaration. It is also used for checking skins
 * and for their first drafts.
 *
 * ```ts
 * const parts = { txt_prg: Label, award: each(Group, 0, 4), btnRule: optional(Button), list: rows(WndMail_Tbl) };
 * ```
 */
export type Parts = Readonly<Record<string, AnyClass | OptionalPart | NumberedPart | RowsPart>>;

/** A view without declared parts. */
// biome-ignore lint/complexity/noBannedTypes: it takes no names at all, and adds none to those of a base class
export type NoParts = {};

export class OptionalPart<T extends object = object> {
  constructor(readonly cls: AnyClass<T>) {}
}

export class NumberedPart<T extends object = object, Or = never> {
  /** Never set. It only carries the type that a missing part has in `ui`. */
  declare readonly missing: Or;

  constructor(
    readonly cls: AnyClass<T>,
    readonly isOptional: boolean,
    readonly from: number,
    readonly to: number,
    /** The name pattern, with `#` for the number. */
    readonly pattern?: string,
  ) {}
}

/** A part that not every skin has. */
export function optional<T extends object>(cls: AnyClass<T>): OptionalPart<T> {
  return new OptionalPart(cls);
}

/** Parts that differ by a number: `award: each(Group, 0, 4)` are "award0" to "award4". A pattern names them otherwise: "g#_star". */
export function each<T extends object>(cls: AnyClass<T>, from: number, to: number, pattern?: string): NumberedPart<T>;
export function each<T extends object>(cls: OptionalPart<T>, from: number, to: number, pattern?: string): NumberedPart<T, undefined>;
export function each<T extends object>(cls: AnyClass<T> | OptionalPart<T>, from: number, to: number, pattern?: string): NumberedPart {
  const isOptional = cls instanceof OptionalPart;
  return new NumberedPart(isOptional ? cls.cls : cls, isOptional, from, to, pattern);
}

/** A list whose rows are of this class. */
export class RowsPart<T extends DataGroup = DataGroup> {
  constructor(
    readonly row: RendererClass,
    readonly cls: AnyClass<T>,
  ) {}
}

/** A list with its row class. The view sets up the list, and the skin of the rows is loaded together with the view's. */
export function rows(row: RendererClass): RowsPart<List>;
export function rows<T extends DataGroup>(row: RendererClass, cls: AnyClass<T>): RowsPart<T>;
export function rows(row: RendererClass, cls: AnyClass<DataGroup> = List): RowsPart {
  return new RowsPart(row, cls);
}

/** Numbered parts by their numbers: `ui.award[2]` is the part "award2". Iterations are in ascending order and skip missing parts. */
export class Numbered<T, Or = never> implements Iterable<T> {
  readonly [n: number]: T | Or;

  constructor(parts: readonly [number, T][]) {
    for (const [n, part] of parts) (this as Record<number, T>)[n] = part;
  }

  /** The numbers and their parts. */
  entries(): [number, T][] {
    return Object.entries(this).map(([n, part]) => [Number(n), part]);
  }

  *[Symbol.iterator](): Iterator<T> {
    yield* Object.values(this);
  }
}

/** The parts of a view by their declared names and types. */
export type Ui<P extends Parts> = {
  readonly [K in keyof P]: P[K] extends NumberedPart<infer T, infer Or>
    ? Numbered<T, Or>
    : P[K] extends RowsPart<infer T>
      ? T
      : P[K] extends OptionalPart<infer T>
        ? T | undefined
        : P[K] extends AnyClass<infer T>
          ? T
          : never;
};

/** The class that a declared entry expects. */
export function classOfPart(part: Parts[string]): AnyClass {
  return typeof part === 'function' ? part : part.cls;
}

/** The skin names of one declared entry, in order. */
export function namesOfPart(name: string, part: Parts[string]): string[] {
  if (!(part instanceof NumberedPart)) return [name];
  const pattern = part.pattern ?? `${name}#`;
  return Array.from({ length: part.to - part.from + 1 }, (_, i) => pattern.replace('#', String(part.from + i)));
}

const told = new Set<string>();
onReset(() => told.clear());

/** Creates an invisible replacement for a missing part, so that the rest of the view works. The problem is logged once. */
function standIn(cls: AnyClass, skin: Component | undefined, name: string, found: unknown): object {
  if (skin) {
    const line = `${String(skin.skinName)}: part "${name}" ${found ? 'is of another class than declared' : 'is missing'}`;
    if (!told.has(line)) log.warn(line);
    told.add(line);
  }
  return new (cls as new () => object)();
}

function findPart(skin: Component | undefined, cls: AnyClass, name: string, isOptional: boolean): unknown {
  const found = skin?.parts[name];
  return found instanceof cls ? found : isOptional && !found ? undefined : standIn(cls, skin, name, found);
}

function readPart(skin: Component | undefined, name: string, part: Parts[string]): unknown {
  if (!(part instanceof NumberedPart)) return findPart(skin, classOfPart(part), name, part instanceof OptionalPart);
  const names = namesOfPart(name, part);
  const numbered = names.map((full, i): [number, unknown] => [part.from + i, findPart(skin, part.cls, full, part.isOptional)]);
  return new Numbered(numbered.filter(([, found]) => found));
}

type PartsClass = new (skin: Component | undefined) => object;

/** Makes a class whose members are the declared parts. Each is looked up at its first use. */
function classOf(parts: Parts): PartsClass {
  class BoundParts {
    readonly #found = new Map<string, unknown>();
    readonly #skin: Component | undefined;

    constructor(skin: Component | undefined) {
      this.#skin = skin;
    }

    static {
      for (const [name, part] of Object.entries(parts))
        Object.defineProperty(BoundParts.prototype, name, {
          get(this: BoundParts) {
            if (!this.#found.has(name)) this.#found.set(name, readPart(this.#skin, name, part));
            return this.#found.get(name);
          },
        });
    }
  }
  return BoundParts;
}

const classes = new WeakMap<Parts, PartsClass>();

/** The declared parts of a skin. Without a skin, all parts are replacements. */
export function bindParts<P extends Parts>(parts: P, skin: Component | undefined): Ui<P> {
  let cls = classes.get(parts);
  if (!cls) classes.set(parts, (cls = classOf(parts)));
  return new cls(skin) as Ui<P>;
}
