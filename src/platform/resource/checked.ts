/** Readers for data from outside. Each returns a value of the right type, whatever the data contain. */

export type Fields = Readonly<Record<string, unknown>>;

const noFields: Fields = {};

/** The members of an object. Anything else has none. */
export function fields(value: unknown): Fields {
  return typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as Fields) : noFields;
}

export function list(value: unknown): readonly unknown[] {
  return Array.isArray(value) ? value : [];
}

export function text(value: unknown, fallback = ''): string {
  return typeof value === 'string' ? value : fallback;
}

/** Reads a number, which may also be written as text. Returns the fallback for infinite values and for anything else. */
export function number(value: unknown, fallback = 0): number {
  const n = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof n === 'number' && Number.isFinite(n) ? n : fallback;
}
