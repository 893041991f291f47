import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_inscription_word_item {
  /** The tab. */
  sk_tab: number;
  sk_desc: string;
  /** Picks its icon. */
  sk_type: number;
}

/** What inscriptions can say. */
export class s_inscription_word extends BaseDataJsonReader<s_inscription_word_item> {
  declare static readonly Ins: s_inscription_word;
  private readonly byTab = this.list('sk_tab');

  Query(tab: number): s_inscription_word_item[] {
    return this.byTab.get(tab);
  }
}
TBDataMgr.DclIns(s_inscription_word, 's_inscription_word');
