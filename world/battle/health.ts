import type { Attributes } from './attributes';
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

/** Factors for the values of fighters, and what is added to their other attributes. */
export interface Strength {
  readonly hp?: number;
  readonly attack?: number;
  readonly speed?: number;
  readonly attributes?: Partial<Attributes>;
}

/** The line-up with other values, for the bonus of a mode or for a boss that many players attack. */
export function strengthened(lineUp: LineUp, { hp = 1, attack = 1, speed = 1, attributes: added = {} }: Strength): LineUp {
  const raised = (one: Fighter): Fighter => {
    const attributes = { ...one.attributes };
    for (const name of Object.keys(added) as (keyof Attributes)[]) attributes[name] = (attributes[name] ?? 0) + (added[name] ?? 0);
    return { ...one, maxHp: Math.ceil(one.maxHp * hp), attack: Math.ceil(one.attack * attack), speed: one.speed * speed, attributes };
  };
  return { ...lineUp, fighters: Object.fromEntries(placed(lineUp).map(([place, one]) => [place, raised(one)])) };
}
