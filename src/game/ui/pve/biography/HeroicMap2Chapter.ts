import { s_sgmap } from '#game/data/tables/s_sgmap';
import { MapType } from '#wire/MapType';

const MAPS_A_CHAPTER = 4;

/** The chapter of the biographies that a map belongs to, from 0. */
export function HeroicMap2Chapter(map: number): number {
  return Math.floor((map - s_sgmap.Ins.GetBeginMapId(MapType.heroicBiography)) / MAPS_A_CHAPTER);
}
