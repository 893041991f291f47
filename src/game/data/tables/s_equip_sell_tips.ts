import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_equip_sell_tips_item {
  // The first and the last map for which the row holds.
  sk_map_start = 0;
  sk_map_end = 0;
  sk_star = 0;
}

/** The highest star of the equipment that the game suggests to sell, by the player's current map. */
export class s_equip_sell_tips extends KeyedTable<s_equip_sell_tips_item> {
  declare static readonly Ins: s_equip_sell_tips;
  protected override readonly rowCls = s_equip_sell_tips_item;
  private readonly mDic = this.last('sk_map_start', 'sk_map_end');

  QueryByMap(map: number): s_equip_sell_tips_item | undefined {
    return this.mDic.values().find((row) => row.sk_map_start <= map && map <= row.sk_map_end);
  }

  QueryStarNum(map: number): number {
    return this.QueryByMap(map)?.sk_star ?? 0;
  }
}
TBDataMgr.DclIns(s_equip_sell_tips, 's_equip_sell_tips');
