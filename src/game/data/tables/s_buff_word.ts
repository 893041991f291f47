import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_buff_word_item {
  /** Added to 10100200 it gives the text. */
  sk_word = 0;
  /** Thorns show their numbers in a way of their own. */
  sk_thorns = 0;
}

/** Buffs that put a word before the numbers they cause. */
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
