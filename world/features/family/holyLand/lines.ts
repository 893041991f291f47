import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import type { MoodName } from '#world/content/kit';

export const MAPS_A_CHAPTER = 6;

/** The five lines: their chapters, their look, and the item that they give most. */
export const LINES: readonly {
  mapType: number;
  name: string;
  mood: MoodName;
  sign: string;
  chapters: readonly string[];
  prize: readonly [number, number];
}[] = [
  {
    mapType: MapType.holyLand1,
    name: 'Tide Shrine',
    mood: 'sea',
    sign: 'big_wave',
    chapters: ['The Shallows', 'The Deep'],
    prize: [Item.breakthroughStone, 10],
  },
  {
    mapType: MapType.holyLand2,
    name: 'Ember Altar',
    mood: 'ember',
    sign: 'fire_shrine',
    chapters: ['The Slopes', 'The Crater'],
    prize: [Item.smithsHammer, 2],
  },
  {
    mapType: MapType.holyLand3,
    name: 'Elder Grove',
    mood: 'forest',
    sign: 'holy_oak',
    chapters: ['The Edge', 'The Heartwood'],
    prize: [Item.heroExperience, 2000],
  },
  {
    mapType: MapType.holyLand4,
    name: 'Sun Temple',
    mood: 'desert',
    sign: 'sun',
    chapters: ['The Dunes', 'The Sanctum'],
    prize: [Item.twoHoursOfGold, 1],
  },
  {
    mapType: MapType.holyLand5,
    name: 'Moon Crypt',
    mood: 'void',
    sign: 'moon',
    chapters: ['The Stairs', 'The Vault'],
    prize: [Item.twoHoursOfLearning, 1],
  },
];
