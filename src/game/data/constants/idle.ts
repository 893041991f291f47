import { Item } from '#wire/Item';
import { lookup } from './lookup';

const minutes = {
  [Item.twoHoursOfGold]: 120,
  [Item.twoHoursOfLearning]: 120,
  520: 120,
  [Item.chestOfTheRoad]: 120,
  531: 240,
  [Item.sixHoursOfGold]: 360,
  [Item.sixHoursOfLearning]: 360,
  521: 360,
  [Item.aDayOfGold]: 1440,
  512: 1440,
  522: 1440,
};

/** Offline income, and the rewards that fly across the screen. Times are in milliseconds, bonuses in ten-thousandths. */
export const idleConstants = {
  /** How many minutes of idle income an item is worth, by item type. */
  GetOffineItem2Time: lookup(minutes, 0),
  /** How many minutes of idle income a quick fight brings. */
  RAPID_FIGHT_TIME: 120,
  /** How many minutes longer the chest collects income with the month card. */
  MONTH_CARD_OFFLINE_MINUTES: 240,
  MONTH_CARD_OFFLINE_REWARD: 1000,
  FOREVER_CARD_OFFLINE_REWARD: 1000,
  FOREVER_CARD_ONLINE_REWARD: 1000,
  RUVEL_VIP_OFFLINE_REWARD: 500,

  // The offline income window: items appear one after another, and the list scrolls along.
  SHOW_OFFLINE_DELAY: 500,
  OFFLINE_ITEM_FIRST_ITEM_MOMENT: 300,
  OFFLINE_ITEM_SHOW_SPACE: 80,
  OFFLINE_LIST_ROW_ITEM_NUM: 5,
  OFFLINE_LIST_TO_BOTTOM_DURATION: 300,
  OFFLINE_EXP_CHG_TWEEN_DELAY: 300,
  OFFLINE_EXP_CHG_TWEEN_DURATION: 1000,
  TEAM_LEV_UP_SHOWING_DELAY: 500,

  // The same for the general reward window.
  FLYGET2_ITEM_FIRST_ITEM_MOMENT: 300,
  FLYGET2_ITEM_SHOW_SPACE: 120,
  FLYGET2_LIST_TO_BOTTOM_DURATION: 400,

  // Rewards that fly to the counters at the top of the screen.
  /** How many icons fly, by item type; of every other type a single one, for at most `FLY_OFFLINE_MAX_ITEMTYPE` types. */
  FlY_OFFLINE_MULTIPLY_MAP: { [Item.teamExperience]: 5, [Item.diamonds]: 5, [Item.gold]: 8 } as Readonly<Record<number, number>>,
  FLY_OFFLINE_MAX_ITEMTYPE: 6,
  FLY_OFFLINE_BORN_X: 0,
  FLY_OFFLINE_BORN_Y: 54,
  FLY_OFFLINE_FINAL_SCALE: 0.5,
  FLY_OFFLINE_ITEM_LAST: 600,
  FLY_OFFLINE_LAST_MIN: 500,
  FLY_OFFLINE_LAST_MAX: 800,
  /** The easing of the flight: the shares of its time at which it speeds up and slows down. */
  FLY_OFFLINE_EASE_PARAS: [0.2, 0.6] as readonly number[],
  /** How far a flight's path can bend: least and most pixels, least and most degrees. */
  FLY_OFFLINE_CPOINT_PARS: [80, 200, 20, 60] as readonly number[],

  /** The pulse of a counter when something lands on it, as scale and duration: 1 portrait, 2 gold, 3 diamonds, 4 voyages. */
  GetOfflineAniParams: lookup<readonly number[], readonly number[]>({ 1: [1.1, 100], 2: [1.2, 100], 3: [1.2, 100], 4: [1.1, 100] }, []),

  // Notices of reached achievements: they slide in, stay and fade.
  FLYACHIEVE_TO_TOP: 300,
  FLYACHIEVE_STAY_TIME: 2000,
  FLYACHIEVE_FADE_TIME: 300,
  /** Distance of the notice from the top of the screen, in pixels. */
  FLYACHIEVE_TO_TOP_PIXEL: 0,
  FLYACHIEVE_MULTI_WND_OPEN_DELAY: 600,
};
