import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { Goods } from '#world/content/FeatureContent';
import { type Activity, type ActivityFile, always, whenSetOff } from '#world/features/activity/frame/records';

export const FOLLOW = 310;
export const GUIDE = 313;
export const AUTHORISATION = 314;
const SUBSCRIPTION = 317;
const DESKTOP = 318;
const YEAR_HOURS = 365 * 24;

const gift = (id: number, title: string, goods: Goods, schedule = always): Activity => ({ id, title, schedule, lines: [{ goods }] });

export const activities: Activity[] = [
  gift(FOLLOW, 'Follow Us', [
    [Item.boundDiamonds, 100],
    [Item.recruitmentScroll, 2],
    [Item.gold, 50_000],
  ]),
  gift(GUIDE, 'Find Us Again', [
    [Item.boundDiamonds, 50],
    [Item.heroExperience, 20_000],
  ]),
  gift(
    AUTHORISATION,
    'Be Yourself',
    [
      [Item.boundDiamonds, 80],
      [Item.recruitmentScroll, 1],
    ],
    whenSetOff(YEAR_HOURS),
  ),
  gift(SUBSCRIPTION, 'Stay in Touch', [
    [Item.boundDiamonds, 60],
    [Item.breakthroughStone, 30],
  ]),
  gift(DESKTOP, 'One Tap Away', [
    [Item.boundDiamonds, 70],
    [Item.gold, 30_000],
    [Item.breakthroughStone, 20],
  ]),
];

/** These entrances come after those of the events, so that they are the first ones hidden in a folded list. */
const order = 80;

export const entrances: ActivityFile['entrances'] = [
  { func: Func.followAccount, name: 'Follow', look: ['rose', 'hearts'], order },
  { func: Func.followPage, name: 'Keep', look: ['dusk', 'bookmark'], order },
  { func: Func.miniGameGuide, name: 'Guide', look: ['sea', 'compass'], order },
  { func: Func.authorisationGift, name: 'Profile', look: ['forest', 'id-card'], order },
  { func: Func.subscriptionGift, name: 'Remind', look: ['gold', 'ringing-bell'], order },
  { func: Func.shortcutGift, name: 'Desktop', look: ['frost', 'smartphone'], order },
  { func: Func.appShortcutGift, name: 'App', look: ['void', 'cloud-download'], order },
];
