import type { s_equip_sell_tips_item } from '#game/data/tables/s_equip_sell_tips';
import { Func } from '#wire/Func';
import type { FeatureContent } from '../FeatureContent';
import { heroes } from './heroes';
import { jewels } from './items';
import { FIRST_MAP } from './maps';
import { table } from './table';

/** Where items come from, what they are for, and what more room in the bag costs. */

const PIECE = 2_000_000;

/** The functions through which the player gets an item, and the one in which he uses it. */
type Ways = readonly [from: readonly number[], to?: number];

const pieces: Ways = [[Func.recruitment, Func.heroicBiography]];
const gems: Ways = [[Func.mine, Func.ingotShops], Func.heroList];
const eggs: Ways = [[Func.trialTower, Func.eudemonShop], Func.eudemons];

const ways: Readonly<Record<number, Ways>> = {
  3: [[Func.mainLineBattle, Func.quickFight]],
  24: [[Func.mainLineBattle, Func.quickFight], Func.voyages],
  100: [[Func.achievements, Func.recharge]],
  101: [[Func.goldTouch, Func.mainLineBattle, Func.quickFight, Func.dailyDungeons], Func.equipCompound],
  104: [[Func.dailyDungeons, Func.voyages, Func.cityShop], Func.heroList],
  108: [[Func.guild, Func.guildBoss]],
  230: [[Func.voyages, Func.talentShop], Func.eudemons],
  298: [[Func.ingotShops], Func.eudemons],
  299: [[Func.voyages, Func.talentShop], Func.eudemons],
  300: [[Func.mainLineBattle, Func.dailyDungeons], Func.heroList],
  301: [[Func.dailyTasks, Func.cityShop], Func.recruitment],
  302: [[Func.friends], Func.recruitment],
  80001: eggs,
  80002: eggs,
  ...Object.fromEntries(Object.keys(jewels).map((id) => [id, gems])),
  ...Object.fromEntries(Object.keys(heroes).map((id) => [Number(id) + PIECE, pieces])),
};

/** The buy types of more places for heroes, equipment and eudemons. Each purchase costs more than the one before. */
const PLACES = [34, 35, 58];
const PURCHASES = 20;

export const bagContent: FeatureContent = {
  itemWays: Object.fromEntries(Object.entries(ways).map(([type, [from, to]]) => [type, { from, to }])),
  prices: Object.fromEntries(PLACES.map((type) => [type, Array.from({ length: PURCHASES }, (_, i) => 50 * (i + 1))])),
  tables: [
    table<s_equip_sell_tips_item & { sk_id: number }>(
      's_equip_sell_tips',
      ['sk_id'],
      [0, 10, 20].map((maps, i) => ({
        sk_id: i + 1,
        sk_map_start: i ? FIRST_MAP + maps : 0,
        sk_map_end: FIRST_MAP + maps + 9,
        sk_star: 4 + 7 * i,
      })),
    ),
  ],
};
