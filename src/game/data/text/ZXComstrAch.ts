import { formatText } from '#core/base/formatText';
import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class ZXAch_item {
  sk_desc = '';
}

/** The descriptions of achievements. Each has a placeholder for its goal. */
export class ZXComstrAch extends BaseDataJsonReader<ZXAch_item> {
  static get Ins(): ZXComstrAch {
    return singleton(this);
  }
  protected override readonly rowCls = ZXAch_item;

  Get(id: number): string {
    return this.getItem(id)?.sk_desc ?? '';
  }

  strFormat(id: number, ...values: unknown[]): string {
    return formatText(this.Get(id), values);
  }
}
TBDataMgr.DclIns(ZXComstrAch, 's_comstr_ach');
