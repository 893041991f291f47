import type { TextRun } from '#platform/text/TextRun';
import { lookup } from './lookup';
import { qualityConstants } from './quality';

/** The weapon that beginners of each profession wear. Helmet, armour and boots have the three ids after it. */
const defaultEquip = lookup({ 1: 21001, 2: 21005, 3: 21009, 4: 21013 }, 0);

const rateText = (quality: number, rate: number): TextRun[] => [
  { text: `${qualityConstants.GetWickedEquipQuaName(quality)} ${rate / 100}%` },
];

/** Equipment, runes and gems. Times are in milliseconds. */
export const equipmentConstants = {
  // Size of the equipment bag: at the start, added by each extension, and at most.
  BAG_EQUIP_DEF_NUM: 200,
  BAG_EQUIP_ADD_NUM: 10,
  BAG_EQUIP_MAX_NUM: 600,

  EQUIP_COMPOUND_SHOW_RESULT_DELAY: 800,
  /** The item whose sources are shown when the player taps an empty slot and owns nothing that fits. */
  GetHeroMainDefaultEquip: (profession: number, position: number): number => {
    const first = defaultEquip(profession);
    return first && position >= 1 && position <= 4 ? first + position - 1 : 0;
  },
  HeroMainDefaultRune: 30001,
  /** The highest star of a gem. */
  GM_MAX_STAR: 10,

  // The camp of new equipment is drawn by lot: the whole roll, one step of it, and the pause at its end.
  RAND_EQUIP_CAMP_TOTAL_TIME: 2000,
  RAND_EQUIP_CAMP_SIGNLE_TIME: 150,
  RAND_EQUIP_CAMP_WAIT_TIME: 800,

  /** The chance that washing a rune succeeds: `rate` 2500 gives "25%". */
  GET_RUNE_WASH_RATE_DESC: (rate: number): string => `${rate / 100}%`,
  /** The qualities that a recipe can bring: `str1` with the normal stone, `str2` with the better one. Rates are ten-thousandths. */
  GetWickedEquipRecipeRateStr: (normalQuality: number, normalRate: number, seniorQuality: number, seniorRate: number) => ({
    str1: rateText(normalQuality, normalRate),
    str2: rateText(seniorQuality, seniorRate),
  }),
};
