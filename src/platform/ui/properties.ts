/**
 * Describes the properties of components that skins and code can set. From the description comes an accessor that marks the component when
 * the value changes, the default value, and the type for the skin compiler.
 *
 * ```ts
 * class Ruler extends UIComponent { declare ticks: number; }
 * defineProperties(Ruler, (r) => r.invalidateDisplayList(), { ticks: 10 });
 * registerComponent('Ruler', Ruler);
 * ```
 */

export type SkinType = 'Array' | 'boolean' | 'string' | 'number' | 'any' | 'Class' | 'Percentage' | 'State[]' | 'Rectangle';

// biome-ignore lint/suspicious/noExplicitAny: any class will do, whatever its constructor takes
export type AnyClass<T = object> = abstract new (...args: any[]) => T;

interface Description {
  types: Record<string, SkinType>;
  defaultProperty?: string;
}

const descriptions = new Map<object, Description>();
const components = new Map<string, AnyClass>();

function descriptionOf(cls: object): Description {
  let description = descriptions.get(cls);
  if (!description) descriptions.set(cls, (description = { types: Object.create(null) }));
  return description;
}

/** Adds properties with default values to a class. `changed` is called when a value changes. The class must contain them with `declare`. */
export function defineProperties<T extends object>(
  cls: AnyClass<T>,
  changed: (object: T, name: string) => void,
  defaults: Partial<T>,
  types: Partial<Record<keyof T & string, SkinType>> = {},
): void {
  for (const [name, value] of Object.entries(defaults)) {
    const field = `_${name}`;
    Object.defineProperty(cls.prototype, field, { value, writable: true, enumerable: false });
    Object.defineProperty(cls.prototype, name, {
      get(this: Record<string, unknown>) {
        return this[field];
      },
      set(this: Record<string, unknown>, next: unknown) {
        if (Object.is(this[field], next)) return;
        this[field] = next;
        changed(this as T, name);
      },
      configurable: true,
      enumerable: true,
    });
    const kind = typeof value;
    descriptionOf(cls).types[name] ??= kind === 'number' || kind === 'string' || kind === 'boolean' ? kind : 'any';
  }
  describeProperties(cls, types as Record<string, SkinType>);
}

/** Describes properties that have their own accessors, for the skin compiler. */
export function describeProperties(cls: AnyClass, types: Record<string, SkinType>, defaultProperty?: string): void {
  const description = descriptionOf(cls);
  Object.assign(description.types, types);
  if (defaultProperty) description.defaultProperty = defaultProperty;
}

/** Makes a class available to skins, as an element with this name. Replaces an earlier class with the same name. */
export function registerComponent(name: string, cls: AnyClass): void {
  components.set(name, cls);
}

export function componentClass(name: string): AnyClass | undefined {
  return components.get(name);
}

/** The name of a class's element in skins; undefined if it is not registered. */
export function componentName(cls: AnyClass): string | undefined {
  for (const [name, component] of components) if (component === cls) return name;
  return undefined;
}

/** What `find` finds first in the descriptions of a class and its base classes. */
function inherited<T>(cls: object, find: (description: Description) => T | undefined): T | undefined {
  for (let c: object | null = cls; c && c !== Function.prototype; c = Object.getPrototypeOf(c)) {
    const description = descriptions.get(c);
    const found = description && find(description);
    if (found) return found;
  }
  return undefined;
}

/** The type of a property, which may be inherited. Undefined if the class has no such property. */
export function propertyType(cls: object, name: string): SkinType | undefined {
  return inherited(cls, ({ types }) => types[name]);
}

/** The property that receives an element's children. */
export function defaultPropertyOf(cls: object): string | undefined {
  return inherited(cls, ({ defaultProperty }) => defaultProperty);
}
