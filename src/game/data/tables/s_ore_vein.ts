import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** Every player has a mine of his own. */
export const KUANG_PRIVATE_GROUP = 0;
export const KUANG_PRIVATE_INDEX = 1;
export const KUANG_PRIVATE_SKID = 1;
/** It also appears in each area. */
const PRIVATE_PLACE = 10;

export class s_ore_vein_item {
  declare sk_id: number;
  declare sk_group: number;
  declare sk_index: number;
  declare sk_type: number;
  declare sk_name: string;
  /** Who guards it. */
  declare sk_map_id: number;
  /** What a minute brings. */
  declare sk_award_point: number;
  declare sk_award_ore: number;
  /** The guild's level that opens the area; it stands on its first place. */
  declare sk_guild_lev: number;

  get Group(): number {
    return this.sk_group;
  }

  get Pos(): number {
    return this.sk_index;
  }
}

/** The places of the mine, in areas. */
export class s_ore_vein extends KeyedTable<s_ore_vein_item> {
  declare static readonly Ins: s_ore_vein;
  protected override readonly rowCls = s_ore_vein_item;
  private readonly places = this.last('sk_group', 'sk_index');
  private readonly top = this.highest('sk_type', 'sk_group');

  GetItemByGroupPos(area: number, place: number): s_ore_vein_item | undefined {
    return place === PRIVATE_PLACE ? this.places.get(KUANG_PRIVATE_GROUP, KUANG_PRIVATE_INDEX) : this.places.get(area, place);
  }

  getItemByGroup(area: number): s_ore_vein_item | undefined {
    return this.places.get(area, 1);
  }

  QueryMaxItem(area: number): s_ore_vein_item | undefined {
    return this.top.row(area);
  }
}
TBDataMgr.DclIns(s_ore_vein, 's_ore_vein');
