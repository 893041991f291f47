/** The data of skills and fighters for a fight. The callers make them from the tables. */

import type { GivenOf } from '#wire/layout';
import type { battleEudemonDetails, battleSide } from '#wire/MsgVD';
import type { Attributes } from './attributes';

/** The rule of a skill. Its id in reports is `type` × 1000 + level. */
export interface SkillRule {
  readonly type: number;
  readonly kind: SkillKind;
  /** The highest number of targets. */
  readonly targets: number;
  /** How often the skill hits in a row. */
  readonly hits: number;
  /** Whether it strikes by magic, not with a weapon. */
  readonly isSpell?: boolean;
  /** The buff that all targets get. */
  readonly buff?: BuffRule;
  /** `hp`: the caster gains HP from an attack. `mp`: the targets lose MP. */
  readonly drains?: 'hp' | 'mp';
  /** The kind of additional damage that some hits cause. */
  readonly echo?: Echo;
  /**
   * The cards that cast a combined skill together while all of them are alive, with the leader first. No fighter has such a skill alone.
   */
  readonly together?: readonly number[];
}

export type SkillKind =
  | 'strike'
  | 'heal'
  /** Puts its buff on friends. */
  | 'bless'
  /** Puts its buff on enemies. */
  | 'curse'
  /** Calls a unit that strikes along with its caller while the caller has the buff. */
  | 'summon'
  // The following kinds are never chosen, because they work automatically.
  /** Strikes back. */
  | 'counter'
  /** Takes a hit for a weaker friend. */
  | 'protect'
  /** Adds its buff at the start of the fight. */
  | 'aura';

export type Echo = 'hurt' | 'wave' | 'double critical';

/** The rule of a buff. Its id in reports is `type` × 1000 + level. Types are from 100000 to 109999. */
export interface BuffRule {
  readonly type: number;
  readonly does: BuffEffect;
  /** How many turns of its carrier the buff lasts; 0 for the whole fight. */
  readonly rounds: number;
}

export type BuffEffect =
  /** Only marks the fighter. */
  | 'mark'
  /** Costs HP at the start of each turn. */
  | 'poison'
  /** Restores HP at the end of each round. */
  | 'mend'
  /** Prevents skills. */
  | 'stun'
  /** Absorbs damage up to an amount. */
  | 'shield'
  | 'cure shield'
  /** Returns a part of the damage to the attacker. */
  | 'thorns'
  /** Raises the maximum HP. */
  | 'growth'
  /** Stands without HP until the third hit after that. */
  | 'phantom'
  /** Revives the fighter once. */
  | 'reborn'
  /** Lets him change when he loses his last HP. */
  | 'change'
  /** Another shape, in which he stands without HP until the buff ends. Then he falls. */
  | 'changed';

export interface Fighter {
  /** Identifies the fighter within its side in several fights: the hero's id. Without it, the position is used. */
  readonly id?: number;
  readonly cardType: number;
  readonly lev: number;
  readonly star: number;
  readonly maxHp: number;
  /** The remaining HP from an earlier fight; by default the full HP. */
  readonly hp?: number;
  readonly attack: number;
  /** Faster fighters take their turns earlier. */
  readonly speed: number;
  /** The other attributes; missing ones are 0. */
  readonly attributes?: Partial<Attributes>;
  /** The skill ids. The first active skill is the ordinary attack, and the others need full MP. */
  readonly skills: readonly number[];
  /** Replaces the name of the card. */
  readonly name?: string;
  readonly boss?: boolean;
  /** The base for poison damage instead of `maxHp`, for a boss with HP for many players. */
  readonly poisonedHp?: number;
  /** After how many hits the fighter rages; 0 for never. */
  readonly rage?: number;
  readonly skin?: number;
  readonly godWeapon?: { readonly type: number; readonly star: number };
  readonly clergyLev?: number;
  /** His place in the ranking of heroes of his type. */
  readonly rank?: number;
}

export interface FightingEudemon {
  readonly type: number;
  readonly lev: number;
  readonly attack: number;
  readonly skill: number;
  /** How often the eudemon can attack before the next one replaces it. */
  readonly points: number;
  /** The values, the name and the skins in the eudemon's tip. By default the values follow from its attack. */
  readonly details?: GivenOf<(typeof battleEudemonDetails)['eudemons']>[number];
}

/** The joint attack of a side's god kings, in addition to their own turns. */
export interface GodKings {
  readonly skill: number;
  readonly attack: number;
  /** The round of the first attack, and the number of rounds between two attacks. */
  readonly first: number;
  readonly every: number;
}

/** The remaining HP of a side's fighters, by `Fighter.id`. Missing fighters have full HP. This is plain data that can be saved. */
export type Health = Readonly<Record<number, number>>;

/** One side of a fight. */
export interface LineUp {
  readonly name: string;
  readonly lookFace: number;
  readonly power: number;
  /** Fighters by position, 1 to 9. */
  readonly fighters: Readonly<Record<number, Fighter>>;
  /** The fighters who have fallen in earlier fights. */
  readonly fallen?: Health;
  /** At most five eudemons. Only one is in the fight at a time. */
  readonly eudemons?: readonly FightingEudemon[];
  readonly godKings?: readonly GodKings[];
  /** The bonus from a guild's inspiration, in percent. */
  readonly inspired?: number;
  /** The decorations next to the name in reports. */
  readonly badges?: Pick<GivenOf<typeof battleSide>, 'medaLev' | 'vip' | 'growthVip' | 'style' | 'nLookFaceFrame' | 'nNameFrame'>;
}
