import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_story_item {
  /** Whose picture goes with it. */
  sk_Card_type: number;
  sk_title: string;
  sk_Sex: string;
  sk_Hometown: string;
  sk_identity: string;
  sk_character: string;
  sk_phrase: string;
  sk_BriefContent: string;
}

/** Who the heroes are. Their stories are numbered columns: "sk_Head1" and "sk_Content1" and so on. */
export class s_story extends KeyedTable<s_story_item> {
  declare static readonly Ins: s_story;
}
TBDataMgr.DclIns(s_story, 's_story');
