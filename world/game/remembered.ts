/** Caches a value that is computed from an unchanging object, such as the tables or the rules. */
export function remembered<Source extends object, T>(workOut: (source: Source) => T): (source: Source) => T {
  const known = new WeakMap<Source, T>();
  return (source) => {
    let result = known.get(source);
    if (result === undefined) known.set(source, (result = workOut(source)));
    return result;
  };
}
