import { EffectRow } from '../bases/EffectRow';
import { type EffectBase, effectsOf } from '../EffectBase';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_equip_star_suit_item extends EffectRow {
  sk_star = 0;
  /** How many pieces the bonus needs. */
  sk_num = 0;
  private godEffects?: EffectBase[];

  get godEft(): EffectBase[] {
    return (this.godEffects ??= effectsOf(this, 'sk_god_attr_type', 'sk_god_attr_val'));
  }
}

/** The bonus for wearing several pieces of equipment of the same star. */
export class s_equip_star_suit extends BaseDataJsonReader<s_equip_star_suit_item> {
  declare static readonly Ins: s_equip_star_suit;
  protected override readonly rowCls = s_equip_star_suit_item;

  Query(profession: number, star: number, pieces: number): s_equip_star_suit_item | undefined {
    return this.row(profession, star, pieces);
  }
}
TBDataMgr.DclIns(s_equip_star_suit, 's_equip_star_suit');
