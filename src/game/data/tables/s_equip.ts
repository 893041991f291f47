import { EffectRow } from '../bases/EffectRow';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_equip_star_suit } from './s_equip_star_suit';

/** From this star on, equipment for one camp is god equipment. */
export const GodEquip0 = 29;

/** How many pieces the smallest suit bonus needs. */
const SMALLEST_SUIT = 2;

export class s_equip_item extends EffectRow {
  sk_id = 0;
  /** 1 weapon, 2 helmet, 3 armour, 4 boots. */
  sk_pos = 0;
  /** The star. Its numbers continue through all qualities. */
  sk_star = 0;
  sk_profession = 0;
  sk_score = 0;
  sk_name = '';
  sk_suit_id = 0;
  /** From 2 on, only the heroes of one camp can wear the equipment: 2 means camp 1, and so on. */
  sk_rand_type = 0;
  private hasSuit?: boolean;

  get HasSuit(): boolean {
    return (this.hasSuit ??= !!s_equip_star_suit.Ins.Query(this.sk_profession, this.sk_star, SMALLEST_SUIT));
  }
}

/** The equipment of heroes. */
export class s_equip extends KeyedTable<s_equip_item> {
  declare static readonly Ins: s_equip;
  protected override readonly rowCls = s_equip_item;
  private readonly mComp = this.list('sk_star', 'sk_pos');

  /** The equipment of a star for a position. This is the table's own list, not a copy. */
  QueryComp(star: number, position: number): s_equip_item[] {
    return this.mComp.get(star, position);
  }
}
TBDataMgr.DclIns(s_equip, 's_equip');
