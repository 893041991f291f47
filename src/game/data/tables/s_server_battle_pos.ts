import { numberedColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_server_battle_pos_item {
  sk_id: number;
  sk_type: number;
  /** The same place as the other side sees it. */
  sk_mirror_pos: number;
  // What lies beside it; 0 for nothing.
  sk_contact_pos1: number;
  sk_contact_pos2: number;
  sk_contact_pos3: number;
  sk_icon: string;
}

/** The places of the battle between servers. */
export class s_server_battle_pos extends KeyedTable<s_server_battle_pos_item> {
  declare static readonly Ins: s_server_battle_pos;
  private readonly types = this.listOf((row) => row.sk_id, 'sk_type');

  QueryType(type: number): number[] {
    return [...new Set(this.types.get(type))];
  }

  QueryMirrorPos(place: number): number {
    return this.getItem(place)?.sk_mirror_pos ?? 0;
  }

  QueryContact(place: number): number[] {
    const row = this.getItem(place);
    return row ? numberedColumns(row, 'sk_contact_pos', 3).filter((beside) => beside) : [];
  }
}
TBDataMgr.DclIns(s_server_battle_pos, 's_server_battle_pos');
