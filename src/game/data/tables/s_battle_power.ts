/*
 * Looks up the rate of an attribute, with the effect type as the table's key.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_battle_power_item {
  sk_rate = 0;
}

/** The battle power for one point of each attribute. */
export class s_battle_power extends BaseDataJsonReader<s_battle_power_item> {
  declare static readonly Ins: s_battle_power;
  protected override readonly rowCls = s_battle_power_item;

  /**
   * An effect type without a row gives 0, so multiplying by its rate adds no power.
   */
  QueryPowerRate(effectType: number): number {
    return this.getItem(effectType)?.sk_rate ?? 0;
  }
}
TBDataMgr.DclIns(s_battle_power, 's_battle_power');
