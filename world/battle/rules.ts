import type { GivenOf } from '#wire/layout';
import type { battleEudemonDetails, battleSide } from '#wire/MsgVD';

/** What a fight has to know of skills and fighters. Whoever starts one makes this from the tables. */

/** Reports name a skill by `type` × 1000 + its level. */
export interface SkillRule {
  readonly type: number;
  readonly kind: SkillKind;
  /** How many it reaches at most. */
  readonly targets: number;
  /** How often it is cast in a row. */
  readonly hits: number;
  /** What it leaves on everybody whom it reaches. */
  readonly buff?: BuffRule;
  /** What a strike brings its caster, or takes from those who are struck. */
  readonly drains?: 'hp' | 'mp';
  /** Some of its blows are followed by a loss of their own. */
  readonly echo?: Echo;
  /** The cards that cast it together while all of them stand, the leader first. It is nobody's own skill. */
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
  // The others are never chosen: they work by themselves.
  /** Strikes back. */
  | 'counter'
  /** Takes a blow that was meant for a weaker friend. */
  | 'protect'
  /** Wears its buff from the start of the fight. */
  | 'aura';

export type Echo = 'hurt' | 'wave' | 'double critical';

/** Reports name a buff like a skill; types go from 100000 to 109999. */
export interface BuffRule {
  readonly type: number;
  readonly does: BuffEffect;
  /** Turns of its carrier; 0 for the whole fight. */
  readonly rounds: number;
}

export type BuffEffect =
  /** Only marks the fighter. */
  | 'mark'
  /** Costs HP at the start of each turn. */
  | 'poison'
  /** Brings HP at the end of each round. */
  | 'mend'
  /** No skills. */
  | 'stun'
  /** Takes the next blows, up to an amount. */
  | 'shield'
  | 'cure shield'
  /** Gives a part of each blow back. */
  | 'thorns'
  /** More HP at most. */
  | 'growth'
  /** Stands for three more blows when it has no HP left. */
  | 'phantom'
  /** Comes back from death, once. */
  | 'reborn';

export interface Fighter {
  /** Tells it from the others of its side from one fight to the next: a hero's id. Without one, its place does. */
  readonly id?: number;
  readonly cardType: number;
  readonly lev: number;
  readonly star: number;
  readonly maxHp: number;
  /** What is left of it from an earlier fight; all when not given. */
  readonly hp?: number;
  readonly attack: number;
  /** Faster fighters take their turns earlier. */
  readonly speed: number;
  /** Skill ids. The first that can be chosen is the ordinary one, the others wait for a full bar of MP. */
  readonly skills: readonly number[];
  /** Instead of the name of its card. */
  readonly name?: string;
  readonly boss?: boolean;
  /** Poison takes its share of this in place of `maxHp`: for a boss whose HP is meant for many players. */
  readonly poisonedHp?: number;
  /** How many blows make it rage; 0 for never. */
  readonly rage?: number;
  readonly skin?: number;
  readonly godWeapon?: { readonly type: number; readonly star: number };
  readonly clergyLev?: number;
}

export interface FightingEudemon {
  readonly type: number;
  readonly lev: number;
  readonly attack: number;
  readonly skill: number;
  /** How often it can strike before the next one takes its place. */
  readonly points: number;
  /** What its tip shows: its values, name and skins. Without them, values that suit its attack. */
  readonly details?: GivenOf<(typeof battleEudemonDetails)['eudemons']>[number];
}

/** What the god kings of a side do together, beside their own turns. */
export interface GodKings {
  readonly skill: number;
  readonly attack: number;
  /** The round in which they strike first, and how many rounds pass from one time to the next. */
  readonly first: number;
  readonly every: number;
}

/** The HP that the fighters of a side have left, by `Fighter.id`. Whoever is not named is unhurt. Plain data, to be kept. */
export type Health = Readonly<Record<number, number>>;

/** One side of a fight. */
export interface LineUp {
  readonly name: string;
  readonly lookFace: number;
  readonly power: number;
  /** Fighters by position, 1 to 9. */
  readonly fighters: Readonly<Record<number, Fighter>>;
  /** The health left after earlier fights. */
  readonly fallen?: Health;
  /** At most five; one stands behind the fighters at a time. */
  readonly eudemons?: readonly FightingEudemon[];
  readonly godKings?: readonly GodKings[];
  /** Percent that a guild's inspiration adds. */
  readonly inspired?: number;
  /** What a report shows around the name. */
  readonly badges?: Pick<GivenOf<typeof battleSide>, 'medaLev' | 'vip' | 'growthVip' | 'style' | 'nLookFaceFrame' | 'nNameFrame'>;
}
