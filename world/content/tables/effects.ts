type Effect = readonly [name: string, power: number, sign: string, detail: string];

/** The attributes of heroes and items by effect type, with the battle power of one point. `Effect2CardAttr` defines the numbers. */
export const effects: Readonly<Record<number, Effect>> = {
  1: ['Health', 0.1, 'heart-plus', 'How much damage a fighter can take before falling.'],
  2: ['Attack', 2, 'broadsword', 'How hard a fighter strikes.'],
  3: ['Defence', 1, 'checked-shield', 'How much of each blow is warded off.'],
  4: ['Hit Rate', 0.5, 'targeted', 'Lowers the chance of missing.'],
  5: ['Evasion', 0.5, 'dodging', 'Raises the chance of dodging a blow.'],
  6: ['Critical Rate', 0.5, 'punch-blast', 'Raises the chance of a critical hit.'],
  7: ['Critical Resistance', 0.5, 'shield-reflect', 'Lowers the chance of taking a critical hit.'],
  8: ['Health Bonus', 0.5, 'heart-plus', 'Raises health.'],
  9: ['Attack Bonus', 0.5, 'broadsword', 'Raises attack.'],
  10: ['Speed', 1, 'sprint', 'Faster fighters act earlier in a round.'],
  11: ['Defence Bonus', 0.5, 'checked-shield', 'Raises defence.'],
  12: ['Speed Bonus', 0.5, 'sprint', 'Raises speed.'],
  13: ['Damage', 0.5, 'hammer-drop', 'Raises all damage dealt.'],
  14: ['Damage Reduction', 0.5, 'shield', 'Lowers all damage taken.'],
  15: ['Control', 0.5, 'frozen-block', 'Raises the chance of holding an enemy.'],
  16: ['Control Resistance', 0.5, 'shield-reflect', 'Lowers the chance of being held or poisoned.'],
  17: ['Physical Damage', 0.3, 'broadsword', 'Raises the damage of weapons.'],
  18: ['Physical Reduction', 0.3, 'checked-shield', 'Lowers the damage taken from weapons.'],
  19: ['Magic Damage', 0.3, 'falling-star', 'Raises the damage of spells.'],
  20: ['Magic Reduction', 0.3, 'shield', 'Lowers the damage taken from spells.'],
  21: ['Critical Damage', 0.5, 'bleeding-wound', 'Raises the damage of critical hits.'],
  22: ['Healing', 0.3, 'health-increase', 'Raises all healing and all shields given.'],
  23: ['Block', 0.4, 'shield-reflect', 'The chance of taking only half of a blow.'],
  24: ['Life Theft', 0.4, 'bleeding-wound', 'The part of a blow that returns as health, unless it was deadly.'],
  25: ['Healing Received', 0.3, 'health-increase', 'Raises all healing and all shields received.'],
  26: ['Critical Reduction', 0.5, 'shield', 'Lowers the extra damage of critical hits taken.'],
  27: ['Wound Damage', 0.3, 'bleeding-wound', 'Raises the damage of a wound that follows a blow.'],
  28: ['Wound Rate', 0.3, 'bleeding-wound', 'Raises the chance that a wound follows a blow.'],
  29: ['Wave Damage', 0.3, 'falling-star', 'Raises the damage of a wave that follows a spell.'],
  30: ['Wave Rate', 0.3, 'falling-star', 'Raises the chance that a wave follows a spell.'],
  31: ['Dexterity', 0.3, 'dodging', 'Raises the second chance of dodging a blow.'],
  32: ['Resistance', 0.3, 'shield-reflect', 'Raises the chance of resisting a blow.'],
  33: ['Double Critical', 0.3, 'punch-blast', 'The chance that a critical hit counts twice.'],
  34: ['Focus', 0.3, 'targeted', 'Overcomes the resistance of an enemy.'],
  35: ['Precision', 0.3, 'targeted', 'Overcomes the dexterity of an enemy.'],
  36: ['Hold', 0.3, 'checked-shield', 'Lowers the chance of taking a critical hit, and a double one.'],
};

/**
 * The effect types of health, attack, defence and speed, whose values are plain numbers. The values of all others are hundredths of a
 * percent.
 */
export const PLAIN_EFFECTS: readonly number[] = [1, 2, 3, 10];
