import { effectsOf } from '../EffectBase';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { GetEffectStr } from './s_effect';

export class s_inscription_attr_item {
  declare sk_id: number;
  /** Without its ending. */
  declare sk_icon: string;
  declare sk_score: number;
  /** Two of one group exclude each other; 0 for none. */
  declare sk_special: number;
  /** How many levels less the equipment asks for. */
  declare sk_levdecay: number;

  get desc(): string {
    return effectsOf(this)
      .map(({ eType, val }) => GetEffectStr(eType, val))
      .join(' ');
  }
}

/** Inscriptions for wicked equipment. */
export class s_inscription_attr extends KeyedTable<s_inscription_attr_item> {
  declare static readonly Ins: s_inscription_attr;
  protected override readonly rowCls = s_inscription_attr_item;
}
TBDataMgr.DclIns(s_inscription_attr, 's_inscription_attr');
