import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_ani_key_item {
  img = '';
  json = '';
  /** Set for actions that a skeleton draws. */
  bin = '';
}

/** Where the files of an animation's action are, for those that don't follow the usual rule. */
export class s_ani_key extends BaseDataJsonReader<s_ani_key_item> {
  declare static readonly Ins: s_ani_key;
  protected override readonly rowCls = s_ani_key_item;

  /** By the name of the animation, then its action. */
  get files(): Record<string, Record<string, s_ani_key_item>> {
    return this.map();
  }

  Query(look: string, action: string): s_ani_key_item | undefined {
    return this.row(look, action);
  }
}
TBDataMgr.DclIns(s_ani_key, 's_ani_key');
