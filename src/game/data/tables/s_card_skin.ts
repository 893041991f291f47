import { singleton } from '#core/host/singleton';
import { type EffectBase, effectsOf } from '../EffectBase';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

/** Its id is also the skin's item type and the look of who wears it. */
export class s_card_skin_item {
  declare sk_id: number;
  declare sk_card_type: number;
  declare sk_name: string;
  declare sk_quality: number;
  declare sk_skill: number;
  /** What activates it, and what does so as well. */
  declare sk_active_item_type: number;
  declare sk_active_item_num: number;
  declare sk_active_replace_item_type: number;
  declare sk_active_replace_item_num: number;
  private effects?: EffectBase[];

  get arrEft(): EffectBase[] {
    return (this.effects ??= effectsOf(this));
  }
}

/** Skins of heroes. */
export class s_card_skin extends BaseDataJsonReader<s_card_skin_item> {
  static get Ins(): s_card_skin {
    return singleton(this);
  }
  protected override readonly rowCls = s_card_skin_item;
  private readonly byCard = this.listOf((row) => row.sk_id, 'sk_card_type');

  Query(skin: number): s_card_skin_item | undefined {
    return this.getItem(skin);
  }

  /** The hero's skins, each once. */
  QueryCard(cardType: number): number[] {
    return [...new Set(this.byCard.get(cardType))];
  }
}
TBDataMgr.DclIns(s_card_skin, 's_card_skin');
