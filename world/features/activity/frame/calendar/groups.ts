/** The groups in which activities have their tabs. A group's entrance shows while one of its activities is open. */
export const Hub = {
  // In the city's list.
  /** What is always there: sign-in, cards, notices. */
  welfare: 0,
  /** Tasks and login days. */
  events: 1,
  draws: 3,
  /** Its tabs run from the latest end to the earliest. Its entrance is that of the function of time-limited packs. */
  limitedPacks: 4,
  /** Rankings and bosses. */
  contests: 5,
  packs: 11,
  /** Its tabs show portraits. Its entrance is that of the function of breach offers. */
  heroOffers: 7,
  /** Rewards for recharging. */
  rebates: 8,
  /** Passes and funds. */
  passes: 9,
  weekend: 10,
  spring: 31,

  // Behind houses and buttons of the city.
  holiday: 17,
  festival: 18,
  eudemonArena: 24,
  eudemonShop: 25,
  monthFunds: 26,

  /** No hub shows it. Its rows only say where the "Go" of a task leads. */
  unlisted: 40,

  // Combo groups, behind the icon beside the map. Their tabs are words, and three or four fit.
  dailyDeals: 100,
  orders: 101,
  funds: 102,
  goals: 103,

  // Cyclic groups, behind an icon of their own.
  cyclicTotals: 200,
  cyclicDaily: 201,
} as const;

/** The team levels from which players are told of the activities of a group: something new comes with each. */
const LEVELS: Readonly<Record<number, number>> = {
  [Hub.events]: 5,
  [Hub.orders]: 6,
  [Hub.draws]: 7,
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

/** Combo and cyclic groups have tables of their own. */
export const isSideGroup = (group: number): boolean => group >= 100;
