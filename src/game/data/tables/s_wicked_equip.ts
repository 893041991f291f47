import { EffectBase } from '../EffectBase';
import { column } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** Each row stands for its own id and for so many after it. */
const COPIES = [1, 2, 3];

export class s_wicked_equip_item {
  declare sk_id: number;
  declare sk_lev: number;
  declare sk_profession: number;
  declare sk_pos: number;
  declare sk_quality: number;
  // What chance makes of it.
  declare sk_word_min: number;
  declare sk_word_max: number;
  declare sk_score_min: number;
  declare sk_score_max: number;
  /** Places for inscriptions. */
  declare sk_inscription_num: number;
  declare sk_unbinding_cost: number;
  // What taking it apart gives back, without a suit and with one.
  declare sk_decompose_package: number;
  declare sk_decompose_suit_package: number;
  private effects?: EffectBase[];

  /** Gaps between its three pairs don't end them. */
  get initAttr(): EffectBase[] {
    return (this.effects ??= [1, 2, 3]
      .map((n) => new EffectBase(column(this, `sk_type${n}`) as number, column(this, `sk_val${n}`) as number))
      .filter(({ eType, val }) => eType && val));
  }
}

/** Wicked equipment, as items. */
export class s_wicked_equip extends KeyedTable<s_wicked_equip_item> {
  declare static readonly Ins: s_wicked_equip;
  protected override readonly rowCls = s_wicked_equip_item;

  protected override onRow(row: s_wicked_equip_item): void {
    for (const n of COPIES) this.mapItems[row.sk_id + n] = Object.assign(new s_wicked_equip_item(), row, { sk_id: row.sk_id + n });
  }
}
TBDataMgr.DclIns(s_wicked_equip, 's_wicked_equip');
