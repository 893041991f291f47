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

  /** 0 for a setting that the archive does not have. */
  QueryVal(name: string): number {
    return this.getItem(name)?.sk_val ?? 0;
  }

  /** The parts of its list; none where that is empty. A list of one number may stand in the archive as that number. */
  QueryComment(name: string): string[] {
    const comment = this.getItem(name)?.sk_comment;
    return comment ? String(comment).split(',') : [];
  }
}
TBDataMgr.DclIns(s_config, 's_config');
