import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { GOLD_TOUCH, TOUCH_TICKET, TouchPrivilege } from '#wire/GoldTouch';
import { type FeatureContent, hitBurst, idsOf, Page, shine } from '#world/content/kit';

const ids = idsOf('activity', 14);
const [STONE, SCROLL] = [104, 301];
/** The group of goals that no list shows. */
const UNLISTED = 31;
/** One percent in the unit of the privileges. */
const PERCENT = 100;

const CHESTS = [
  { touches: 2, goods: [STONE, 20] },
  { touches: 4, goods: [TOUCH_TICKET, 1] },
  { touches: 6, goods: [Attr.boundDiamonds, 80] },
  { touches: 8, goods: [SCROLL, 2] },
] as const;

export const content: FeatureContent = {
  functions: { [Func.goldTouch]: { name: 'Gold Touch', desc: 'Two hours of gold at a touch.', icon: 'gold-stack', level: 2 } },
  items: {
    [TOUCH_TICKET]: {
      name: 'Touch Ticket',
      quality: 4,
      page: Page.things,
      icon: 'ticket',
      desc: 'Pays for one gold touch.',
      to: Func.goldTouch,
    },
  },
  prices: { [GOLD_TOUCH]: [0, 20, 20, 40, 40, 60, 60, 100] },
  privileges: {
    [TouchPrivilege.limit]: (vip) => 4 + vip,
    [TouchPrivilege.doubleChance]: (vip) => PERCENT * (10 + 2 * vip),
    [TouchPrivilege.tripleChance]: (vip) => PERCENT * 2 * Math.floor(vip / 2),
  },
  packages: Object.fromEntries(CHESTS.map(({ touches, goods }) => [ids.gift(touches), [goods]])),
  goals: Object.fromEntries(
    CHESTS.map(({ touches }) => [
      ids.row(touches),
      { group: UNLISTED, counter: AchieveType.goldTouches, goal: touches, text: 'Touch gold {0} times', gift: ids.gift(touches) },
    ]),
  ),
  effects: () => ({
    ui_jinkuang: { show: shine('#ffe070') },
    ui_jinkuang1: { show: hitBurst('#ffd23c') },
    ui_jinkuang01: { show: hitBurst('#fff2b0') },
  }),
};
