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

  QueryComment(name: string): string[] {
    return this.getItem(name)?.sk_comment?.split(',') ?? [];
  }
}
TBDataMgr.DclIns(s_config, 's_config');
