import { EffectBase } from '../EffectBase';
import { column } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** Each row also holds for the ids that follow its own at these distances. */
const COPIES = [1, 2, 3];

export class s_wicked_equip_item {
  sk_id = 0;
  sk_lev = 0;
  sk_profession = 0;
  sk_pos = 0;
  sk_quality = 0;
  // The ranges of the random values.
  sk_word_min = 0;
  sk_word_max = 0;
  sk_score_min = 0;
  sk_score_max = 0;
  /** How many inscriptions the equipment can hold. */
  sk_inscription_num = 0;
  sk_unbinding_cost = 0;
  // What the player gets for taking the equipment apart, without a suit and with one.
  sk_decompose_package = 0;
  sk_decompose_suit_package = 0;
  private effects?: EffectBase[];

  /** The attributes from the three pairs of columns. Empty pairs are skipped. */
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
    for (const n of COPIES) this.records.push(Object.assign(new s_wicked_equip_item(), row, { sk_id: row.sk_id + n }));
  }
}
TBDataMgr.DclIns(s_wicked_equip, 's_wicked_equip');
