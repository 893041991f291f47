import type { s_cycle_fight_order_task_item } from '#game/data/tables/s_cycle_fight_order_task';
import type { s_fight_order_task_item } from '#game/data/tables/s_fight_order_task';
import type { s_guild_fight_order_task_item } from '#game/data/tables/s_guild_fight_order_task';
import { DAY_S } from '#platform/time/durations';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { type FeatureContent, fill, idsOf, medal, table } from '#world/content/kit';
import { trialFloor } from '../../pve/trialTower/content';
import { paidPackages } from '../../shop/pay/packages';
import { freeGift, freeGoods, paidGift, passTasks, STEPS } from '../ladder/gifts';
import { GUILD_PACKAGE, LOGIN_PACKAGE } from './activities';

const ids = idsOf('activity', 31);

export const MAIN_LINE_ORDER = 1;
export const TOWER_ORDER = 2;
export const LOGIN_ORDER = 1;
/** The task type for passed maps. All fight orders use it. */
export const MAPS_PASSED = 1;

const mainMap = (n: number) => mapIdOf(MapType.mainLine, n);

/** The ids of the packages follow this order, so a new stage comes last. */
export const STAGES = [
  { type: MAIN_LINE_ORDER, stage: 1, name: 'Royal Pass', price: 30, maps: [2, 4, 6, 9, 12, 15].map(mainMap) },
  { type: MAIN_LINE_ORDER, stage: 2, name: 'Royal Pass II', price: 30, maps: [18, 21, 24, 26, 28, 30].map(mainMap) },
  { type: TOWER_ORDER, stage: 1, name: 'Destiny Pass', price: 30, maps: [2, 5, 10, 15, 20, 30].map(trialFloor) },
  { type: MAIN_LINE_ORDER, stage: 3, name: 'Royal Pass III', price: 30, maps: [33, 36, 39, 41, 43, 45].map(mainMap) },
  { type: MAIN_LINE_ORDER, stage: 4, name: 'Royal Pass IV', price: 30, maps: [48, 51, 54, 56, 58, 60].map(mainMap) },
].map((stage, i) => ({ ...stage, packageId: ids.row(1 + i) }));

const orders = STAGES.map(({ type, stage, packageId }) => ({
  sk_order_type: type,
  sk_stage: stage,
  sk_ext_time: 3 * DAY_S,
  sk_goods_type: packageId,
}));

const orderTasks = STAGES.flatMap(({ type, stage, maps }, i) =>
  maps.map((sk_task_val, step) => ({
    sk_id: i * STEPS + step + 1,
    sk_order_type: type,
    sk_stage: stage,
    sk_task_type: MAPS_PASSED,
    sk_task_val,
    sk_normal_gift: freeGift(step),
    sk_gift: paidGift(step),
  })),
);

const eliteGift = (step: number) => ids.gift(1 + step);
const guildTasks = [20, 40, 70, 100, 140, 180].map((sk_task_val, step) => ({
  sk_id: step + 1,
  sk_stage: 1,
  sk_task_val,
  sk_elite_gift: eliteGift(step),
  sk_advance_gift: paidGift(step),
}));

const loginTasks = passTasks([1, 2, 3, 5, 7, 10]).map((task) => ({
  ...task,
  sk_task_id: task.sk_id,
  sk_order_type: LOGIN_ORDER,
  sk_stage: 1,
}));

const pass = (name: string, desc: string, level: number) => ({ name, desc, icon: 'ticket', level, hidden: true });

export const content: FeatureContent = {
  tables: [
    table('s_fight_order', ['sk_order_type', 'sk_stage'], orders),
    table<s_fight_order_task_item>('s_fight_order_task', ['sk_id'], orderTasks),
    table('s_guild_fight_order', ['sk_stage'], [{ sk_stage: 1, sk_active_emoney: 300, sk_activity_goodstype: GUILD_PACKAGE }]),
    table<s_guild_fight_order_task_item>('s_guild_fight_order_task', ['sk_id'], guildTasks),
    table(
      's_cycle_fight_order',
      ['sk_order_type', 'sk_stage'],
      [{ sk_order_type: LOGIN_ORDER, sk_stage: 1, sk_goods_type: LOGIN_PACKAGE }],
    ),
    table<s_cycle_fight_order_task_item>('s_cycle_fight_order_task', ['sk_id'], loginTasks),
    paidPackages(Object.fromEntries(STAGES.map(({ packageId, name, price }) => [packageId, { name, price, diamonds: 10 * price }]))),
  ],
  packages: Object.fromEntries(guildTasks.map((_, step) => [eliteGift(step), [[Item.guildHonour, 100 * (step + 1)], ...freeGoods(step)]])),
  functions: {
    [Func.mainLineOrder]: pass('Royal Pass', 'Rewards along the main line.', 11),
    // The order opens together with the trial tower, because the tower's red dot also depends on it.
    [Func.trialTowerOrder]: pass('Destiny Pass', 'Rewards for climbing the trial tower.', 8),
    [Func.guildFightOrder]: pass('Guild Pass', 'Rewards for a week of work for your guild.', 17),
    [Func.loginStageOrder]: pass('Login Pass', 'Rewards for coming back.', 17),
  },
  pictures: () => ({ ywwd066_99_png: medal('ember', 'rally-the-troops') }),
  templates: {
    /** The tab of order `n`. The group receives the taps, so that the button does not change its state by itself. */
    OrderTab: ({ n, label }) => `
      <s:Group id="order${n}" width="168" height="64" touchChildren="false">
        <s:ToggleButton id="btnTab${n}" skinName="tabSkin" label="${label}" ${fill}/><t:Dot id="flag${n}" right="-2" top="-2"/>
      </s:Group>`,
  },
  skins: { Reward_order_tblSkin: '<s:Skin width="668" height="124"><t:FightLadderRow/></s:Skin>' },
  counts: { 's_fight_order_task.sk_task_val': { of: 'map', steps: true, per: 'sk_order_type' } },
  references: {
    's_fight_order_task.sk_normal_gift': 'gift',
    's_fight_order_task.sk_gift': 'gift',
    's_guild_fight_order_task.sk_elite_gift': 'gift',
    's_guild_fight_order_task.sk_advance_gift': 'gift',
  },
};
