/*
 * Generates the maps, rewards, prices and entry card of the daily dungeons. The list of dungeons
 * is joined by position with `looks`, then each dungeon is unfolded into its difficulties. Every
 * difficulty yields a map row and a gift with the same number, and `content` distributes them to
 * tables and packages. Changing the order of either list would therefore give dungeons the wrong
 * name, level and spoils.
 */
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { DUNGEONS, difficultyLetter } from '#game/ui/pve/dungeons/dungeons';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { mapIdOf } from '#wire/MapType';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';
import { adventureCard } from '../adventure/card';
import { alwaysOpen } from '../parts/kinds';

const ids = idsOf('pve', 10);
/**
 * Shares the number block with the difficulties, whose gifts stay far below 999.
 */
const CARD_REWARDS = ids.gift(999);
const DAILY_TRIES = 2;
/**
 * The first bought try of a day costs 20 diamonds, the second 40, the third 60. The highest VIP
 * limit is tied to this length, so each try that can be bought has a price.
 */
const PRICES = [20, 40, 60];
/** How many tries can be bought in a day, by growth VIP level from 0 on. */
const TRIES_TO_BUY = [1, 1, 2, 2, PRICES.length];
const FIRST_GUARD = 100118;

/** In the order of `DUNGEONS`. The first difficulty brings `spoils`, the second one twice as much, and so on. */
const looks = [
  { name: 'Crystal Cave', sign: 'frost_crystal_cluster', level: 5, spoils: [Item.breakthroughStone, 40], difficulties: 10 },
  { name: 'School of War', sign: 'ember_crossed_swords', level: 5, spoils: [Item.heroExperience, 3000] },
  { name: 'Gold Mine', sign: 'gold_gold_mine', level: 5, spoils: [Item.gold, 10_000], difficulties: 10 },
  { name: 'Old Forge', sign: 'desert_anvil', level: 15, spoils: [Item.smithsHammer, 1] },
  { name: 'Hall of Oaths', sign: 'rose_medal', level: 25, spoils: [Item.friendshipMedal, 2] },
  { name: 'Sealed Crypt', sign: 'night_rune_stone', level: 40, spoils: [Item.lesserSeal, 1] },
  { name: 'Lost Library', sign: 'forest_book_cover', level: 60, spoils: [Item.recruitmentScroll, 1] },
];

/**
 * Every dungeon needs an entry in `looks` at its own position; without one, taking `spoils` apart
 * below would throw.
 */
const dungeons = DUNGEONS.map((dungeon, n) => ({ ...dungeon, ...looks[n], n }));

/**
 * Dungeons that name no number of difficulties get three.
 */
const difficulties = dungeons.flatMap(({ mapType, level, spoils: [itemType, amount], difficulties: count = 3, name, n }) =>
  Array.from({ length: count }, (_, rank) => {
    // Twenty numbers are set aside per dungeon, so no dungeon may have more than twenty
    // difficulties. The second difficulty of the third dungeon gets 20 * 2 + 1 + 1 = 42.
    const gift = ids.gift(20 * n + rank + 1);
    const letter = difficultyLetter(rank).toUpperCase();
    // Gold is the side reward, except where it is the main one; hero experience then takes its
    // place. The third difficulty of the Gold Mine brings 30,000 gold and 1500 experience.
    const goods: Goods = [
      [itemType, amount * (rank + 1)],
      [itemType === Item.gold ? Item.heroExperience : Item.gold, 500 * (rank + 1)],
    ];
    // Ranks count from 0 but maps from 1, so `mapIdOf(mapType, rank)` is the preceding map, and
    // the first difficulty requires none. For a dungeon of level 5, the second difficulty needs
    // level 13 and a power of 100 * round(10 * 1.8) = 1800. A victory and a sweep share one gift
    // and bring the same goods.
    const map: Partial<s_sgmap_item> = {
      sk_id: mapIdOf(mapType, rank + 1),
      sk_activity_type: mapType,
      sk_chapter: 0,
      sk_name: `${name} Guardian ${letter}`,
      sk_nickname: `Rank ${letter}`,
      sk_need_lev: level + 8 * rank,
      sk_need_pass_map: rank ? mapIdOf(mapType, rank) : 0,
      sk_lookface: FIRST_GUARD + ((n + rank) % 8),
      sk_battle_bg: `map${1 + (n % 3)}_jpg`,
      sk_battle_field_num: 1,
      sk_battle_power: 100 * Math.round(2 * level * 1.8 ** rank),
      sk_boss_gift: gift,
      sk_sweep_gift: gift,
    };
    return { map, gift, goods };
  }),
);

/**
 * All dungeons share the same prices and VIP limits, but each is keyed by its own purchase type
 * and privilege, so that they can be counted apart.
 */
export const content: FeatureContent = {
  functions: { [Func.dailyDungeons]: { name: 'Daily Dungeons', desc: 'Gold and learning for the brave.', icon: 'dungeon-gate', level: 5 } },
  prices: Object.fromEntries(dungeons.map(({ buyType }) => [buyType, PRICES])),
  privileges: Object.fromEntries(dungeons.map(({ privilege }) => [privilege, TRIES_TO_BUY])),
  packages: {
    ...Object.fromEntries(difficulties.map(({ gift, goods }) => [gift, goods])),
    [CARD_REWARDS]: [Item.gold, Item.heroExperience, Item.breakthroughStone, Item.recruitmentScroll].map((itemType) => [itemType, 1]),
  },
  tables: [
    table<s_sgmap_item>(
      's_sgmap',
      ['sk_id'],
      difficulties.map(({ map }) => map),
    ),
    ...alwaysOpen(
      ...dungeons.map(({ mapType, name, sign }) => ({
        mapType,
        name,
        func: Func.dailyDungeons,
        dailyTries: DAILY_TRIES,
        picture: `medal_${sign}_png`,
      })),
    ),
    adventureCard({
      place: 10,
      tab: E_BATTLE_TYPE.DailyBattle,
      func: Func.dailyDungeons,
      mood: 'ember',
      sign: 'dungeon_gate',
      text: 'Win a rank once, then sweep it every day.',
      rewards: CARD_REWARDS,
    }),
  ],
};
