import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_roguelike_map_floor_item {
  sk_floor: number;
  sk_map_num: number;
}

/** The floors of the roguelike, by floor and camp. */
export class s_roguelike_map_floor extends BaseDataJsonReader<s_roguelike_map_floor_item> {
  declare static readonly Ins: s_roguelike_map_floor;
  private readonly lastFloor = this.highest('sk_floor');

  Query(floor: number, camp: number): s_roguelike_map_floor_item | undefined {
    return this.row(floor, camp);
  }

  GetMaxFloor(): number {
    return this.lastFloor.get();
  }
}
TBDataMgr.DclIns(s_roguelike_map_floor, 's_roguelike_map_floor');
