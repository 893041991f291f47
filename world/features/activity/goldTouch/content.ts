import { AchieveType } from '#wire/AchieveType';
import { BuyType } from '#wire/BuyType';
import { Func } from '#wire/Func';
import { TouchPrivilege } from '#wire/GoldTouch';
import { Item } from '#wire/Item';
import { type FeatureContent, hitBurst, idsOf, Page, shine } from '#world/content/kit';

const ids = idsOf('activity', 14);
/** The group of goals that no list shows. */
const UNLISTED = 31;
/** One percent in the unit of the privileges. */
const PERCENT = 100;

const CHESTS = [
  { touches: 2, goods: [Item.breakthroughStone, 20] },
  { touches: 4, goods: [Item.touchTicket, 1] },
  { touches: 6, goods: [Item.boundDiamonds, 80] },
  { touches: 8, goods: [Item.recruitmentScroll, 2] },
] as const;

export const content: FeatureContent = {
  functions: { [Func.goldTouch]: { name: 'Gold Touch', desc: 'Two hours of gold at a touch.', icon: 'gold-stack', level: 3 } },
  items: {
    [Item.touchTicket]: {
      name: 'Touch Ticket',
      quality: 4,
      page: Page.things,
      icon: 'ticket',
      desc: 'Pays for one gold touch.',
      to: Func.goldTouch,
    },
  },
  prices: { [BuyType.goldTouch]: [0, 20, 20, 40, 40, 60, 60, 100] },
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
