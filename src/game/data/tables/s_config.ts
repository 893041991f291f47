import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_config_item {
  sk_val = 0;
  /** A list of numbers or texts, separated by commas. */
  sk_comment = '';
}

/** Settings of the whole game by name. */
export class s_config extends KeyedTable<s_config_item> {
  declare static readonly Ins: s_config;
  protected override readonly rowCls = s_config_item;

  /** The number of a setting; 0 if the table does not have it. */
  QueryVal(name: string): number {
    return this.getItem(name)?.sk_val ?? 0;
  }

  /** The parts of a setting's list. In the table, a list of one number may be that number itself. */
  QueryComment(name: string): string[] {
    const comment = this.getItem(name)?.sk_comment;
    return comment ? String(comment).split(',') : [];
  }
}
TBDataMgr.DclIns(s_config, 's_config');
