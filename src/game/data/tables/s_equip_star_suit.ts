import { singleton } from '#core/host/singleton';
import { type EffectBase, effectsOf } from '../EffectBase';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_equip_star_suit_item {
  private effects?: EffectBase[];
  private godEffects?: EffectBase[];

  get arrEft(): EffectBase[] {
    return (this.effects ??= effectsOf(this));
  }

  get godEft(): EffectBase[] {
    return (this.godEffects ??= effectsOf(this, 'sk_god_attr_type', 'sk_god_attr_val'));
  }
}

/** What several pieces of equipment of one star add. */
export class s_equip_star_suit extends BaseDataJsonReader<s_equip_star_suit_item> {
  static get Ins(): s_equip_star_suit {
    return singleton(this);
  }
  protected override readonly rowCls = s_equip_star_suit_item;

  Query(profession: number, star: number, pieces: number): s_equip_star_suit_item | undefined {
    return this.row(profession, star, pieces);
  }
}
TBDataMgr.DclIns(s_equip_star_suit, 's_equip_star_suit');
