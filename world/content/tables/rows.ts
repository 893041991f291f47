import type { s_achieve_item } from '#game/data/tables/s_achieve';
import type { s_getway_detail_item } from '#game/data/tables/s_getway_detail';
import type { s_gift_item } from '#game/data/tables/s_gift';
import type { s_item_getway_item } from '#game/data/tables/s_item_getway';
import type { s_item_type_item } from '#game/data/tables/s_item_type';
import type { s_sacrifice_price_item } from '#game/data/tables/s_sacrifice_price';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { FeatureContent, GameFunction, ItemContent, ItemWays } from '../FeatureContent';
import { fighterTables } from './heroRows';
import { type Documents, groupedTable, table } from './table';

/** All rows of a content: those that it writes itself, and those for its short forms, such as `items`. */
export function tablesOf(content: FeatureContent): Documents[] {
  const { tables = [], documents = {}, settings, items, itemWays, packages, functions, privileges, prices, goals, goalWays } = content;
  const withWays = byId(items).filter(([, { from, fromActs, to }]) => from || fromActs || to);
  return [
    ...tables,
    documents,
    settingRows(settings),
    itemRows(byId(items)),
    itemWayRows([...withWays, ...byId(itemWays)]),
    packageRows(packages),
    functionRows(byId(functions)),
    privilegeRows(privileges),
    priceRows(prices),
    goalRows(goals, goalWays),
    fighterTables(content.fighters ?? {}),
  ];
}

/** The key of the picture for an item's `icon`. Items with the same icon share a picture. */
export const pictureOfIcon = (icon: string): string =>
  isPictureKey(icon) ? icon : `thing_${icon.replace('own:', '').replaceAll('-', '_')}_png`;

export const isPictureKey = (icon: string): boolean => /_(?:png|jpg)$/.test(icon);

function byId<T>(things: Readonly<Record<number, T>> = {}): [number, T][] {
  return Object.entries(things).map(([id, thing]) => [Number(id), thing]);
}

function settingRows(settings: FeatureContent['settings'] = {}): Documents {
  const rows = Object.entries(settings).map(([sk_id, setting]) => {
    if (typeof setting === 'number') return { sk_id, sk_val: setting, sk_comment: '' };
    const [sk_val, sk_comment] = typeof setting === 'string' ? [0, setting] : setting;
    return { sk_id, sk_val, sk_comment };
  });
  return table('s_config', ['sk_id'], rows);
}

function itemRows(items: readonly [number, ItemContent][]): Documents {
  const types = items.map(([sk_id, { name, quality, page, desc, gift = 0, choices = 0, columns }]) => ({
    sk_id,
    sk_name: name,
    sk_desc: desc,
    sk_quantity: quality,
    sk_package_type: page,
    sk_package_id: gift,
    sk_multi_choice_package_id: choices,
    sk_valid_time: 0,
    sk_expired_time: 0,
    sk_expired_type: 0,
    ...columns,
  }));
  const sales = items.flatMap(([sk_item_id, { sells }]) => {
    if (!sells) return [];
    const [[sk_item_type, sk_item_num], [sk_item_type2, sk_item_num2] = [0, 0], [sk_item_type3, sk_item_num3] = [0, 0]] = sells;
    return [{ sk_item_id, sk_item_type, sk_item_num, sk_item_type2, sk_item_num2, sk_item_type3, sk_item_num3 }];
  });
  return {
    ...table<s_item_type_item>('s_item_type', ['sk_id'], types),
    ...table('s_item_sell', ['sk_item_id'], sales),
    icon_json: Object.fromEntries(items.filter(([, { icon }]) => icon).map(([id, { icon }]) => [`item_${id}`, pictureOfIcon(icon)])),
  };
}

function itemWayRows(ways: readonly [number, ItemWays][]): Documents {
  const rows = ways.map(([sk_itemtype, { from = [], fromActs = [], to = 0 }]) => ({
    sk_itemtype,
    sk_getway: [...from],
    sk_actgetway: [...fromActs],
    sk_go_getway: to,
    sk_notip: 0,
  }));
  return table<s_item_getway_item>('s_item_getway', ['sk_itemtype'], rows);
}

function packageRows(packages: FeatureContent['packages']): Documents {
  const rows = byId(packages).flatMap(([sk_package_id, goods]) =>
    goods.map(([sk_itemtype, sk_item_data], i) => ({ sk_package_id, sk_itemtype, sk_item_data, sk_item_group: i + 1 })),
  );
  return groupedTable<s_gift_item>('s_gift', ['sk_package_id'], rows);
}

/** The conditions under which a function opens. */
enum Asks {
  level = 1,
  map = 3,
}

function functionRows(functions: readonly [number, GameFunction][]): Documents {
  const rows = functions.map(([sk_id, { name, desc, level = 0, map = 0, hidden, columns }]) => ({
    sk_id,
    sk_name: name,
    sk_desc: desc,
    sk_img: `way_${sk_id}_png`,
    sk_open_type1: level ? Asks.level : 0,
    sk_open_param1: level,
    sk_open_type2: map ? Asks.map : 0,
    sk_open_param2: map,
    sk_open_type3: 0,
    sk_open_param3: 0,
    sk_preview_type1: hidden ? Asks.level : 0,
    sk_preview_param1: level,
    sk_preview_type2: 0,
    sk_preview_param2: 0,
    ...columns,
  }));
  return table<s_getway_detail_item>('s_getway_detail', ['sk_id'], rows);
}

function privilegeRows(privileges: FeatureContent['privileges']): Documents {
  const levels = Array.from({ length: ZX_GLOBAL.MAX_VIP_LEV + 1 }, (_, level) => level);
  const rows = byId(privileges).map(([sk_id, worth]) => {
    const at = (level: number) => (typeof worth === 'function' ? worth(level) : worth[Math.min(level, worth.length - 1)]);
    return { sk_id, ...Object.fromEntries(levels.map((level) => [`sk_vip${level}`, at(level)])) };
  });
  return table('s_vip2', ['sk_id'], rows);
}

function priceRows(prices: FeatureContent['prices']): Documents {
  const rows = byId(prices).flatMap(([sk_type, list]) =>
    list.map((price, i) => ({ sk_type, sk_count: i + 1, sk_emoney_price: price, sk_org_price: price })),
  );
  return table<s_sacrifice_price_item>('s_sacrifice_price', ['sk_type', 'sk_count'], rows);
}

/** The rows of goals. The id of a goal's text is the goal's id. */
function goalRows(goals: FeatureContent['goals'], ways: FeatureContent['goalWays']): Documents {
  const rows = byId(goals).map(([sk_id, { group, counter, goal, gift }]) => ({
    sk_id,
    sk_achieveType: counter,
    sk_typeID: group,
    sk_goalVal: goal,
    sk_descInfo: sk_id,
    sk_rewardTitle: 0,
    sk_achieveItem: gift,
    sk_showPrgBrief: 0,
  }));
  const texts = byId(goals).map(([sk_id, { text }]) => ({ sk_id, sk_desc: text }));
  const getways = byId(ways).map(([sk_id, sk_getway]) => ({ sk_id, sk_getway }));
  return {
    ...table<s_achieve_item>('s_achieve', ['sk_id'], rows),
    ...table('s_comstr_ach', ['sk_id'], texts),
    ...table('s_achieve_getway', ['sk_id'], getways),
  };
}
