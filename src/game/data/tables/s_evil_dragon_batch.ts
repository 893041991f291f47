import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_evil_dragon_batch_item {
  sk_batch = 0;
}

/** For each dragon's map, the batch of rewards for its rankings. */
export class s_evil_dragon_batch extends BaseDataJsonReader<s_evil_dragon_batch_item> {
  declare static readonly Ins: s_evil_dragon_batch;
  protected override readonly rowCls = s_evil_dragon_batch_item;

  QueryBatch(map: number): number {
    return this.getItem(map)?.sk_batch ?? 0;
  }
}
TBDataMgr.DclIns(s_evil_dragon_batch, 's_evil_dragon_batch');
