/*
 * Keeps the rows by card type and then by rank, so a lookup needs both numbers. Each row turns its
 * columns into a list of effects when first asked.
 */
import { HeroAttributes } from '../bases/HeroAttributes';
import { type EffectBase, effectsOf } from '../EffectBase';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_card_rank_item extends HeroAttributes {
  private effects?: EffectBase[];

  /**
   * The list is built once and kept: later reads return the same array, so a caller that changes
   * it changes the row for all others.
   */
  get sk_arrEft(): EffectBase[] {
    return (this.effects ??= effectsOf(this));
  }
}

/** The attributes that heroes gain with each rank. */
export class s_card_rank extends BaseDataJsonReader<s_card_rank_item> {
  declare static readonly Ins: s_card_rank;
  protected override readonly rowCls = s_card_rank_item;

  Query(cardType: number, rank: number): s_card_rank_item | undefined {
    return this.row(cardType, rank);
  }

  QueryAll(): KeyMap<KeyMap<s_card_rank_item>> {
    return this.map();
  }
}
TBDataMgr.DclIns(s_card_rank, 's_card_rank');
