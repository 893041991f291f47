import { strGet } from '#core/base/strings';
import { byStep, lookup } from './lookup';

/** Two stars make a quality, from three stars on. */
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
 * The star levels of equipment run on through its qualities: quality 1 has one of them, quality 2 has two, up to quality 7.
 * Then god equipment begins, whose first level has no star yet.
 */
const FIRST_LEVEL = [1, 2, 4, 7, 11, 16, 22, 29];
const GOD_EQUIP_QUALITY = 8;

function GetEquipQua(star: number): number {
  return FIRST_LEVEL.filter((first) => first <= star).length;
}

const QUALITY_NAMES = ['', 'Common', 'Rookie', 'Advanced', 'Heroic', 'Epic', 'Legendary', 'Ultimate', 'Mythic', 'Divine', 'Eternal'];
const qualityName = lookup(QUALITY_NAMES, '');

/** Qualities: how the stars of things turn into colours, frames and words. */
export const qualityConstants = {
  /** Of a hero's star or a eudemon's quality level. */
  GetCardQua: cardQuality,
  /** Of a hero's star, as colours of names know it. */
  Star2Qua: cardQuality,
  /** Stars drawn for a hero's star: each six of them begin a new kind of star. */
  Star2StarShow: (star: number): number => (star > 0 ? ((star - 1) % 6) + 1 : 0),

  GetEquipQua,
  /** Stars drawn for a star level of equipment. */
  GetEquipShowStar(star: number): number {
    const quality = GetEquipQua(star);
    if (!quality) return 0;
    return star - FIRST_LEVEL[quality - 1] + (quality < GOD_EQUIP_QUALITY ? 1 : 0);
  },
  /** The most stars that equipment of a quality shows. */
  GetEquipShowStarByQua: (quality: number): number => Math.max(0, Math.min(quality, GOD_EQUIP_QUALITY - 1)),

  GetQua2Str: qualityName,
  GetWickedEquipQuaName: qualityName,
  /** Of the weight that a eudemon's attribute has. */
  GET_EUDEMON_WEIGHT_NAME: lookup(['', 'D', 'C', 'B', 'A', 'S', 'SS', 'SSS'], ''),
  GetEquipPosName: lookup(['', 'Weapon', 'Helmet', 'Armor', 'Boots'], ''),
  GetCampName: (camp: number): string => (camp >= 1 && camp <= 8 ? strGet(320000005 + camp) : ''),
};
