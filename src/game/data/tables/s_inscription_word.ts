import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_inscription_word_item {
  /** The tab that lists the word. */
  sk_tab = 0;
  sk_desc = '';
  /** The type, which decides the icon. */
  sk_type = 0;
}

/** The words for inscriptions. */
export class s_inscription_word extends BaseDataJsonReader<s_inscription_word_item> {
  declare static readonly Ins: s_inscription_word;
  protected override readonly rowCls = s_inscription_word_item;
  private readonly byTab = this.list('sk_tab');

  Query(tab: number): s_inscription_word_item[] {
    return this.byTab.get(tab);
  }
}
TBDataMgr.DclIns(s_inscription_word, 's_inscription_word');
