import { MapType } from '#wire/MapType';
import type { MoodName } from '#world/content/kit';
import { Thing } from '#world/features/shop/goods/things';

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
    prize: [Thing.stone, 10],
  },
  {
    mapType: MapType.holyLand2,
    name: 'Ember Altar',
    mood: 'ember',
    sign: 'fire_shrine',
    chapters: ['The Slopes', 'The Crater'],
    prize: [Thing.hammer, 2],
  },
  {
    mapType: MapType.holyLand3,
    name: 'Elder Grove',
    mood: 'forest',
    sign: 'holy_oak',
    chapters: ['The Edge', 'The Heartwood'],
    prize: [Thing.heroExp, 2000],
  },
  {
    mapType: MapType.holyLand4,
    name: 'Sun Temple',
    mood: 'desert',
    sign: 'sun',
    chapters: ['The Dunes', 'The Sanctum'],
    prize: [Thing.goldOf2Hours, 1],
  },
  {
    mapType: MapType.holyLand5,
    name: 'Moon Crypt',
    mood: 'void',
    sign: 'moon',
    chapters: ['The Stairs', 'The Vault'],
    prize: [Thing.learningOf2Hours, 1],
  },
];
