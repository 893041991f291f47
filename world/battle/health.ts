import type { Fighter, Health, LineUp } from './rules';

const placed = ({ fighters }: LineUp): [number, Fighter][] => Object.entries(fighters).map(([place, one]) => [Number(place), one]);

/**
 * The line-up as earlier fights have left it; the fallen stay away.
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

/** All that a line-up has left of its HP, and all that it has when it is unhurt. Give it the line-up before `wounded`. */
export function totalHp(lineUp: LineUp, health: Health = {}): { hp: number; maxHp: number } {
  const sum = (side: LineUp) => placed(side).reduce((total, [, { hp, maxHp }]) => total + (hp ?? maxHp), 0);
  return { hp: sum(wounded(lineUp, health)), maxHp: sum(wounded(lineUp)) };
}

/** The line-up with its HP and its attack multiplied: by a mode's bonus, or for a boss that many wear down. */
export function strengthened(lineUp: LineUp, { hp = 1, attack = 1 }: { hp?: number; attack?: number }): LineUp {
  const fighters = placed(lineUp).map(([place, one]) => [
    place,
    { ...one, maxHp: Math.ceil(one.maxHp * hp), attack: Math.ceil(one.attack * attack) },
  ]);
  return { ...lineUp, fighters: Object.fromEntries(fighters) };
}
