import { ZXLevPackageMgr } from '#game/ui/shop/packs/ZXLevPackageMgr';
import { Attr } from '#wire/Attr';
import { ZXComAttrMgr } from '../../model/ZXComAttrMgr';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_level_package_item {
  sk_level = 0;
  sk_vip_lev = 0;
  /** The price of the package; 0 if it is free. */
  sk_item_type = 0;
  sk_item_num = 0;
  sk_gift = 0;
}

/** Packages that the player's levels unlock, one after the other. */
export class s_level_package extends BaseDataJsonReader<s_level_package_item> {
  declare static readonly Ins: s_level_package;
  protected override readonly rowCls = s_level_package_item;
  private readonly byLevel = this.last('sk_level');
  private sorted: s_level_package_item[] = [];

  Query(level: number): s_level_package_item | undefined {
    return this.byLevel.get(level);
  }

  QueryAll(): KeyMap<s_level_package_item> {
    return this.map();
  }

  /** All packages in the order of their levels. */
  SortList(): s_level_package_item[] {
    if (!this.sorted.length) this.sorted = this.rows().sort((a, b) => a.sk_level - b.sk_level);
    return this.sorted;
  }

  /** The packages that the player can buy now, and the next one. */
  QueryNextArr(): s_level_package_item[] {
    const taken = ZXLevPackageMgr.Ins.mLevPackageInfo.CurPackageLev;
    const level = ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0);
    const left = this.SortList().filter((row) => row.sk_level > taken);
    return left.slice(0, left.filter((row) => row.sk_level <= level).length + 1);
  }

  GetPre(row: s_level_package_item): s_level_package_item | undefined {
    return this.SortList()[this.SortList().indexOf(row) - 1];
  }

  GetLastLev(): number {
    return this.SortList().at(-1)?.sk_level ?? 0;
  }
}
TBDataMgr.DclIns(s_level_package, 's_level_package');
