/**
 * What the attributes of fighters do in a fight, apart from health, attack and speed. Those of an attacker stand against those of his target,
 * so that equal sides stay equal while both grow.
 */

/** The attributes with their effect types, by which the table `s_effect` explains them to the player. */
export const EFFECTS = {
  hitRate: 4,
  evasion: 5,
  criticalRate: 6,
  criticalResistance: 7,
  damage: 13,
  damageReduction: 14,
  control: 15,
  controlResistance: 16,
  physicalDamage: 17,
  physicalReduction: 18,
  magicDamage: 19,
  magicReduction: 20,
  criticalDamage: 21,
  healing: 22,
  block: 23,
  lifeTheft: 24,
  healingReceived: 25,
  criticalReduction: 26,
  woundDamage: 27,
  woundRate: 28,
  waveDamage: 29,
  waveRate: 30,
  dexterity: 31,
  resistance: 32,
  doubleCritical: 33,
  focus: 34,
  precision: 35,
  hold: 36,
} as const;

/** A fighter's attributes in percent. His defence is what he has above a hero of his level who wears nothing. */
export type Attributes = Readonly<Record<keyof typeof EFFECTS | 'defence', number>>;

/** The attributes of monsters, and of heroes who wear nothing. */
export const PLAIN = Object.fromEntries(['defence', ...Object.keys(EFFECTS)].map((name) => [name, 0])) as Attributes;

const chance = (percent: number, most = 100) => Math.min(most, Math.max(0, percent));
/** A factor for damage: what the attacker has against what his target has. It never gets down to 0. */
const against = (by: number, on: number) => (100 + by) / (100 + on);

/**
 * What a blow does, by the attributes of the attacker and of his target. The numbers are those of two plain fighters. Some attributes count
 * more than others, because a point of battle power should be worth something in each of them.
 */
export function blowOf(by: Attributes, on: Attributes, isSpell = false) {
  const [more, less] = isSpell ? [by.magicDamage, on.magicReduction] : [by.physicalDamage, on.physicalReduction];
  const [after, rateAfter] = isSpell ? [by.waveDamage, by.waveRate] : [by.woundDamage, by.woundRate];
  return {
    // Chances in percent. Nobody escapes more than four of five blows, or is stunned by more than one of five.
    miss: chance(4 + on.evasion - by.hitRate, 40),
    avoid: chance(4 + on.dexterity - by.precision, 20),
    resist: chance(4 + on.resistance - by.focus, 20),
    critical: chance(15 + by.criticalRate - on.criticalResistance - on.hold / 2),
    doubleCritical: chance(by.doubleCritical - on.hold),
    block: chance(on.block),
    stun: chance(by.control / 2, 20) / (1 + on.controlResistance / 10),
    /** That the buff of a skill, such as poison, reaches the target. */
    harm: 100 / (1 + on.controlResistance / 10),
    /** That a wound follows the blow of a weapon, or a wave a spell. */
    follow: chance(2 * rateAfter + after),

    // Factors for the damage.
    strength: (against(by.damage, on.damageReduction) * against(more, less)) / Math.sqrt(1 + on.defence / 100),
    criticalStrength: Math.max(1, 1.5 + (3 * (by.criticalDamage - on.criticalReduction)) / 100),
    followStrength: 0.25 + after / 100,
  };
}

/** The factor for healing and shields. */
export const careOf = (by: Attributes, on: Attributes): number => (1 + by.healing / 100) * (1 + on.healingReceived / 100);
