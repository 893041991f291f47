import type { TextRun } from '#platform/text/TextRun';
import { lookup } from './lookup';
import { qualityConstants } from './quality';

/** First equipment of each profession; the slots follow on each other. */
const defaultEquip = lookup({ 1: 21001, 2: 21005, 3: 21009, 4: 21013 }, 0);

const rateText = (quality: number, rate: number): TextRun[] => [
  { text: `${qualityConstants.GetWickedEquipQuaName(quality)} ${rate / 100}%` },
];

/** Equipment, runes and gems. Times are in milliseconds. */
export const equipmentConstants = {
  // Places in the equipment bag: at first, for each extension, and at most.
  BAG_EQUIP_DEF_NUM: 200,
  BAG_EQUIP_ADD_NUM: 10,
  BAG_EQUIP_MAX_NUM: 600,

  EQUIP_COMPOUND_SHOW_RESULT_DELAY: 800,
  /** What an empty slot offers to look for, where the player has nothing that fits. */
  GetHeroMainDefaultEquip: (profession: number, position: number): number => {
    const first = defaultEquip(profession);
    return first && position >= 1 && position <= 4 ? first + position - 1 : 0;
  },
  HeroMainDefaultRune: 30001,
  /** The highest star of a gem. */
  GM_MAX_STAR: 10,

  // The camp of new equipment rolls for a while.
  RAND_EQUIP_CAMP_TOTAL_TIME: 2000,
  RAND_EQUIP_CAMP_SIGNLE_TIME: 150,
  RAND_EQUIP_CAMP_WAIT_TIME: 800,

  /** The success of washing a rune, from ten-thousandths. */
  GET_RUNE_WASH_RATE_DESC: (rate: number): string => `${rate / 100}%`,
  /** What a recipe brings: made normally, and made with the better stone. Rates are ten-thousandths. */
  GetWickedEquipRecipeRateStr: (normalQuality: number, normalRate: number, seniorQuality: number, seniorRate: number) => ({
    str1: rateText(normalQuality, normalRate),
    str2: rateText(seniorQuality, seniorRate),
  }),
};
