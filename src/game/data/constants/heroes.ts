import { Func } from '#wire/Func';
import { MAIN_HERO_TYPE } from '../itemKinds';
import { byStep, lookup } from './lookup';

const rollBack = [100900, 100951, 100952, 100953, 100954, 100955, 100956];

/** Heroes, their bag, their growth and the crystal. Times are in milliseconds unless it says otherwise. */
export const heroConstants = {
  // Places in the hero bag: at first, for each extension, and at most.
  BAG_HERO_DEF_NUM: 100,
  BAG_HERO_ADD_NUM: 10,
  BAG_HERO_MAX_NUM: 500,

  /** Heads that new roles choose from. */
  COMMON_HEAD: [100110, MAIN_HERO_TYPE] as readonly number[],
  /** The main hero's look by quality. */
  GetHeroLookFaceByQua: (_quality: number): number => MAIN_HERO_TYPE,

  /** How often the pressed level-up button raises a hero. */
  CARD_LEV_UP_TRANSLATE: 200,
  /** Team level from which one step can be several levels. */
  CARD_LEAPING_LEV_UP_LIMIT_LEV: 30,
  /** The lines that rise when attributes grow, and where they start, by what raised them. */
  FLY_ATTR_TIME: 1500,
  FLY_ATTR_START_Y: [0, 40, 0, 40, 60] as readonly number[],
  /** In diamonds. */
  RESET_CARD_COST: 20,
  /** Ways to grow that the "become stronger" window lists. */
  GetStrongerGetWays: (): readonly number[] => [
    Func.heroList,
    Func.heroStarUp,
    Func.equipCompound,
    Func.recruitment,
    Func.heroTalents,
    Func.runeSlot1,
    Func.eudemons,
  ],

  /** What heroes of a camp give back, by camp. */
  GetCardRollBack: lookup(rollBack, 0),
  NO_CARD_IMG_SHOW: rollBack as readonly number[],
  SWAP_CARD_MIN_STAR: 8,
  SWITCH_CARD_MIN_STAR: 10,
  /** In diamonds. */
  SWITCH_COST_NUM: 1000,
  /** Points that bring a fallen hero back, by star. */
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

  // The crystal: slots at first and at most, and the guardians that carry it.
  CRYSTAL_BASIC_NUM: 5,
  CRYSTAL_SLOT_MAX: 50,
  CRYSTAL_GUARDIAN_NUM: 5,
  CRYSTAL_EXTRA_LOCKING_ALPHA: 0.5,
  CRYSTAL_SLOT_UNLOCK_ALPHA_STAY: 500,
  CRYSTAL_UNLOCK_EFFECT_DEVIATION_X: 0,
  CRYSTAL_UNLOCK_EFFECT_DEVIATION_Y: 0,
  /** In diamonds. */
  CRYSTAL_SPEEDUP_COOL_COST_PER_HOUR: 10,
  /** In seconds. */
  CRYSTAL_UNLOAD_CONFIRM_DELAY: 3,
  /** How long the message stays, and how long it fades. */
  CRYSTAL_SET_SUCCESS_CLOSE_DELAY: [1500, 500] as readonly [number, number],
  /** A text about the level that the crystal has reached; most levels have none. */
  GetCrtstalDesc: (_level: number): number | undefined => undefined,
  CRYSTAL_GUARDIAN_STAR_EFFECT_OX: -5,
  CRYSTAL_GUARDIAN_STAR_EFFECT_OY: 35,
  CRYSTAL_GUARDIAN_STAR_EFFECT_EXTRA_SCALE_X: 0.7,
  CRYSTAL_GUARDIAN_STAR_EFFECT_EXTRA_SCALE_Y: 0.7,
  DAILY_BATTLE_TOUCH_A_MODEL_MOVEMENT_DURATION: 500,

  // Talents.
  GetTalentExp: lookup({ 61: 5000, 62: 1000, 63: 500, 64: 100, 65: 20 }, 0),
  /** Laps that the experience bar runs at most. */
  TALENT_UP_LEV_MAX_SHOW: 3,
  /** Talents that only serve to raise others. */
  Material_Talent: [40001, 40002, 40003] as readonly number[],
  GetMasterShowColor: (_value: number): number => 0xfff6d8,
  /** Chips of a random hero, by camp. */
  RAND_CARD_CHIP: {
    1: [2001, 2011],
    2: [2002, 2012],
    3: [2003, 2013],
    4: [2004, 2014],
    5: [2005, 2015],
    6: [2006, 2016],
  } as Readonly<Record<number, readonly number[]>>,
};
