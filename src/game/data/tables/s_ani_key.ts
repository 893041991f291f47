import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_ani_key_item {
  img = '';
  json = '';
  /** The skeleton's file; empty for other animations. */
  bin = '';
}

/** The files for each action of an animation, where they don't follow the usual naming rule. */
export class s_ani_key extends BaseDataJsonReader<s_ani_key_item> {
  declare static readonly Ins: s_ani_key;
  protected override readonly rowCls = s_ani_key_item;

  /** The rows by the animation's name, then by the action. */
  get files(): Record<string, Record<string, s_ani_key_item>> {
    return this.map();
  }

  Query(look: string, action: string): s_ani_key_item | undefined {
    return this.row(look, action);
  }
}
TBDataMgr.DclIns(s_ani_key, 's_ani_key');
