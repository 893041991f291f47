import { EffectRow } from '../bases/EffectRow';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { s_equip_star_suit } from './s_equip_star_suit';

/** Equipment for one camp is god equipment from this star on. */
export const GodEquip0 = 29;

/** Pieces that make the smallest suit. */
const SMALLEST_SUIT = 2;

export class s_equip_item extends EffectRow {
  sk_id = 0;
  /** 1 weapon, 2 helmet, 3 armour, 4 boots. */
  sk_pos = 0;
  /** Counts on through all qualities. */
  sk_star = 0;
  sk_profession = 0;
  sk_score = 0;
  sk_name = '';
  sk_suit_id = 0;
  /** From 2 on it suits the heroes of one camp only: 2 those of the first. */
  sk_rand_type = 0;
  private hasSuit?: boolean;

  get HasSuit(): boolean {
    return (this.hasSuit ??= !!s_equip_star_suit.Ins.Query(this.sk_profession, this.sk_star, SMALLEST_SUIT));
  }
}

/** What heroes wear. */
export class s_equip extends KeyedTable<s_equip_item> {
  declare static readonly Ins: s_equip;
  protected override readonly rowCls = s_equip_item;
  private readonly mComp = this.list('sk_star', 'sk_pos');

  /** The table's own list. */
  QueryComp(star: number, position: number): s_equip_item[] {
    return this.mComp.get(star, position);
  }
}
TBDataMgr.DclIns(s_equip, 's_equip');
