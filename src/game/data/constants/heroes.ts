import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MAIN_HERO_TYPE } from '../itemKinds';
import { byStep, lookup } from './lookup';

const rollBack = [100900, 100951, 100952, 100953, 100954, 100955, 100956];

/** Heroes, their bag, their growth and the crystal. Times are in milliseconds unless it says otherwise. */
export const heroConstants = {
  // Size of the hero bag: at the start, added by each extension, and at most.
  BAG_HERO_DEF_NUM: 100,
  BAG_HERO_ADD_NUM: 10,
  BAG_HERO_MAX_NUM: 500,

  /** The portraits that a new player can choose from. */
  COMMON_HEAD: [100110, MAIN_HERO_TYPE] as readonly number[],
  /** The look of the player's main hero, by his quality. */
  GetHeroLookFaceByQua: (_quality: number): number => MAIN_HERO_TYPE,

  /** While the level-up button is held, it repeats after this time. */
  CARD_LEV_UP_TRANSLATE: 200,
  /** Team level from which one tap can raise a hero by several levels. */
  CARD_LEAPING_LEV_UP_LIMIT_LEV: 30,
  // The lines that float up when attributes grow ("Attack+48"): their time, and their start by what raised the attributes.
  FLY_ATTR_TIME: 1500,
  FLY_ATTR_START_Y: [0, -10, 0, 40, 60] as readonly number[],
  /** The price of resetting a hero, in diamonds. */
  RESET_CARD_COST: 20,
  /** What the "Stronger" window suggests. */
  GetStrongerGetWays: (): readonly number[] => [
    Func.heroList,
    Func.heroStarUp,
    Func.equipCompound,
    Func.recruitment,
    Func.heroTalents,
    Func.runeSlot1,
    Func.eudemons,
  ],

  /** The placeholder that stands for any hero of a camp; 0 is for a hero of any camp. */
  GetCardRollBack: lookup(rollBack, 0),
  NO_CARD_IMG_SHOW: rollBack as readonly number[],
  SWAP_CARD_MIN_STAR: 8,
  SWITCH_CARD_MIN_STAR: 10,
  /** The price of exchanging a hero, in diamonds. */
  SWITCH_COST_NUM: 1000,
  /** The points that reviving a fallen hero costs, by his star. */
  RECOVER_HERO_ITEM_COST: byStep(
    [
      [0, 1],
      [7, 2],
      [9, 3],
      [11, 5],
      [13, 8],
    ],
    0,
  ),

  // The crystal: its slots at the start and at most, and the number of guardians whose level it shares.
  CRYSTAL_BASIC_NUM: 5,
  CRYSTAL_SLOT_MAX: 50,
  CRYSTAL_GUARDIAN_NUM: 5,
  CRYSTAL_EXTRA_LOCKING_ALPHA: 0.5,
  CRYSTAL_SLOT_UNLOCK_ALPHA_STAY: 500,
  CRYSTAL_UNLOCK_EFFECT_DEVIATION_X: 0,
  CRYSTAL_UNLOCK_EFFECT_DEVIATION_Y: 0,
  /** The price of ending a slot's cool-down at once, in diamonds for each hour left. */
  CRYSTAL_SPEEDUP_COOL_COST_PER_HOUR: 10,
  /** Seconds before the player can confirm that he takes a hero out. */
  CRYSTAL_UNLOAD_CONFIRM_DELAY: 3,
  /** How long the success message stays, and how long it takes to fade. */
  CRYSTAL_SET_SUCCESS_CLOSE_DELAY: [1500, 500] as readonly [number, number],
  /** The id of a text that comments on the crystal's level, if it has one. */
  GetCrtstalDesc: (_level: number): number | undefined => undefined,
  CRYSTAL_GUARDIAN_STAR_EFFECT_OX: -5,
  CRYSTAL_GUARDIAN_STAR_EFFECT_OY: 35,
  CRYSTAL_GUARDIAN_STAR_EFFECT_EXTRA_SCALE_X: 0.7,
  CRYSTAL_GUARDIAN_STAR_EFFECT_EXTRA_SCALE_Y: 0.7,
  DAILY_BATTLE_TOUCH_A_MODEL_MOVEMENT_DURATION: 500,

  // Talents. `GetTalentExp` is the experience that a talent gives as material, by its kind.
  GetTalentExp: lookup(
    { [Item.talentCodex]: 5000, [Item.talentTome]: 1000, [Item.talentBook]: 500, [Item.talentScroll]: 100, [Item.talentNote]: 20 },
    0,
  ),
  /** How often the experience bar fills at most, however many levels are gained. */
  TALENT_UP_LEV_MAX_SHOW: 3,
  /** Talents that cannot be learned and only serve as material. */
  Material_Talent: [40001, 40002, 40003] as readonly number[],
  GetMasterShowColor: (_value: number): number => 0xfff6d8,
  /** The fragments of a random hero, by camp. */
  RAND_CARD_CHIP: {
    1: [2001, 2011],
    2: [2002, 2012],
    3: [2003, 2013],
    4: [2004, 2014],
    5: [2005, 2015],
    6: [2006, 2016],
  } as Readonly<Record<number, readonly number[]>>,
};
