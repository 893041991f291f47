import { singleton } from '#core/host/singleton';
import { effectsOf } from '../EffectBase';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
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
export class s_inscription_attr extends BaseDataJsonReader<s_inscription_attr_item> {
  static get Ins(): s_inscription_attr {
    return singleton(this);
  }
  protected override readonly rowCls = s_inscription_attr_item;

  Query(id: number): s_inscription_attr_item | undefined {
    return this.getItem(id);
  }
}
TBDataMgr.DclIns(s_inscription_attr, 's_inscription_attr');
