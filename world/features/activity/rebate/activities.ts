import { Act } from '#wire/Act';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { type Activity, daysFromSetOff } from '../frame/records';
import { wares } from '../packs/wares';

export const activities: Activity[] = [
  {
    id: Act.welcomeGift,
    title: 'Welcome Gift',
    schedule: daysFromSetOff(7),
    // The popup adds these to its items, so that what the package itself has brought stays visible.
    gainGroup: GainGroup.itemCompose,
    lines: [
      {
        goal: 68,
        goods: wares({ [Item.gold]: 200_000, [Item.breakthroughStone]: 300, [Item.recruitmentScroll]: 10, [Item.chestOfChoice]: 1 }),
        paidBy: 'itself',
      },
    ],
  },
  { id: Act.rebate, title: 'Diamond Rebate', schedule: daysFromSetOff(7) },
];
