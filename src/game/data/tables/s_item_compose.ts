/*
 * Links materials to the products made from them, with lookups from either side, and tells whether
 * the player holds enough for one product.
 */
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_item_compose_item {
  sk_id = 0;
  /** The material, and the amount that the product needs. */
  sk_item_type = 0;
  sk_item_num = 0;

  /**
   * Asks for the amount on every access, so the result follows the player's current stock.
   */
  get haveTotal(): number {
    return amountHeld(this.sk_item_type);
  }

  /**
   * Holding exactly the needed amount is enough: with 50 needed, 50 passes and 49 does not.
   */
  get meet(): boolean {
    return this.haveTotal >= this.sk_item_num;
  }
}

/** Items that are made from pieces, by the product. */
export class s_item_compose extends BaseDataJsonReader<s_item_compose_item> {
  declare static readonly Ins: s_item_compose;
  protected override readonly rowCls = s_item_compose_item;
  private readonly dicOrgData = this.last('sk_item_type');

  Query(material: number): s_item_compose_item | undefined {
    return this.dicOrgData.get(material);
  }

  /**
   * Expects the product's id, while `Query` expects the material's type.
   */
  QueryByDes(product: number): s_item_compose_item | undefined {
    return this.getItem(product);
  }

  QueryObj(): KeyMap<s_item_compose_item> {
    return this.map();
  }
}
TBDataMgr.DclIns(s_item_compose, 's_item_compose');
