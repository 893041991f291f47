import { GodKingCamps } from '../bases/GodKingCamps';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_godking_compose_item extends GodKingCamps {}

/** God kings made of heroes of two camps. */
export class s_godking_compose extends BaseDataJsonReader<s_godking_compose_item> {
  declare static readonly Ins: s_godking_compose;
  protected override readonly rowCls = s_godking_compose_item;
  private readonly dicData = this.last('sk_camp1', 'sk_camp2');

  /** The order of the camps doesn't matter. */
  Query(camp: number, other: number): s_godking_compose_item | undefined {
    return this.dicData.get(camp, other) ?? this.dicData.get(other, camp);
  }
}
TBDataMgr.DclIns(s_godking_compose, 's_godking_compose');
