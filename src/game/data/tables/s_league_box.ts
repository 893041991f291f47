import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_league_box_item {
  sk_league_lev = 0;
  /** The box's number, from 1. */
  sk_box_lev = 0;
  /** The activity points with which the family opens the box, and those that a member needs to take it. */
  sk_unlock_activity = 0;
  sk_get_activity = 0;
  sk_user_pkg = 0;
  sk_box_image = '';
  sk_auction_fund = 0;
}

/** The boxes that a family earns in a stage. */
export class s_league_box extends BaseDataJsonReader<s_league_box_item> {
  declare static readonly Ins: s_league_box;
  protected override readonly rowCls = s_league_box_item;
  private readonly boxes = this.last('sk_league_lev', 'sk_box_lev');

  /** The boxes of a stage in ascending order. */
  QueryByLev(stage: number): s_league_box_item[] {
    return this.boxes.values(stage);
  }
}
TBDataMgr.DclIns(s_league_box, 's_league_box');
