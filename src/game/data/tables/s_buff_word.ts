import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_buff_word_item {
  /** The number of the word. Its text id is 10100200 plus this number. */
  sk_word = 0;
  /** Whether the buff is thorns, whose numbers have their own animation. */
  sk_thorns = 0;
}

/** The words that some buffs show before their damage or heal numbers. */
export class s_buff_word extends BaseDataJsonReader<s_buff_word_item> {
  declare static readonly Ins: s_buff_word;
  protected override readonly rowCls = s_buff_word_item;

  /** The number of the word; 0 for none. */
  Query(type: number): number {
    return this.getItem(type)?.sk_word ?? 0;
  }

  CheckThorns(type: number): boolean {
    return !!this.getItem(type)?.sk_thorns;
  }
}
TBDataMgr.DclIns(s_buff_word, 's_buff_word');
