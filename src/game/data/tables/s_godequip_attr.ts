import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_godequip_attr_item {
  sk_hp: number;
  sk_atk: number;
  sk_def: number;
  sk_spe: number;
  // For each point of experience on the way to the level.
  sk_add_hp: number;
  sk_add_atk: number;
  sk_add_def: number;
  sk_add_spe: number;
}

/** What artifacts add, by artifact and level. */
export class s_godequip_attr extends BaseDataJsonReader<s_godequip_attr_item> {
  declare static readonly Ins: s_godequip_attr;

  Query(artifact: number, level: number): s_godequip_attr_item | undefined {
    return this.row(artifact, level);
  }
}
TBDataMgr.DclIns(s_godequip_attr, 's_godequip_attr');
