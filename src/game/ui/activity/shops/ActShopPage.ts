import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import type { NoParts, Parts } from '#core/ui/parts';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgShop2 } from '#game/msg/MsgShop2';
import type { S_SHOP_ITEM } from '#game/ui/shop/goods/S_SHOP_ITEM';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { Evt } from '#wire/Evt';
import { ActPage } from '../frame/page/ActPage';

/** A shop of the shop service that sells while an activity runs. It asks for the goods and keeps its list up to date; the rows buy. */
export abstract class ActShopPage<P extends Parts = NoParts> extends ActPage<P> {
  protected abstract get shopType(): number;
  protected abstract get list(): DataGroup;

  /** The item types whose amounts `PartUI_MyNum` shows. */
  protected get currencies(): readonly number[] {
    return [];
  }

  override OnInit(): void {
    for (const event of [Evt.shopGoodsChanged, Evt.shopPurchaseDone]) this.AddObserver(event, this.PartUI_List);
    // A new list of shops, as at midnight, empties them all.
    this.AddObserver(Evt.shopListEnded, this.AskServer);
    for (const itemType of this.currencies) if (itemType) this.subscriptions.on(AttrObser, itemType, this.PartUI_MyNum);
    MoveListFocus(this.list, 0, 0);
  }

  override AskServer(): void {
    if (!ZXShopMgr.Ins.isLoaded(this.shopType)) MsgShop2.CreateShopReq(this.shopType).send();
  }

  override OnUpdateUI(): void {
    this.PartUI_List();
    this.PartUI_MyNum();
  }

  override OnHideWindow(): void {
    fillList(this.list, []);
  }

  protected PartUI_MyNum(): void {}

  /** The shop's goods by id, hidden ones included. */
  protected goods(): S_SHOP_ITEM[] {
    const all = ZXShopMgr.Ins.GetShopByType(this.shopType)?.mAllShopItem.values() ?? [];
    return [...all].sort((a, b) => a.goodsID - b.goodsID);
  }

  private PartUI_List(): void {
    fillList(this.list, this.goods());
  }
}
