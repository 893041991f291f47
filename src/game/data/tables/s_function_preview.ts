import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_function_preview_item {
  /** The step of the main quest up to which the preview is shown. */
  sk_main_quest_order = 0;
  sk_getway = 0;
}

/** Functions that are announced before they open. */
export class s_function_preview extends BaseDataJsonReader<s_function_preview_item> {
  declare static readonly Ins: s_function_preview;
  protected override readonly rowCls = s_function_preview_item;

  QueryObj(): KeyMap<s_function_preview_item> {
    return this.map();
  }
}
TBDataMgr.DclIns(s_function_preview, 's_function_preview');
