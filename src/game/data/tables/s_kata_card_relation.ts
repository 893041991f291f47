import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

const HIGHEST = -1;

export interface s_kata_card_relation_item {
  sk_relation_type: number;
  /** Different cards that it takes. */
  sk_relation_num: number;
  sk_relation_icon: string;
  sk_relation_name: string;
  sk_relation_type_name: string;
  sk_desc: string;
}

/** What kata cards do for each other. */
export class s_kata_card_relation extends BaseDataJsonReader<s_kata_card_relation_item> {
  declare static readonly Ins: s_kata_card_relation;
  private readonly most = this.highest('sk_relation_num', 'sk_relation_type');

  Query(type: number, count = HIGHEST): s_kata_card_relation_item | undefined {
    return this.row(type, count === HIGHEST ? this.QueryMaxNum(type) : count);
  }

  QueryAll(): KeyMap<KeyMap<s_kata_card_relation_item>> {
    return this.map();
  }

  QueryMaxNum(type: number): number {
    return this.most.get(type);
  }

  QueryIcon(type: number): string {
    return this.Query(type)?.sk_relation_icon ?? '';
  }
}
TBDataMgr.DclIns(s_kata_card_relation, 's_kata_card_relation');
