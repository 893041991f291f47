import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import type { Goods } from '#world/content/FeatureContent';
import { idsOf } from '#world/content/ids';
import type { Entrance } from '../frame/calendar/Activity';
import { type Activity, everyDays } from '../frame/records';
import { wares } from '../packs/wares';

const ids = idsOf('activity', 51);

export const COMPASS_PACKS = 12201;
export const FIRST_EGG_PACKS = 10028;
/** Two heroes of the dark camp. */
export const HEROES = [106100, 100500];
const FIRST_PIECE = 2_000_000;
/** The item types of their eggs follow each other in this order. */
const ELEMENTS = ['Ember', 'Frost', 'Grove', 'Storm'];

interface Chain {
  readonly id: number;
  readonly title: string;
  readonly prices: readonly number[];
  readonly level: number;
  readonly goods: (price: number) => Goods;
  readonly daily?: boolean;
  readonly hero?: number;
  /** Given only for the first activity of a range. */
  readonly entrance?: Entrance;
}

const eggs = (element: number) => (price: number) =>
  wares({ [Item.gold]: 3000 * price, [Item.breakthroughStone]: 5 * price, [Item.emberEgg + element]: price / 6 });
const button = (name: string, look: Entrance['look']): Entrance => ({ name, look, order: 7 });

const chains: readonly Chain[] = [
  {
    id: COMPASS_PACKS,
    title: 'Needle Packs',
    prices: [6, 18, 30],
    level: 13,
    goods: (price) => wares({ [Item.compassNeedle]: price / 3, [Item.gold]: 3000 * price }),
    daily: true,
    entrance: button('Needles', ['sea', 'compass']),
  },
  {
    id: SpareAct.eudemonTiers,
    title: "Keeper's Packs",
    prices: [6, 12, 30],
    level: 14,
    goods: eggs(0),
    daily: true,
    entrance: button('Keeper', ['forest', 'dragon-head']),
  },
  ...ELEMENTS.slice(1).map((element, i) => ({
    id: FIRST_EGG_PACKS + i,
    title: `${element} Nest`,
    prices: [6, 12],
    level: 16,
    goods: eggs(i + 1),
    daily: true,
    entrance: i ? undefined : button('Nests', ['desert', 'cosmic-egg']),
  })),
  ...ELEMENTS.map((element, i) => ({
    id: SpareAct.firstElementTiers + i,
    title: `${element} Pack`,
    prices: [30, 60],
    level: 17,
    goods: eggs(i),
    entrance: i ? undefined : button('Elements', ['frost', 'triorb']),
  })),
  ...HEROES.map((hero, i) => ({
    id: SpareAct.firstHeroTiers + i,
    title: 'Call of the Dark',
    prices: [68, 128],
    level: 18,
    goods: (price: number) =>
      wares({ [Item.breakthroughStone]: 5 * price, [Item.heroExperience]: 2000 * price, [FIRST_PIECE + hero]: price < 100 ? 20 : 30 }),
    hero,
    entrance: i ? undefined : button('Dark', ['void', 'evil-moon']),
  })),
];

/** Each purchase lets the player claim the next line. Parameter 2 of a line is its package, and parameter 3 its hero. */
export const activities: Activity[] = chains.map(({ id, title, prices, level, goods, daily, hero, entrance }, n) => {
  const packs = prices.map((price, i) => ({ id: ids.gift(4 * n + i), price, daily }));
  const lines = packs.map((pack, i) => ({ goal: i + 1, title, goods: goods(pack.price), params: { 2: pack.id, 3: hero } }));
  return { id, title, schedule: everyDays(7), level, daily, packs, lines, entrance };
});
