import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_hero_npc_gift_item {
  /** Its figure. */
  sk_npc: string;
}

/** Visitors in the city who bring gifts. */
export class s_hero_npc_gift extends KeyedTable<s_hero_npc_gift_item> {
  declare static readonly Ins: s_hero_npc_gift;
}
TBDataMgr.DclIns(s_hero_npc_gift, 's_hero_npc_gift');
