import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_config_item {
  declare sk_val: number;
  /** A list of numbers or texts, separated by commas. */
  declare sk_comment: string;
}

/** Settings of the whole game by name. */
export class s_config extends BaseDataJsonReader<s_config_item> {
  static get Ins(): s_config {
    return singleton(this);
  }
  protected override readonly rowCls = s_config_item;

  Query(name: string): s_config_item | undefined {
    return this.getItem(name);
  }

  /** 0 for a setting that the archive does not have. */
  QueryVal(name: string): number {
    return this.getItem(name)?.sk_val ?? 0;
  }

  QueryComment(name: string): string[] {
    return this.getItem(name)?.sk_comment?.split(',') ?? [];
  }
}
TBDataMgr.DclIns(s_config, 's_config');
