/** What follows from something that never changes, such as the tables or the rules: it is worked out once for each of them. */
export function remembered<Source extends object, T>(workOut: (source: Source) => T): (source: Source) => T {
  const known = new WeakMap<Source, T>();
  return (source) => {
    let result = known.get(source);
    if (result === undefined) known.set(source, (result = workOut(source)));
    return result;
  };
}
