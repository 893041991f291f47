import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_eudemon_power_skill_evolution_item {
  sk_id = 0;
  /** The item that unlocks the evolution. */
  sk_item_type = 0;
  sk_desc = '';
  /** The picture of the evolved skill. */
  sk_decorate = '';
}

/** The possible evolutions of eudemons' power skills. */
export class s_eudemon_power_skill_evolution extends BaseDataJsonReader<s_eudemon_power_skill_evolution_item> {
  declare static readonly Ins: s_eudemon_power_skill_evolution;
  protected override readonly rowCls = s_eudemon_power_skill_evolution_item;
  private readonly byItem = this.last('sk_item_type');

  /** Finds an evolution by the item that unlocks it, not by its id. */
  Query(itemType: number): s_eudemon_power_skill_evolution_item | undefined {
    return this.byItem.get(itemType);
  }

  QueryImg(evolution: number): string {
    return this.getItem(evolution)?.sk_decorate ?? '';
  }

  QueryAll(): KeyMap<s_eudemon_power_skill_evolution_item> {
    return this.map();
  }

  QueryAllArr(): s_eudemon_power_skill_evolution_item[] {
    return this.rows();
  }
}
TBDataMgr.DclIns(s_eudemon_power_skill_evolution, 's_eudemon_power_skill_evolution');
