import { S_SHOP_ITEM } from './S_SHOP_ITEM';

/** One shop, as the server has reported it. While payment is closed, some goods are hidden; the getters leave them out. */
export class ZXShop {
  readonly mAllShopItem = new Map<number, S_SHOP_ITEM>();
  /** The ids of the goods, in the order in which they are shown. */
  mSortList: number[] = [];
  mStartTime = 0;
  /** The end of the shop and its next refresh, both in the form YYMMDDHHMM. */
  mEndTime = 0;
  mRefreshTime = 0;
  mShowEndTime = 0;
  mDesc = '';
  /** The item types that goods of this shop cost, or have cost. */
  readonly mAllPrice: number[] = [];

  constructor(
    readonly mShopType: number,
    private readonly isHidden: (goodsId: number) => boolean,
  ) {}

  /** Hidden goods are included. */
  GetShopItemAmount(): number {
    return this.mSortList.length;
  }

  GetShopItem(position: number): S_SHOP_ITEM | undefined {
    return this.GetShopItemEx(this.mSortList[position]);
  }

  GetShopItemEx(goodsId: number): S_SHOP_ITEM | undefined {
    return this.isHidden(goodsId) ? undefined : this.mAllShopItem.get(goodsId);
  }

  GetAllShopItem(): S_SHOP_ITEM[] {
    return this.mSortList.flatMap((id) => this.GetShopItemEx(id) ?? []);
  }

  /** Returns the article with this id. A new one is added at the end. */
  takeOrAdd(goodsId: number): S_SHOP_ITEM {
    const goods = this.mAllShopItem.get(goodsId) ?? new S_SHOP_ITEM();
    if (!this.mAllShopItem.has(goodsId)) this.mSortList.push(goodsId);
    this.mAllShopItem.set(goodsId, goods);
    return goods;
  }

  SortShopItem(): void {
    const indexOf = (id: number) => this.mAllShopItem.get(id)?.sortIndex ?? 0;
    this.mSortList.sort((a, b) => indexOf(a) - indexOf(b));
  }

  ReplaceShopItemToEnd(goodsId: number): void {
    if (this.mSortList.includes(goodsId)) this.mSortList = [...this.mSortList.filter((id) => id !== goodsId), goodsId];
  }

  ClearShopItem(): void {
    this.mAllShopItem.clear();
    this.mSortList = [];
  }
}
