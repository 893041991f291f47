/** Makes a function that looks a key up in `table`, and answers `outside` for all other keys. */
export function lookup<T, D>(table: Readonly<Record<number, T>>, outside: D): (key: number) => T | D {
  return (key) => (Object.hasOwn(table, key) ? table[key] : outside);
}

/** Makes a function of thresholds: `[[0, 'a'], [5, 'b']]` answers 'a' for 0 to 4 and 'b' from 5 on; `below` for less than the first. */
export function byStep<T, D>(steps: readonly (readonly [from: number, value: T])[], below: D): (key: number) => T | D {
  return (key) => {
    let answer: T | D = below;
    for (const [from, value] of steps) if (key >= from) answer = value;
    return answer;
  };
}
