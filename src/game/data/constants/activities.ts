import { Func } from '#wire/Func';
import { lookup } from './lookup';

/** What the tags of the first week lead to; each day also has "Bonus" before and "Pack" behind. */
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

/** The number of the picture of each guide page that comes again and again. */
const loopWelfareLook = lookup({ 655: 1, 656: 2, 657: 3, 673: 4, 679: 5, 2560: 7, 101000069: 8 }, 1);

/** The label of one of a day's four tags in the four-week event; days run from 1 to 28. */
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
  /** The carnival's last button and its text, by variant. */
  GetActDayBtnIcon: (variant: number): string => `ywwd170_8_${(variant % 3) + 1}_png`,
  GetActDayDesc: lookup(
    {
      0: 'Seven days, seven great gifts',
      1: 'A new week, new gifts',
      2: 'The feast goes on',
      3: 'The last and the greatest gifts',
    },
    '',
  ),
  /** The picture of an activity that comes again and again, and the group of its page that goes with it. */
  GetActLoopWelfareSrc: (activity: number): string => `yw111_${loopWelfareLook(activity)}_jpg`,
  GetActLoopWelfareSrcGroup: (activity: number): string => `yw111_${loopWelfareLook(activity)}`,
  /** The hero challenge's ground and decoration, by cycle. */
  GET_HERO_CHALLENG_BG: (cycle: number): string => `yw169_${Math.max(cycle, 0) + 1}_jpg`,
  GET_HERO_CHALLENG_BG_GROUP: (cycle: number): string => `yw169_${Math.max(cycle, 0) + 1}`,

  /** The function behind each kind of activity window. */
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
  /** Activities that the client runs by itself. */
  IsLocalActivity: (activity: number): boolean => activity >= 101000000 && activity <= 101999999,
  /** The level gifts' entrance is there. */
  ACTIVITY_LEVEL_GIFT_OPEN: true,
  /** Team level from which the first zero-price offer shows its dot. */
  ACT_ZERORMB_280_BUY_LEV: 10,

  GetRewardOrder: lookup(passes, { icon: '', banner: '', pic: '', name: '' }),
  GET_WISH_FIGHT_IMG: { LEFT: 'ywbg387_12_png', RIGHT: 'ywbg855_1_png', BG: 'yw008_20_jpg' },
  GET_CYCLE_FIGHT_IMG: { LEFT: 'ywwd066_36_png', RIGHT: 'ywbg575_2_png', BG: 'yw008_14_1_jpg' },

  /** Daily points that fill the activity bar. */
  GetDailyMaxVal: (): number => 100,
  // Today's recharge that adds a second reward to a sign-in, and to one for a missed day.
  SiGN_GETMORE_RMB: 0,
  RESiGN_GETMORE_RMB: 60,
  /** Minutes of idle gold in one gold touch. */
  SACRIFICE_TIME: 120,

  // The blessing raffle: who may join, from when to when (HHMM), and the seconds between two names of the list.
  MS_BLESSING_SVIP: 1,
  MS_BLESSING_TIME: [1000, 2200] as readonly number[],
  MS_BLESSING_LOG_WAIT_TIME: 3,

  // The eudemon arena's offer: tenths off, and how long it shows its dot.
  EudemonArenaBuyToDisCount: lookup({ 0: 7, 1: 5, 2: 3 }, 0),
  EudemonArenaBuyFlagTimes: 3,

  /** Team levels up to which the open-server boss keeps its first looks. */
  OPEN_SERVER_BOSS_STYLE_Lev: [6, 13, 20] as readonly number[],
  OPEN_SERVER_BOSS_STYLE: [1, 2, 3].map((n) => ({ Img: `ywbg796_${n}_png`, Font: `ywmf103_${n}_fnt` })) as readonly {
    Img: string;
    Font: string;
  }[],
};
