import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_hero_npc_gift_item {
  /** The visitor's figure. */
  sk_npc = '';
}

/** Visitors in the city who bring gifts. */
export class s_hero_npc_gift extends KeyedTable<s_hero_npc_gift_item> {
  declare static readonly Ins: s_hero_npc_gift;
  protected override readonly rowCls = s_hero_npc_gift_item;
}
TBDataMgr.DclIns(s_hero_npc_gift, 's_hero_npc_gift');
