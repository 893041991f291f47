import { singleton } from '#core/host/singleton';
import type { BlendMode } from '#platform/display/DisplayObject';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_effect_mode_item {
  declare sk_mode: BlendMode;
}

/** Effects that are not simply drawn over what is there. */
export class s_effect_mode extends BaseDataJsonReader<s_effect_mode_item> {
  static get Ins(): s_effect_mode {
    return singleton(this);
  }
  protected override readonly rowCls = s_effect_mode_item;

  GetEffectMode(name: string): BlendMode {
    return this.getItem(name)?.sk_mode ?? 'normal';
  }
}
TBDataMgr.DclIns(s_effect_mode, 's_effect_mode');
