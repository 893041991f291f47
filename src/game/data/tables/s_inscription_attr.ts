import { effectsOf } from '../EffectBase';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';
import { GetEffectStr } from './s_effect';

export class s_inscription_attr_item {
  sk_id = 0;
  /** The picture's name without its ending. */
  sk_icon = '';
  sk_score = 0;
  /** Inscriptions with the same number exclude each other; 0 for none. */
  sk_special = 0;
  /** By how many levels the inscription lowers the equipment's required level. */
  sk_levdecay = 0;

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
