/** The groups of tabs for activities. The entrance of a group is shown while one of its activities is open. */
export const Hub = {
  // These are in the city's list.
  /** For activities that are always open: sign-in, cards and notices. */
  welfare: 0,
  /** For tasks and login days. */
  events: 1,
  draws: 3,
  /** The tab that ends last comes first. The entrance is that of the function for time-limited packs. */
  limitedPacks: 4,
  /** For rankings and bosses. */
  contests: 5,
  packs: 11,
  /** The tabs show portraits. The entrance is that of the function for breach offers. */
  heroOffers: 7,
  /** For rewards for recharging. */
  rebates: 8,
  /** For passes and funds. */
  passes: 9,
  weekend: 10,
  spring: 31,

  // These have a house or a button in the city.
  holiday: 17,
  festival: 18,
  eudemonArena: 24,
  eudemonShop: 25,
  monthFunds: 26,

  /** No window shows this group. Its rows only say where the "Go" button of a task leads. */
  unlisted: 40,

  // Combo groups open with the icon beside the map. Their tabs show text, and there is room for three or four.
  dailyDeals: 100,
  orders: 101,
  funds: 102,
  goals: 103,

  // Cyclic groups have their own icon.
  cyclicTotals: 200,
  cyclicDaily: 201,
} as const;

/** The team levels from which players get the activities of a group. They differ, so that new things come with each level. */
const LEVELS: Readonly<Record<number, number>> = {
  [Hub.events]: 5,
  [Hub.orders]: 6,
  [Hub.draws]: 11,
  [Hub.contests]: 8,
  [Hub.packs]: 9,
  [Hub.cyclicTotals]: 9,
  [Hub.cyclicDaily]: 9,
  [Hub.rebates]: 10,
  [Hub.passes]: 10,
  [Hub.weekend]: 10,
  [Hub.spring]: 10,
  [Hub.eudemonArena]: 10,
  [Hub.eudemonShop]: 10,
  [Hub.dailyDeals]: 10,
  [Hub.funds]: 10,
  [Hub.goals]: 10,
};
export const levelOfGroup = (group = -1): number => LEVELS[group] ?? 0;

/** Whether it is a combo group or a cyclic group. Both kinds have their own tables. */
export const isSideGroup = (group: number): boolean => group >= 100;
