import { IsPayClosed } from '#core/host/ZXGameAdp';
import { ReplaceIOSPayText } from '#game/ui/shop/pay/payWords';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { column } from '../reader/columns';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

const CONDITIONS = [
  ['sk_open_type1', 'sk_open_param1'],
  ['sk_open_type2', 'sk_open_param2'],
  ['sk_open_type3', 'sk_open_param3'],
  ['sk_preview_type1', 'sk_preview_param1'],
  ['sk_preview_type2', 'sk_preview_param2'],
] as const;

/** The value that a row requires in one type of condition; 0 if it has no such condition. Other tables have these columns, too. */
export function GetConditionGoal(row: object | undefined, type: number): number {
  const found = row && CONDITIONS.find(([kind]) => column(row, kind) === type);
  return found ? (column(row, found[1]) as number) || 0 : 0;
}

export class s_getway_detail_item {
  sk_id = 0;
  sk_name = '';
  sk_desc = '';
  sk_img = '';

  // The conditions for opening the function, and those for showing it at all.
  sk_open_type1 = 0;
  sk_open_param1 = 0;
  sk_open_type2 = 0;
  sk_open_param2 = 0;
  sk_open_type3 = 0;
  sk_open_param3 = 0;
  sk_preview_type1 = 0;
  sk_preview_param1 = 0;
  sk_preview_type2 = 0;
  sk_preview_param2 = 0;

  // The required values of the conditions above, by type; 0 for none.
  /** The team level. */
  declare readonly sk_open_lev: number;
  declare readonly sk_star: number;
  /** The map of the main line. */
  declare readonly sk_map_id: number;
  /** The map of the trial tower. */
  declare readonly sk_tower: number;
  declare readonly sk_vip_lev: number;
  declare readonly sk_growth_vip_lev: number;
  declare readonly sk_league_lev: number;
  declare readonly sk_srv_open_day: number;
  declare readonly sk_cardLev: number;
  /** The guild level. */
  declare readonly sk_open_guild: number;
  declare readonly sk_voyageLev: number;
  declare readonly sk_rmb8: number;
  /** How many days ago the role was created. */
  declare readonly sk_roleCrt: number;
  declare readonly sk_ms_expediton_hell: number;
  declare readonly god_hero_num: number;
  declare readonly sk_void_holy_hand: number;

  /** The description. While payment is closed, words about paying are replaced. */
  get sk_desc_rel(): string {
    return IsPayClosed() ? ReplaceIOSPayText(this.sk_desc) : this.sk_desc;
  }
}

const goals = {
  sk_open_lev: 1,
  sk_star: 2,
  sk_map_id: 3,
  sk_tower: 4,
  sk_vip_lev: 5,
  sk_growth_vip_lev: 6,
  sk_league_lev: 7,
  sk_srv_open_day: 8,
  sk_cardLev: 9,
  sk_open_guild: 10,
  sk_voyageLev: 11,
  sk_rmb8: 12,
  sk_roleCrt: 13,
  sk_ms_expediton_hell: 15,
  god_hero_num: 16,
  sk_void_holy_hand: 17,
} satisfies Partial<Record<keyof s_getway_detail_item, number>>;
for (const [name, condition] of Object.entries(goals))
  Object.defineProperty(s_getway_detail_item.prototype, name, {
    get(this: s_getway_detail_item) {
      return GetConditionGoal(this, condition);
    },
  });

/** The functions of the game, to which buttons and hints about items lead. */
export class s_getway_detail extends BaseDataJsonReader<s_getway_detail_item> {
  declare static readonly Ins: s_getway_detail;
  protected override readonly rowCls = s_getway_detail_item;

  Query(way: number): s_getway_detail_item | undefined {
    return this.getItem(GetRelWay(way));
  }

  QueryAll(): KeyMap<s_getway_detail_item> {
    return this.map();
  }
}
TBDataMgr.DclIns(s_getway_detail, 's_getway_detail');

/** The full id of a function. Numbers below 10000 are short forms: 1203 stands for 120003. */
export function GetRelWay(way: number): number {
  return way >= 10000 ? way : Math.floor(way / 100) * 10000 + (way % 100);
}
