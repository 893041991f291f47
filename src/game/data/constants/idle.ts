import { lookup } from './lookup';

const minutes = {
  500: 120,
  510: 120,
  520: 120,
  540: 120,
  531: 240,
  501: 360,
  511: 360,
  521: 360,
  502: 1440,
  512: 1440,
  522: 1440,
};

/** Income while the player is away, and the rewards that fly over the screen. Times are in milliseconds, bonuses in ten-thousandths. */
export const idleConstants = {
  /** Minutes of income in one such item. */
  GetOffineItem2Time: lookup(minutes, 0),
  /** Minutes of income in one quick fight. */
  RAPID_FIGHT_TIME: 120,
  /** Minutes by which the month card makes the chest larger. */
  MONTH_CARD_OFFLINE_MINUTES: 240,
  MONTH_CARD_OFFLINE_REWARD: 1000,
  FOREVER_CARD_OFFLINE_REWARD: 1000,
  FOREVER_CARD_ONLINE_REWARD: 1000,
  RUVEL_VIP_OFFLINE_REWARD: 500,

  // The window of the income: things appear one after another, and the list follows them.
  SHOW_OFFLINE_DELAY: 500,
  OFFLINE_ITEM_FIRST_ITEM_MOMENT: 300,
  OFFLINE_ITEM_SHOW_SPACE: 80,
  OFFLINE_LIST_ROW_ITEM_NUM: 5,
  OFFLINE_LIST_TO_BOTTOM_DURATION: 300,
  OFFLINE_EXP_CHG_TWEEN_DELAY: 300,
  OFFLINE_EXP_CHG_TWEEN_DURATION: 1000,
  TEAM_LEV_UP_SHOWING_DELAY: 500,

  // The same for other rewards.
  FLYGET2_ITEM_FIRST_ITEM_MOMENT: 300,
  FLYGET2_ITEM_SHOW_SPACE: 120,
  FLYGET2_LIST_TO_BOTTOM_DURATION: 400,

  // What flies to the counters at the top.
  /** Icons of some things; of all others one flies, and only so many of them. */
  FlY_OFFLINE_MULTIPLY_MAP: { 3: 5, 100: 5, 101: 8 } as Readonly<Record<number, number>>,
  FLY_OFFLINE_MAX_ITEMTYPE: 6,
  FLY_OFFLINE_BORN_X: 0,
  FLY_OFFLINE_BORN_Y: 54,
  FLY_OFFLINE_FINAL_SCALE: 0.5,
  FLY_OFFLINE_ITEM_LAST: 600,
  FLY_OFFLINE_LAST_MIN: 500,
  FLY_OFFLINE_LAST_MAX: 800,
  /** How the flight speeds up, as parts of its time. */
  FLY_OFFLINE_EASE_PARAS: [0.2, 0.6] as readonly number[],
  /** How far its way bends: pixels from and to, degrees from and to. */
  FLY_OFFLINE_CPOINT_PARS: [80, 200, 20, 60] as readonly number[],

  /** Scale and time of the pulse with which a counter takes in what lands on it: 1 head, 2 gold, 3 diamonds, 4 voyages. */
  GetOfflineAniParams: lookup<readonly number[], readonly number[]>({ 1: [1.1, 100], 2: [1.2, 100], 3: [1.2, 100], 4: [1.1, 100] }, []),

  // Notices of reached goals: they rise, stay and fade.
  FLYACHIEVE_TO_TOP: 300,
  FLYACHIEVE_STAY_TIME: 2000,
  FLYACHIEVE_FADE_TIME: 300,
  /** Pixels from the upper edge of the screen. */
  FLYACHIEVE_TO_TOP_PIXEL: 180,
  FLYACHIEVE_MULTI_WND_OPEN_DELAY: 600,
};
