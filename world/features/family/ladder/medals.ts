/** The medals of the ladder. The upper five belong to its rungs. */

import type { MoodName } from '#world/content/kit';

const EFFECTS = { health: 1, attack: 2, defence: 3, speed: 10 };

/** The columns of a row that adds these amounts of health, attack, defence and speed. */
export const effectColumns = (...amounts: number[]): Record<string, number> =>
  Object.fromEntries(
    amounts.flatMap((amount, i) => [
      [`sk_attr_type${i + 1}`, Object.values(EFFECTS)[i]],
      [`sk_attr_val${i + 1}`, amount],
    ]),
  );

interface Medal {
  readonly name: string;
  readonly mood: MoodName;
  readonly sign: string;
  /** The first and the last rung with this medal. */
  readonly rungs?: readonly [number, number];
}

/** From level 1 on. */
export const MEDALS: readonly Medal[] = [
  { name: 'Kin', mood: 'desert', sign: 'shaking_hands' },
  { name: 'Page', mood: 'forest', sign: 'feather' },
  { name: 'Squire', mood: 'forest', sign: 'checked_shield' },
  { name: 'Guard', mood: 'sea', sign: 'broadsword' },
  { name: 'Captain', mood: 'sea', sign: 'crossed_swords' },
  { name: 'Knight', mood: 'frost', sign: 'visored_helm' },
  { name: 'Baron', mood: 'frost', sign: 'griffin_shield', rungs: [17, 27] },
  { name: 'Count', mood: 'dusk', sign: 'castle', rungs: [9, 16] },
  { name: 'Duke', mood: 'rose', sign: 'laurel_crown', rungs: [4, 8] },
  { name: 'Prince', mood: 'ember', sign: 'queen_crown', rungs: [2, 3] },
  { name: 'King', mood: 'gold', sign: 'crown', rungs: [1, 1] },
];

const NUMERALS = ['I', 'II', 'III', 'IV', 'V', 'VI', 'VII', 'VIII', 'IX', 'X', 'XI'];

/** `sk_pos` is the number of the look, counted from the king's. */
export const rungRows = MEDALS.flatMap(({ name, rungs: [first, last] = [1, 0] }, i) =>
  NUMERALS.slice(0, last - first + 1).map((numeral, n) => ({
    sk_id: first + n,
    sk_name: first === last ? name : `${name} ${numeral}`,
    sk_pos: MEDALS.length - i,
    sk_medal_lev: i + 1,
  })),
).sort((a, b) => a.sk_id - b.sk_id);

/** How a medal is won. `level` counts from 0. */
function wayToMedal(level: number, [first, last]: readonly [number, number] = [0, 0]): string {
  if (first) return first === last ? `Hold rung ${first}` : `Hold a rung from ${first} to ${last}`;
  return level ? `Beat the guards of gate ${level}` : 'Join the family';
}

export const medalRows = MEDALS.map(({ name, mood, sign, rungs }, i) => ({
  sk_id: i + 1,
  sk_name: name,
  sk_icon: `medal_${mood}_${sign}_png`,
  sk_activation: wayToMedal(i, rungs),
  ...(i ? effectColumns(300 * i, 20 * i, 10 * i, ...(rungs ? [2 * (i - 5)] : [])) : {}),
}));
