import { strGet } from '#core/base/strings';
import { byStep, lookup } from './lookup';

const FIRST_CAMP_NAME = 320000005;

/** A hero's quality by his star: from star 3 on, it rises with every second star. */
const cardQuality = byStep(
  [
    [1, 1],
    [2, 2],
    [3, 3],
    [5, 4],
    [7, 5],
    [9, 6],
    [11, 7],
    [13, 8],
    [15, 9],
    [17, 10],
  ],
  0,
);

/**
 * The first star level of each equipment quality. Levels are counted through all qualities: quality 1 has one level, quality 2 has
 * two, and so on up to quality 7. God equipment follows; its first level shows no star.
 */
const FIRST_LEVEL = [1, 2, 4, 7, 11, 16, 22, 29];
const GOD_EQUIP_QUALITY = 8;

function GetEquipQua(star: number): number {
  return FIRST_LEVEL.filter((first) => first <= star).length;
}

const QUALITY_NAMES = ['', 'Common', 'Rookie', 'Advanced', 'Heroic', 'Epic', 'Legendary', 'Ultimate', 'Mythic', 'Divine', 'Eternal'];
const qualityName = lookup(QUALITY_NAMES, '');

/** Qualities, and the stars and names that go with them. */
export const qualityConstants = {
  /** The quality of a hero's star, or of a eudemon's quality level. */
  GetCardQua: cardQuality,
  /** The quality that colours a hero's name, by his star. */
  Star2Qua: cardQuality,
  /** How many stars are drawn for a hero's star: 1 to 6, then again 1 to 6 of the next colour. */
  Star2StarShow: (star: number): number => (star > 0 ? ((star - 1) % 6) + 1 : 0),

  GetEquipQua,
  /** How many stars are drawn for an equipment's star level. */
  GetEquipShowStar(star: number): number {
    const quality = GetEquipQua(star);
    if (!quality) return 0;
    return star - FIRST_LEVEL[quality - 1] + (quality < GOD_EQUIP_QUALITY ? 1 : 0);
  },
  /** The highest number of stars that equipment of a quality can show. */
  GetEquipShowStarByQua: (quality: number): number => Math.max(0, Math.min(quality, GOD_EQUIP_QUALITY - 1)),

  GetQua2Str: qualityName,
  GetWickedEquipQuaName: qualityName,
  /** The grade of a eudemon's attribute, by its weight. */
  GET_EUDEMON_WEIGHT_NAME: lookup(['', 'D', 'C', 'B', 'A', 'S', 'SS', 'SSS'], ''),
  GetEquipPosName: lookup(['', 'Weapon', 'Helmet', 'Armour', 'Boots'], ''),
  GetCampName: (camp: number): string => (camp >= 1 && camp <= 8 ? strGet(FIRST_CAMP_NAME + camp) : ''),
};
