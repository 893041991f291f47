/** Makes a function that looks up a key in `table`. For all other keys it returns `outside`. */
export function lookup<T, D>(table: Readonly<Record<number, T>>, outside: D): (key: number) => T | D {
  return (key) => (Object.hasOwn(table, key) ? table[key] : outside);
}

/**
 * Makes a function of thresholds. `[[0, 'a'], [5, 'b']]` gives 'a' for 0 to 4 and 'b' from 5 on. Keys below the first threshold give
 * `below`.
 */
export function byStep<T, D>(steps: readonly (readonly [from: number, value: T])[], below: D): (key: number) => T | D {
  return (key) => {
    let answer: T | D = below;
    for (const [from, value] of steps) if (key >= from) answer = value;
    return answer;
  };
}
