import { log } from '#core/host/log';
import { onReset } from '#platform/reset';
import type { Component } from '#platform/ui/Component';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { List } from '#platform/ui/list/List';
import type { RendererClass } from '#platform/ui/list/renderers';
import type { AnyClass } from '#platform/ui/properties';

/**
 * A view declares the parts that it expects of its skin. The types of `this.ui` follow from the declaration, and so do the
 * checks of skins and their first drafts.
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
  declare readonly missing: Or;

  constructor(
    readonly cls: AnyClass<T>,
    readonly isOptional: boolean,
    readonly from: number,
    readonly to: number,
    /** With `#` where the number goes. */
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

/** A list with its rows: the view sets it up, and their skin is loaded with its own. */
export function rows(row: RendererClass): RowsPart<List>;
export function rows<T extends DataGroup>(row: RendererClass, cls: AnyClass<T>): RowsPart<T>;
export function rows(row: RendererClass, cls: AnyClass<DataGroup> = List): RowsPart {
  return new RowsPart(row, cls);
}

/** Numbered parts under their own numbers: `ui.award[2]` is the part "award2". Walked in order, without those that are missing. */
export class Numbered<T, Or = never> implements Iterable<T> {
  readonly [n: number]: T | Or;

  constructor(parts: readonly [number, T][]) {
    for (const [n, part] of parts) (this as Record<number, T>)[n] = part;
  }

  /** Numbers with their parts. */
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

/** A part that the skin lacks is said once, and an object that nobody sees stands in, so that the rest of the view works. */
function standIn(cls: AnyClass, skin: Component | undefined, name: string, found: unknown): object {
  if (skin) {
    const line = `${String(skin.skinName)}: part "${name}" ${found ? 'is of another class than declared' : 'is missing'}`;
    if (!told.has(line)) log.warn(line);
    told.add(line);
  }
  return new (cls as new () => object)();
}

/** The declared parts of a skin. Each is looked up when it is first asked for; without a skin they all are stand-ins. */
export function bindParts<P extends Parts>(parts: P, skin: Component | undefined): Ui<P> {
  const find = (cls: AnyClass, name: string, isOptional: boolean): unknown => {
    const found = skin?.parts[name];
    return found instanceof cls ? found : isOptional && !found ? undefined : standIn(cls, skin, name, found);
  };
  const read = (name: string, part: Parts[string]): unknown => {
    if (!(part instanceof NumberedPart)) return find(classOfPart(part), name, part instanceof OptionalPart);
    const numbered = namesOfPart(name, part).map((full, i): [number, unknown] => [part.from + i, find(part.cls, full, part.isOptional)]);
    return new Numbered(numbered.filter(([, found]) => found));
  };
  const ui = {};
  for (const [name, part] of Object.entries(parts))
    Object.defineProperty(ui, name, {
      get: () => {
        const value = read(name, part);
        Object.defineProperty(ui, name, { value });
        return value;
      },
      configurable: true,
    });
  return ui as Ui<P>;
}
