import { campSigns } from '#world/content/art/badges';
import type { MoodName } from '#world/content/kit';

interface CampLook {
  readonly camp: number;
  readonly name: string;
  readonly mood: MoodName;
  readonly colour: string;
}

const looks: readonly CampLook[] = [
  { camp: 1, name: 'Water', mood: 'sea', colour: '#6cc8ff' },
  { camp: 2, name: 'Fire', mood: 'ember', colour: '#ff8a4a' },
  { camp: 3, name: 'Wind', mood: 'forest', colour: '#8af09a' },
  { camp: 4, name: 'Thunder', mood: 'dusk', colour: '#d0a0ff' },
  { camp: 5, name: 'Light', mood: 'gold', colour: '#ffe08a' },
  { camp: 6, name: 'Dark', mood: 'void', colour: '#b06aff' },
];

/** The six camps that have totems, souls and towers, from camp 1 on. Each has the sign that the heads of its heroes have. */
export const CAMPS = looks.map((look) => ({ ...look, sign: campSigns[look.camp][0] }));
