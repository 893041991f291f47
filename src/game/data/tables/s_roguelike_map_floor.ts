/*
 * Finds the row of a roguelike floor for a camp and tells how far the floors go. The lookup needs
 * both keys, with the floor first.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_roguelike_map_floor_item {
  sk_floor = 0;
  sk_map_num = 0;
}

/** The floors of the roguelike, by floor and camp. */
export class s_roguelike_map_floor extends BaseDataJsonReader<s_roguelike_map_floor_item> {
  declare static readonly Ins: s_roguelike_map_floor;
  protected override readonly rowCls = s_roguelike_map_floor_item;
  private readonly lastFloor = this.highest('sk_floor');

  Query(floor: number, camp: number): s_roguelike_map_floor_item | undefined {
    return this.row(floor, camp);
  }

  /**
   * Takes the highest `sk_floor` without regard to camp, so it does not promise a row for every
   * camp there.
   */
  GetMaxFloor(): number {
    return this.lastFloor.get();
  }
}
TBDataMgr.DclIns(s_roguelike_map_floor, 's_roguelike_map_floor');
