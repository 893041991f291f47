import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_hero_trial_item {
  /** The visitor's figure. */
  sk_npc = '';
}

/** Visitors in the city who want a fight. */
export class s_hero_trial extends KeyedTable<s_hero_trial_item> {
  declare static readonly Ins: s_hero_trial;
  protected override readonly rowCls = s_hero_trial_item;
}
TBDataMgr.DclIns(s_hero_trial, 's_hero_trial');
