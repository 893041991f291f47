import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_eudemon_attr_qua_item {
  sk_eudemon_id = 0;
  /** 1 strength, 2 mana, 3 guard, 4 recovery, 5 dexterity. */
  sk_attr_type = 0;
  sk_min_val = 0;
  sk_max_val = 0;
  sk_weight = 0;
}

/** Rates the attributes of eudemons by bands of their values. */
export class s_eudemon_attr_qua extends KeyedTable<s_eudemon_attr_qua_item> {
  declare static readonly Ins: s_eudemon_attr_qua;
  protected override readonly rowCls = s_eudemon_attr_qua_item;
  private readonly bands = this.list('sk_eudemon_id', 'sk_attr_type');

  /** The band for a value. A value outside of all bands belongs to the last one. */
  QueryFitItem(kind: number, attribute: number, value: number): s_eudemon_attr_qua_item | undefined {
    const bands = this.bands.get(kind, attribute);
    return bands.find((band) => band.sk_min_val <= value && value <= band.sk_max_val) ?? bands.at(-1);
  }

  QueryWeight(kind: number, attribute: number, value: number): number {
    return this.QueryFitItem(kind, attribute, value)?.sk_weight ?? 1;
  }

  QueryMinVal(kind: number, attribute: number): number {
    const bands = this.bands.get(kind, attribute);
    return bands.length ? Math.min(...bands.map((band) => band.sk_min_val)) : 0;
  }

  QueryMaxVal(kind: number, attribute: number): number {
    return Math.max(0, ...this.bands.get(kind, attribute).map((band) => band.sk_max_val));
  }
}
TBDataMgr.DclIns(s_eudemon_attr_qua, 's_eudemon_attr_qua');
