import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_toptenz_like_reward_item {
  /** How many likes a player can give each day. */
  sk_max_count = 0;
}

/** Rankings in which players can be liked. */
export class s_toptenz_like_reward extends KeyedTable<s_toptenz_like_reward_item> {
  declare static readonly Ins: s_toptenz_like_reward;
  protected override readonly rowCls = s_toptenz_like_reward_item;
}
TBDataMgr.DclIns(s_toptenz_like_reward, 's_toptenz_like_reward');
