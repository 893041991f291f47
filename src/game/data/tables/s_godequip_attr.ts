import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_godequip_attr_item {
  sk_hp = 0;
  sk_atk = 0;
  sk_def = 0;
  sk_spe = 0;
  // The gain for each point of experience on the way to the level.
  sk_add_hp = 0;
  sk_add_atk = 0;
  sk_add_def = 0;
  sk_add_spe = 0;
}

/** The attributes that artifacts add, by artifact and level. */
export class s_godequip_attr extends BaseDataJsonReader<s_godequip_attr_item> {
  declare static readonly Ins: s_godequip_attr;
  protected override readonly rowCls = s_godequip_attr_item;

  Query(artifact: number, level: number): s_godequip_attr_item | undefined {
    return this.row(artifact, level);
  }
}
TBDataMgr.DclIns(s_godequip_attr, 's_godequip_attr');
