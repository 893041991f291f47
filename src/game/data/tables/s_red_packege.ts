import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export enum RedPackageCause {
  eRPT_RECHARGE = 0,
  eRPT_CARD_STAR = 1,
  eRPT_VIP = 2,
  eRPT_TRIAL_TOWER = 3,
  eRPT_LEAGUE_TRIAL = 4,
  eRPT_MAIN_MAP = 5,
  eRPT_ITEM = 6,
}

export class s_red_packege_item {
  sk_type = RedPackageCause.eRPT_RECHARGE;
  /** The value that the player has reached, such as a VIP level or a map. */
  sk_value = 0;
  sk_style = 0;
  sk_rp_desc = '';
}

/** The red envelopes that players give to others, by their cause. */
export class s_red_packege extends BaseDataJsonReader<s_red_packege_item> {
  declare static readonly Ins: s_red_packege;
  protected override readonly rowCls = s_red_packege_item;
  private readonly causes = this.last('sk_type', 'sk_value');

  /** The rows of a cause, by value. */
  Query(cause: RedPackageCause): KeyMap<s_red_packege_item> | undefined {
    return this.causes.below(cause);
  }

  QueryByType(cause: RedPackageCause, value: number): s_red_packege_item | undefined {
    return this.causes.get(cause, value);
  }
}
TBDataMgr.DclIns(s_red_packege, 's_red_packege');
