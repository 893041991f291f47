import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** The group of the mine that every player has for himself. */
export const KUANG_PRIVATE_GROUP = 0;
export const KUANG_PRIVATE_INDEX = 1;
export const KUANG_PRIVATE_SKID = 1;
/** In every area, this place stands for the player's private mine. */
const PRIVATE_PLACE = 10;

export class s_ore_vein_item {
  sk_id = 0;
  sk_group = 0;
  sk_index = 0;
  sk_type = 0;
  sk_name = '';
  /** The map with the fight against the guards. */
  sk_map_id = 0;
  /** The income for each minute. */
  sk_award_point = 0;
  sk_award_ore = 0;
  /** The guild level that opens the area. Only the area's first place has it. */
  sk_guild_lev = 0;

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
