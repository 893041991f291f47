/** The rules for attacks on the map. */

export const POSITIONS = 30;
/** The `sk_type` of positions with eudemons. Windows count these separately. */
export const EUDEMON_POINT = 2;

/** The position at which a server starts. The two servers of a group start at opposite ends of the map. */
export const homeOf = (isFirst: boolean): number => (isFirst ? 1 : POSITIONS);

/** A server may attack its home, and all positions next to the connected ones that it holds from there. */
export function mayAttack(target: number, home: number, own: readonly number[], contactsOf: (pos: number) => readonly number[]): boolean {
  if (target === home) return true;
  const chain = new Set(own.includes(home) ? [home] : []);
  for (const pos of chain) {
    if (contactsOf(pos).includes(target)) return true;
    for (const beside of contactsOf(pos)) if (own.includes(beside)) chain.add(beside);
  }
  return false;
}
