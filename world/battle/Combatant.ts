import type { BuffRule, Fighter } from './rules';

/** Places of the enemy begin behind this one. */
export const ENEMY_PLACES = 50;
export const FULL_MP = 100;

export interface Worn {
  readonly rule: BuffRule;
  readonly id: number;
  readonly source: number;
  /** Turns that are left; for buffs without an end always 0. */
  left: number;
  stacks: number;
  /** What a shield still takes. */
  holds: number;
  /** The first end of a turn does not count: it may be that of the turn in which the buff was put on. */
  fresh: boolean;
}

/** One fighter in a fight. */
export class Combatant {
  maxHp: number;
  hp: number;
  /** Half full from the start, so that the first special skill does not keep anybody waiting. */
  mp = FULL_MP / 2;
  rage = 0;
  /** Blows that it still stands without HP. */
  phantom = 0;
  /** How often it has lost its last HP. */
  falls = 0;
  /** All HP that it has lost; healing takes nothing back. */
  lost = 0;
  /** Buffs by type. */
  readonly buffs = new Map<number, Worn>();
  /** The fighter it has summoned, while the buff of the summons lasts. */
  callee?: Combatant;

  constructor(
    readonly fighter: Fighter,
    /** The position as reports count it. */
    readonly pos: number,
  ) {
    this.maxHp = fighter.maxHp;
    this.hp = Math.min(fighter.hp ?? fighter.maxHp, fighter.maxHp);
  }

  get stands(): boolean {
    return this.hp > 0 || this.phantom > 0;
  }

  get isEnemy(): boolean {
    return this.pos > ENEMY_PLACES;
  }

  worn(does: BuffRule['does']): Worn | undefined {
    for (const buff of this.buffs.values()) if (buff.rule.does === does) return buff;
    return undefined;
  }
}
