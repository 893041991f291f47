import type { MoodName } from '#world/content/kit';

/** The six camps that have totems and souls, from camp 1 on. */
export const CAMPS: readonly { camp: number; name: string; mood: MoodName; colour: string }[] = [
  { camp: 1, name: 'Water', mood: 'sea', colour: '#6cc8ff' },
  { camp: 2, name: 'Fire', mood: 'ember', colour: '#ff8a4a' },
  { camp: 3, name: 'Wind', mood: 'forest', colour: '#8af09a' },
  { camp: 4, name: 'Thunder', mood: 'dusk', colour: '#d0a0ff' },
  { camp: 5, name: 'Light', mood: 'gold', colour: '#ffe08a' },
  { camp: 6, name: 'Dark', mood: 'void', colour: '#b06aff' },
];
