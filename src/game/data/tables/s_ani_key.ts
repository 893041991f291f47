import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_ani_key_item {
  declare img: string;
  declare json: string;
  /** Set for actions that a skeleton draws. */
  declare bin: string;
}

/** Where the files of an animation's action are, for those that don't follow the usual rule. */
export class s_ani_key extends BaseDataJsonReader<s_ani_key_item> {
  static get Ins(): s_ani_key {
    return singleton(this);
  }
  protected override readonly rowCls = s_ani_key_item;

  Query(look: string, action: string): s_ani_key_item | undefined {
    return this.row(look, action);
  }
}
TBDataMgr.DclIns(s_ani_key, 's_ani_key');
