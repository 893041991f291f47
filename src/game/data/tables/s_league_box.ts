import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_league_box_item {
  sk_league_lev: number;
  /** From 1. */
  sk_box_lev: number;
  /** Activity of the family that opens it, and of the member who wants it. */
  sk_unlock_activity: number;
  sk_get_activity: number;
  sk_user_pkg: number;
  sk_box_image: string;
  sk_auction_fund: number;
}

/** The boxes that a family earns in a stage. */
export class s_league_box extends BaseDataJsonReader<s_league_box_item> {
  declare static readonly Ins: s_league_box;
  private readonly byStage = this.list('sk_league_lev');

  QueryByLev(stage: number): s_league_box_item[] {
    return this.byStage.get(stage);
  }
}
TBDataMgr.DclIns(s_league_box, 's_league_box');
