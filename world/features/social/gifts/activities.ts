import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import type { Goods } from '#world/content/FeatureContent';
import { type Activity, type ActivityFile, always, whenSetOff } from '#world/features/activity/frame/records';

const [STONE, HERO_EXP, SCROLL] = [104, 300, 301];
export const [FOLLOW, GUIDE, AUTHORISATION, SUBSCRIPTION, DESKTOP] = [310, 313, 314, 317, 318];
const YEAR_HOURS = 365 * 24;

const gift = (id: number, title: string, goods: Goods, schedule = always): Activity => ({ id, title, schedule, lines: [{ goods }] });

export const activities: Activity[] = [
  gift(FOLLOW, 'Follow Us', [
    [Attr.boundDiamonds, 100],
    [SCROLL, 2],
    [Attr.gold, 50_000],
  ]),
  gift(GUIDE, 'Find Us Again', [
    [Attr.boundDiamonds, 50],
    [HERO_EXP, 20_000],
  ]),
  gift(
    AUTHORISATION,
    'Be Yourself',
    [
      [Attr.boundDiamonds, 80],
      [SCROLL, 1],
    ],
    whenSetOff(YEAR_HOURS),
  ),
  gift(SUBSCRIPTION, 'Stay in Touch', [
    [Attr.boundDiamonds, 60],
    [STONE, 30],
  ]),
  gift(DESKTOP, 'One Tap Away', [
    [Attr.boundDiamonds, 70],
    [Attr.gold, 30_000],
    [STONE, 20],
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
