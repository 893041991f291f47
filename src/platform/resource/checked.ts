/** Readers for data from outside: each returns a value of the wanted kind, whatever the file holds. */

export type Fields = Readonly<Record<string, unknown>>;

const noFields: Fields = {};

/** The members of an object; none of anything else. */
export function fields(value: unknown): Fields {
  return typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as Fields) : noFields;
}

export function list(value: unknown): readonly unknown[] {
  return Array.isArray(value) ? value : [];
}

export function text(value: unknown, fallback = ''): string {
  return typeof value === 'string' ? value : fallback;
}

/** Numbers may come as text; anything endless or no number at all is the fallback. */
export function number(value: unknown, fallback = 0): number {
  const n = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof n === 'number' && Number.isFinite(n) ? n : fallback;
}
