import { type EffectBase, effectsOf } from '../EffectBase';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_attr_growth_vip_item {
  get arrAttr(): EffectBase[] {
    return effectsOf(this);
  }
}

/** The attributes that each growth VIP level adds to all heroes. */
export class s_attr_growth_vip extends KeyedTable<s_attr_growth_vip_item> {
  declare static readonly Ins: s_attr_growth_vip;
  protected override readonly rowCls = s_attr_growth_vip_item;
}
TBDataMgr.DclIns(s_attr_growth_vip, 's_attr_growth_vip');
