import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_story_item {
  /** The hero whose picture is shown. */
  sk_Card_type = 0;
  sk_title = '';
  sk_Sex = '';
  sk_Hometown = '';
  sk_identity = '';
  sk_character = '';
  sk_phrase = '';
  sk_BriefContent = '';
}

/** The biographies of heroes. Their chapters are numbered columns: "sk_Head1" and "sk_Content1" and so on. */
export class s_story extends KeyedTable<s_story_item> {
  declare static readonly Ins: s_story;
  protected override readonly rowCls = s_story_item;
}
TBDataMgr.DclIns(s_story, 's_story');
