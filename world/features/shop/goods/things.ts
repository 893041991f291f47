import { idsOf } from '#world/content/kit';

/** The item types that the shops' wares use. */

const ids = idsOf('shop', 10);

/** The currencies of shops. The game's modes give most of them as rewards. */
export const Coin = {
  diamonds: 100,
  gold: 101,
  boundDiamonds: 102,
  contract: 14,
  ore: 59,
  heroSouls: 103,
  arena: 105,
  guild: 107,
  eudemon: 112,
  league: ids.item(1),
  serverPK: ids.item(2),
  serverBattle: ids.item(3),
  camp: ids.item(4),
  help: ids.item(5),
  wicked: 131,
} as const;

export const Thing = {
  stone: 104,
  hammer: 230,
  greaterSeal: 298,
  lesserSeal: 299,
  heroExp: 300,
  scroll: 301,
  medal: 302,
  goldOf2Hours: 500,
  goldOf6Hours: 501,
  goldOfADay: 502,
  learningOf2Hours: 510,
  learningOf6Hours: 511,
  roadChest: 540,
  heroChest: 50001,
  smithsCrate: 51001,
  chestOfChoice: 57001,
  emberEgg: 80001,
  frostEgg: 80002,
  groveEgg: 80003,
  stormEgg: 80004,
  bagOfWonders: 90001,
  ruby: 600103,
  sapphire: 601103,
  emerald: 602103,
} as const;

export const pieceOf = (hero: number): number => 2_000_000 + hero;
