/** The client shows no level for skills of the types from here to 200999. */
const FIRST_TYPE = 200_000;

/** `attack` and `hp` are percentages that the skill adds. Each skill has a type of its own, or it would count as a level of another one. */
const skill = (n: number, name: string, sign: string, attack: number, hp: number) => ({
  id: (FIRST_TYPE + n) * 1000 + 1,
  name,
  sign,
  attack,
  hp,
});

export const LEADER_SKILLS = [
  skill(1, 'Keen Edge', 'broadsword', 6, 0),
  skill(2, 'Shield Wall', 'shield', 0, 8),
  skill(3, 'War Horn', 'hunting-horn', 3, 4),
  skill(4, 'Battle Fury', 'battle-axe', 9, 0),
  skill(5, 'Field Rations', 'meat', 0, 12),
  skill(6, 'High Ground', 'mountains', 5, 3),
  skill(7, 'Oath of Kin', 'knight-banner', 2, 8),
  skill(8, 'Veterans', 'medal', 5, 5),
];

/** A camp gets the first extra skill once it has collected the first leader skill twice. It is the same with the others. */
export const EXTRA_SKILLS = [
  skill(11, 'Storm of Blades', 'spinning-sword', 12, 0),
  skill(12, 'Bastion', 'castle', 0, 16),
  skill(13, 'Call to Glory', 'laurel-crown', 8, 8),
];

/** One skill for each round. It strengthens both sides. */
export const FIELD_SKILLS = [
  skill(21, 'Blood Moon', 'evil-moon', 15, 0),
  skill(22, 'Ancient Wards', 'magic-shield', 0, 15),
  skill(23, 'Last Dawn', 'sunrise', 10, 10),
];

export const ALL_SKILLS = [...LEADER_SKILLS, ...EXTRA_SKILLS, ...FIELD_SKILLS];

/** Returns a skill's id. Older worlds have saved 3820001 for 200001001, and so on. */
export const presentSkill = (id: number): number => (id < FIRST_TYPE * 1000 ? (FIRST_TYPE + id - 3_820_000) * 1000 + 1 : id);

export function describeSkill({ attack, hp }: (typeof ALL_SKILLS)[number]): string {
  return [attack && `Attack +${attack}%`, hp && `Health +${hp}%`].filter(Boolean).join(', ');
}
