import type { Fighter, Health, LineUp } from './rules';

const placed = ({ fighters }: LineUp): [number, Fighter][] => Object.entries(fighters).map(([place, one]) => [Number(place), one]);

/**
 * The line-up with the remaining HP of earlier fights. Fallen fighters are left out.
 *
 * ```ts
 * const { health } = fight(session, { mapId, right: wounded(guards, boss.health) });
 * boss.health = health.right;
 * ```
 */
export function wounded(lineUp: LineUp, health: Health = {}): LineUp {
  const fighters = placed(lineUp)
    .map(([place, one]) => [place, { ...one, hp: Math.min(health[one.id ?? place] ?? one.maxHp, one.maxHp) }] as const)
    .filter(([, { hp }]) => hp > 0);
  const fallen = Object.entries(health).filter(([, hp]) => hp <= 0);
  return { ...lineUp, fighters: Object.fromEntries(fighters), fallen: Object.fromEntries(fallen) };
}

/** The remaining and the full HP of a line-up. `lineUp` must be the original one, not the result of `wounded`. */
export function totalHp(lineUp: LineUp, health: Health = {}): { hp: number; maxHp: number } {
  const sum = (side: LineUp) => placed(side).reduce((total, [, { hp, maxHp }]) => total + (hp ?? maxHp), 0);
  return { hp: sum(wounded(lineUp, health)), maxHp: sum(wounded(lineUp)) };
}

/** The line-up with multiplied HP and attack, for the bonus of a mode or for a boss that many players attack. */
export function strengthened(lineUp: LineUp, { hp = 1, attack = 1 }: { hp?: number; attack?: number }): LineUp {
  const fighters = placed(lineUp).map(([place, one]) => [
    place,
    { ...one, maxHp: Math.ceil(one.maxHp * hp), attack: Math.ceil(one.attack * attack) },
  ]);
  return { ...lineUp, fighters: Object.fromEntries(fighters) };
}
