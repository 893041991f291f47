/** Converts a value to the type of its default. If this is not possible, the default is used. */
function conform<T>(value: unknown, fallback: T): T {
  let answer: unknown = value;
  if (typeof fallback === 'number' && typeof value !== 'number') answer = Number.isNaN(Number(value)) ? fallback : Number(value);
  else if (typeof fallback === 'boolean') answer = !!value;
  else if (typeof fallback === 'string') answer = String(value);
  else if (Array.isArray(fallback) && !Array.isArray(value)) answer = fallback;
  return answer as T;
}

/** Fills a record of settings from outside data. Missing keys and null get the default; 0, false and empty texts are valid values. */
export function fillGiven<T extends object>(target: T, defaults: T, source: object): void {
  const given = source as Record<string, unknown>;
  for (const key of Object.keys(defaults) as (keyof T & string)[])
    target[key] = Object.hasOwn(given, key) && given[key] != null ? conform(given[key], defaults[key]) : defaults[key];
}
