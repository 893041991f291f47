/*
 * Finds the blend mode for an effect by the effect's name, and falls back to 'normal' for a name
 * that has no row.
 */
import type { BlendMode } from '#platform/display/DisplayObject';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_effect_mode_item {
  sk_mode: BlendMode = 'normal';
}

/** The blend modes of effects. */
export class s_effect_mode extends BaseDataJsonReader<s_effect_mode_item> {
  declare static readonly Ins: s_effect_mode;
  protected override readonly rowCls = s_effect_mode_item;

  /** The rows by the effect's name. */
  get modes(): Record<string, s_effect_mode_item> {
    return this.map();
  }

  GetEffectMode(name: string): BlendMode {
    // With `||` instead of `??`, an empty mode in a row also becomes 'normal'.
    return this.getItem(name)?.sk_mode || 'normal';
  }
}
TBDataMgr.DclIns(s_effect_mode, 's_effect_mode');
