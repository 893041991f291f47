import { numberedColumns, numberIn } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_roguelike_floor_box_item {
  /** How many camps the player must finish for each of the three boxes. */
  get GetNum(): number[] {
    return numberedColumns(this, 'sk_num', 3);
  }

  /** The package in a box. The first box is 0. */
  GetGift(box: number): number {
    return numberIn(this, `sk_gift${box + 1}`);
  }
}

/** The boxes of a floor of the roguelike. */
export class s_roguelike_floor_box extends KeyedTable<s_roguelike_floor_box_item> {
  declare static readonly Ins: s_roguelike_floor_box;
  protected override readonly rowCls = s_roguelike_floor_box_item;
}
TBDataMgr.DclIns(s_roguelike_floor_box, 's_roguelike_floor_box');
