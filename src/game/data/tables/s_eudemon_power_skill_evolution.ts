import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_eudemon_power_skill_evolution_item {
  sk_id: number;
  /** The item that unlocks it. */
  sk_item_type: number;
  sk_desc: string;
  /** The picture of the evolved skill. */
  sk_decorate: string;
}

/** What the power skill of a eudemon can become. */
export class s_eudemon_power_skill_evolution extends BaseDataJsonReader<s_eudemon_power_skill_evolution_item> {
  declare static readonly Ins: s_eudemon_power_skill_evolution;
  private readonly byItem = this.last('sk_item_type');

  /** By the item, not by the evolution. */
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
