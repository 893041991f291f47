import { Func } from '#wire/Func';
import { lookup } from './lookup';

/** The first week's two middle tabs a day. The first tab is always "Bonus", the fourth always "Pack". */
const firstWeek: Record<number, readonly [string, string]> = {
  1: ['Adventure', 'Hero Summoning'],
  2: ["King's Trial", 'Fast Reward'],
  3: ['Tower of Destiny', 'Soul Stone Craft'],
  4: ['Adventure', 'Arena'],
  5: ['Dream Adventure', 'Guild Trial'],
  6: ['Arcane Loot', 'Arcane Craft'],
  7: ['Tower of Destiny', 'Team Development'],
};
const laterWeeks = ['Claim', 'Achievement Gift', 'Active Points', 'Benefit Pack'];

/** Picture numbers of the recurring welfare activities, by activity id. */
const loopWelfareLook = lookup({ 655: 1, 656: 2, 657: 3, 673: 4, 679: 5, 2560: 7, 101000069: 8 }, 1);

/** The label of tab 1 to 4 on a day (1 to 28) of the four-week carnival. `week` counts from 0. */
function GetActDayTag(week: number, day: number, tag: number): string {
  if (week < 0 || week > 3 || Math.ceil(day / 7) !== week + 1) return '';
  const tags = week === 0 ? ['Bonus', ...(firstWeek[day] ?? []), 'Pack'] : laterWeeks;
  return tags[tag - 1] ?? '';
}

const passes = {
  1: { icon: 'ywwd066_37_png', banner: 'yw008_14_jpg', pic: 'ywbg575_1_png', name: 'Royal Pass' },
  2: { icon: 'ywwd066_36_png', banner: 'yw008_15_jpg', pic: 'ywbg575_2_png', name: 'Destiny Pass' },
};

/** Activities, events and passes. */
export const activityConstants = {
  GetActDayTag,
  /** The icon of the carnival's last button, by carnival variant. */
  GetActDayBtnIcon: (variant: number): string => `ywwd170_9_${(variant % 3) + 1}_png`,
  GetActDayDesc: lookup(
    {
      0: 'Seven days, seven great gifts',
      1: 'A new week, new gifts',
      2: 'The feast goes on',
      3: 'The last and the greatest gifts',
    },
    '',
  ),
  /** The picture of a recurring welfare activity, and the resource group that holds it: 656 gives "yw111_2_jpg" and "yw111_2". */
  GetActLoopWelfareSrc: (activity: number): string => `yw111_${loopWelfareLook(activity)}_jpg`,
  GetActLoopWelfareSrcGroup: (activity: number): string => `yw111_${loopWelfareLook(activity)}`,
  /** The hero challenge's background, and the resource group that holds it. `cycle` counts the times it has run, from 0. */
  GET_HERO_CHALLENG_BG: (cycle: number): string => `yw169_${Math.max(cycle, 0) + 1}_jpg`,
  GET_HERO_CHALLENG_BG_GROUP: (cycle: number): string => `yw169_${Math.max(cycle, 0) + 1}`,

  /** The function that opens each activity window, by the window's kind. */
  ACT_WND_GETWAY: {
    0: Func.activityHub,
    2: Func.activityHubGroup2,
    12: Func.activityHubGroup12,
    13: Func.activityHubGroup13,
    14: Func.activityHubGroup14,
    15: Func.activityHubGroup15,
    16: Func.activityHubGroup16,
    17: Func.activityHubGroup17,
  } as Readonly<Record<number, number>>,
  /** Whether the client made up this activity itself; the server knows nothing of those ids. */
  IsLocalActivity: (activity: number): boolean => activity >= 101000000 && activity <= 101999999,
  /** Below this team level, the server tells the progress in an activity only if the client asks for it. */
  LOGIN_SEND_ACTIVITY_LEV: 18,
  /** Whether the level gifts have an entrance. */
  ACTIVITY_LEVEL_GIFT_OPEN: true,
  /** Team level from which the first free offer (price 0) shows its red dot. */
  ACT_ZERORMB_280_BUY_LEV: 10,

  GetRewardOrder: lookup(passes, { icon: '', banner: '', pic: '', name: '' }),
  GET_WISH_FIGHT_IMG: { LEFT: 'ywbg387_12_png', RIGHT: 'ywbg855_1_png', BG: 'yw008_20_jpg' },
  GET_CYCLE_FIGHT_IMG: { LEFT: 'ywwd066_36_png', RIGHT: 'ywbg575_2_png', BG: 'yw008_14_1_jpg' },

  /** The daily activity points at which the progress bar is full. */
  GetDailyMaxVal: (): number => 100,
  // The sum that a player must have paid today to get a second reward for signing in, and for making up a missed day.
  SiGN_GETMORE_RMB: 0,
  RESiGN_GETMORE_RMB: 60,
  /** How many minutes of idle income one gold touch gives in gold. */
  SACRIFICE_TIME: 120,

  // The blessing raffle: the VIP level needed to join, its opening hours (HHMM), and the seconds between two names in the ticker.
  MS_BLESSING_SVIP: 1,
  MS_BLESSING_TIME: [1000, 2200] as readonly number[],
  MS_BLESSING_LOG_WAIT_TIME: 3,

  // The eudemon arena's offer. The discount is in tenths, by purchases made: 7 is 70 % off. The dot shows for the first purchases only.
  EudemonArenaBuyToDisCount: lookup({ 0: 7, 1: 5, 2: 3 }, 0),
  EudemonArenaBuyFlagTimes: 3,

  /** The open-server boss has three looks: the first up to team level 6, the second up to 13, the third up to 20. */
  OPEN_SERVER_BOSS_STYLE_Lev: [6, 13, 20] as readonly number[],
  OPEN_SERVER_BOSS_STYLE: [1, 2, 3].map((n) => ({ Img: `ywbg796_${n}_png`, Font: `ywmf103_${n}_fnt` })) as readonly {
    Img: string;
    Font: string;
  }[],
};
