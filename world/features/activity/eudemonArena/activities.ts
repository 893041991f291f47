import { ARENA_WELFARE, DAILY_PACKS, FIGHT_ORDER, SPECIAL_PRICE } from '#game/ui/activity/eudemonArena/arenaActs';
import { Act } from '#wire/Act';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { UserRecord } from '#wire/UserRecord';
import { idsOf } from '#world/content/ids';
import { type Activity, everyDays, Hub, type Pack, type Tab } from '../frame/records';

export const ids = idsOf('activity', 85);

/** The kind of eudemon that can be entered, and its group. */
export const EMBERWING = 800001;
export const ARENA_GROUP = 1;
/** The batch of the rewards by place. */
export const ARENA_BATCH = 1;
export const SPECIAL_GIFT = ids.gift(1);
const ORDER_PACK: Pack = { id: ids.gift(2), price: 68, name: 'Eudemon Order' };
export const DAY_PACKS: readonly Pack[] = Array.from({ length: 7 }, (_, day) => ({
  id: ids.gift(10 + day),
  price: 6,
  name: `Arena Pack ${day + 1}`,
}));

type More = Partial<Activity> & Pick<Tab, 'getway'>;

const page = (id: number, title: string, look: Tab['look'], order: number, { getway, ...more }: More = {}): Activity => ({
  id,
  title,
  schedule: everyDays(7),
  tab: { group: Hub.eudemonArena, look, order, getway },
  ...more,
});

export const activities: Activity[] = [
  page(Act.eudemonArena, 'Eudemon Arena', ['ember', 'dragon-head'], -5, { params: { 3: ARENA_GROUP, 4: ARENA_BATCH } }),
  page(FIGHT_ORDER, 'Eudemon Order', ['gold', 'scroll-unfurled'], -4, {
    record: UserRecord.eudemonFightOrder,
    params: { 2: ORDER_PACK.id },
    packs: [ORDER_PACK],
  }),
  page(SPECIAL_PRICE, 'Special Price', ['rose', 'price-tag'], -3, {
    // Its red dot shows as long as he has the diamonds, which a newcomer saves.
    level: 50,
    params: { 2: SPECIAL_GIFT },
  }),
  page(DAILY_PACKS, 'Arena Packs', ['sea', 'present'], -2, {
    claimedDaily: true,
    packs: DAY_PACKS,
    lines: DAY_PACKS.map(({ id }, day) => ({
      goal: day + 1,
      params: { 2: id },
      goods: [
        [Item.emberEgg, 2 + day],
        [Item.smithsHammer, 2 + day],
      ],
    })),
  }),
  page(ARENA_WELFARE, 'Boss Bonus', ['night', 'daemon-skull'], -1, { getway: Func.guildBoss }),
];
