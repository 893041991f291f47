/** Where items come from, what they are for, and what more room in the bag costs. */

import type { s_equip_sell_tips_item } from '#game/data/tables/s_equip_sell_tips';
import { BuyType } from '#wire/BuyType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { FeatureContent } from '../FeatureContent';
import { FIRST_GOD_STAR } from './equipment';
import { heroes } from './heroes';
import { jewels } from './items';
import { chapters, FIRST_MAP } from './maps';
import { table } from './table';

/** The functions through which the player gets an item, and the one in which he uses it. */
type Ways = readonly [from: readonly number[], to?: number];

const gems: Ways = [[Func.ingotShops], Func.heroList];
const eggs: Ways = [[Func.eudemonShop], Func.eudemons];

/** The function through which the player gets a hero. */
export const wayToHero = (type: number): number => (heroes[type].subCamp ? Func.godKingTemple : Func.recruitment);

const ways: Readonly<Record<number, Ways>> = {
  [Item.teamExperience]: [[Func.mainLineBattle, Func.quickFight]],
  [Item.information]: [[Func.mainLineBattle, Func.quickFight], Func.voyages],
  [Item.diamonds]: [[Func.achievements, Func.recharge]],
  [Item.gold]: [[Func.goldTouch, Func.mainLineBattle, Func.quickFight, Func.dailyDungeons], Func.equipCompound],
  [Item.ore]: [[Func.mine]],
  [Item.breakthroughStone]: [[Func.dailyDungeons, Func.ingotShops, Func.voyages, Func.cityShop], Func.heroList],
  [Item.guildHonour]: [[Func.guild]],
  [Item.smithsHammer]: [[Func.eudemonShop, Func.voyages, Func.talentShop], Func.eudemons],
  [Item.greaterSeal]: [[Func.eudemonShop, Func.ingotShops], Func.eudemons],
  [Item.lesserSeal]: [[Func.eudemonShop, Func.voyages, Func.talentShop], Func.eudemons],
  [Item.heroExperience]: [[Func.mainLineBattle, Func.dailyDungeons], Func.heroList],
  [Item.recruitmentScroll]: [[Func.dailyTasks, Func.ingotShops, Func.cityShop], Func.recruitment],
  [Item.friendshipMedal]: [[Func.dailyDungeons, Func.helpShop], Func.recruitment],
  [Item.emberEgg]: eggs,
  [Item.frostEgg]: eggs,
  ...Object.fromEntries(Object.keys(jewels).map((id) => [id, gems])),
  // Who wears the head of a hero must have him.
  ...Object.fromEntries(Object.keys(heroes).map((id) => [id, [[wayToHero(Number(id))]]])),
};

/** The packs for money that "Where to get it" offers for an item: the first one that is not sold out. */
const [CANDLE, NUGGET, INGOT, TRUNK] = [2818, 2685, 2686, 2655];
const packs: Readonly<Record<string, readonly number[]>> = {
  [Item.gold]: [NUGGET, INGOT],
  [Item.breakthroughStone]: [CANDLE, TRUNK],
  [Item.heroExperience]: [CANDLE],
  [Item.recruitmentScroll]: [TRUNK],
};

/** The buy types of more places for heroes, equipment and eudemons. Each purchase costs more than the one before. */
const PLACES = [BuyType.heroPlaces, BuyType.equipmentPlaces, BuyType.eudemonPlaces];
const PURCHASES = 20;

export const bagContent: FeatureContent = {
  counts: { 's_equip_sell_tips.sk_map_start': { of: 'map', to: 'sk_map_end' } },
  itemWays: Object.fromEntries(Object.entries(ways).map(([type, [from, to]]) => [type, { from, to, fromActs: packs[type] }])),
  prices: Object.fromEntries(PLACES.map((type) => [type, Array.from({ length: PURCHASES }, (_, i) => 50 * (i + 1))])),
  tables: [
    table<s_equip_sell_tips_item & { sk_id: number }>(
      's_equip_sell_tips',
      ['sk_id'],
      chapters.map((_, i) => ({
        sk_id: i + 1,
        sk_map_start: i ? FIRST_MAP + 10 * i : 0,
        sk_map_end: FIRST_MAP + 10 * i + 9,
        sk_star: Math.min(4 + 7 * i, FIRST_GOD_STAR - 1),
      })),
    ),
  ],
};
