import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_buff_word_item {
  /** Added to 10100200 it gives the text. */
  declare sk_word: number;
  /** Thorns show their numbers in a way of their own. */
  declare sk_thorns: number;
}

/** Buffs that put a word before the numbers they cause. */
export class s_buff_word extends BaseDataJsonReader<s_buff_word_item> {
  static get Ins(): s_buff_word {
    return singleton(this);
  }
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
