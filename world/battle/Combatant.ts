import { type Attributes, PLAIN } from './attributes';
import type { BuffRule, Fighter } from './rules';

/** The positions of the enemy side begin after this number. */
export const ENEMY_PLACES = 50;
export const FULL_MP = 100;

export interface Worn {
  readonly rule: BuffRule;
  readonly id: number;
  readonly source: number;
  /** How many turns are left; always 0 for permanent buffs. */
  left: number;
  stacks: number;
  /** How much damage a shield can still absorb. */
  holds: number;
}

/** The state of a fighter during a fight. */
export class Combatant {
  maxHp: number;
  hp: number;
  /** The MP are half full at the start, so that the first special skill comes soon. */
  mp = FULL_MP / 2;
  rage = 0;
  /** After how many more hits a fighter without HP falls. */
  phantom = 0;
  /** How often the fighter has lost its last HP. */
  falls = 0;
  /** All HP that the fighter has lost. Healing does not reduce this. */
  lost = 0;
  readonly attributes: Attributes;
  /** Buffs by type. */
  readonly buffs = new Map<number, Worn>();
  /** The fighter that this one has summoned, while the summoning buff lasts. */
  callee?: Combatant;

  constructor(
    readonly fighter: Fighter,
    /** The position in battle reports. */
    readonly pos: number,
  ) {
    this.maxHp = fighter.maxHp;
    this.hp = Math.min(fighter.hp ?? fighter.maxHp, fighter.maxHp);
    this.attributes = { ...PLAIN, ...fighter.attributes };
  }

  get stands(): boolean {
    return this.hp > 0 || this.phantom > 0 || !!this.worn('changed');
  }

  get isEnemy(): boolean {
    return this.pos > ENEMY_PLACES;
  }

  worn(does: BuffRule['does']): Worn | undefined {
    for (const buff of this.buffs.values()) if (buff.rule.does === does) return buff;
    return undefined;
  }
}
