import { numberedColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_server_battle_pos_item {
  sk_id = 0;
  sk_type = 0;
  /** The position's number as the opposing side counts it. */
  sk_mirror_pos = 0;
  // The neighbouring positions; 0 for none.
  sk_contact_pos1 = 0;
  sk_contact_pos2 = 0;
  sk_contact_pos3 = 0;
  sk_icon = '';
}

/** The places of the battle between servers. */
export class s_server_battle_pos extends KeyedTable<s_server_battle_pos_item> {
  declare static readonly Ins: s_server_battle_pos;
  protected override readonly rowCls = s_server_battle_pos_item;
  private readonly types = this.distinct((row) => row.sk_id, 'sk_type');

  QueryType(type: number): number[] {
    return this.types.get(type);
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
