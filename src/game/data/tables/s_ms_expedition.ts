import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_ms_expedition_item {
  sk_id = 0;
  sk_rank = 0;
  /** The map's number, from 1. */
  sk_map_id = 0;
  // The groups from which the player chooses skills.
  sk_group1 = 0;
  sk_group2 = 0;
  sk_group3 = 0;
  // The packages for the map's box. A map without either has no box.
  sk_special_package = 0;
  sk_last_package = 0;
}

/** The maps of the expedition, by difficulty. */
export class s_ms_expedition extends BaseDataJsonReader<s_ms_expedition_item> {
  declare static readonly Ins: s_ms_expedition;
  protected override readonly rowCls = s_ms_expedition_item;
  private readonly maps = this.last('sk_rank', 'sk_map_id');
  private readonly start = this.lowest('sk_map_id', 'sk_rank');

  Query(rank: number, map: number): s_ms_expedition_item | undefined {
    return this.maps.get(rank, map);
  }

  QueryAll(): KeyMap<s_ms_expedition_item> {
    return this.map();
  }

  GetStartMapId(rank: number): number {
    return this.start.get(rank);
  }

  QueryIsHaveSkill(rank: number, map: number): boolean {
    const row = this.Query(rank, map);
    return !!row && [row.sk_group1, row.sk_group2, row.sk_group3].some((group) => group > 0);
  }

  /** How many maps up to this one offer skills. */
  GetSkillNum(rank: number, map: number): number {
    return this.maps.values(rank).filter((row) => row.sk_map_id <= map && this.QueryIsHaveSkill(rank, row.sk_map_id)).length;
  }

  /** The map with a box. The first box is 0. */
  QueryHaveGift(rank: number, box: number): s_ms_expedition_item | undefined {
    const boxes = this.maps.values(rank).filter((row) => row.sk_special_package || row.sk_last_package);
    return boxes.sort((a, b) => a.sk_id - b.sk_id)[box];
  }

  QueryBoxMapId(rank: number, box: number): number {
    return this.QueryHaveGift(rank, box)?.sk_map_id ?? -1;
  }
}
TBDataMgr.DclIns(s_ms_expedition, 's_ms_expedition');
