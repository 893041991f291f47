/** The rules of the map. */

export const POSITIONS = 30;
/** The `sk_type` of the positions that are counted apart. */
export const EUDEMON_POINT = 2;

/** The first server of a group begins at one end of the map, the second at the other. */
export const homeOf = (isFirst: boolean): number => (isFirst ? 1 : POSITIONS);

/** A server may attack its home, and whatever touches the chain of positions that it holds from there. */
export function mayAttack(target: number, home: number, own: readonly number[], contactsOf: (pos: number) => readonly number[]): boolean {
  if (target === home) return true;
  const chain = new Set(own.includes(home) ? [home] : []);
  for (const pos of chain) {
    if (contactsOf(pos).includes(target)) return true;
    for (const beside of contactsOf(pos)) if (own.includes(beside)) chain.add(beside);
  }
  return false;
}
