import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_function_preview_item {
  /** The place of the main quest up to which it is shown. */
  declare sk_main_quest_order: number;
  declare sk_getway: number;
}

/** Functions that are announced before they open. */
export class s_function_preview extends BaseDataJsonReader<s_function_preview_item> {
  static get Ins(): s_function_preview {
    return singleton(this);
  }
  protected override readonly rowCls = s_function_preview_item;

  QueryObj(): KeyMap<s_function_preview_item> {
    return this.mapItems as KeyMap<s_function_preview_item>;
  }
}
TBDataMgr.DclIns(s_function_preview, 's_function_preview');
