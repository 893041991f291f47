import { Observer } from '#core/host/Observer';
import type { HiddenGoods } from '#core/host/RemoteGameCfg';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ItemBase } from '#game/data/ItemBase';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { ActData_Exchange } from '#game/model/ActData_Exchange';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { IslevGiftShop, MsgShop2 } from '#game/msg/MsgShop2';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgShop2';
import type { E_GOODS_UNLOCK_TYPE } from './E_GOODS_UNLOCK_TYPE';
import type { LockInfo } from './goodsLocks';
import { lockInfo, lockValue } from './goodsLocks';
import type { S_SHOP_ITEM } from './S_SHOP_ITEM';
import { DAILY_SHOPS, ShopType } from './ShopType';
import { msToGuildRefresh } from './shopTimes';
import { ZXShop } from './ZXShop';

export interface ShopRefreshInfo {
  readonly nShopType: number;
  /** How many refreshes were used. */
  readonly nRefreshNum: number;
  /** How many free refreshes are left. */
  readonly nFreeNum: number;
  readonly nRefreshTime: number;
}

/** A limit for the purchases of all players on the server together. */
export type SvrGoodsInfo = RecordOf<typeof wire.serverGoods>;

/** A limit for the purchases of the whole guild, with the name of the member who has bought the article. */
export type GuildGoodsHistory = SvrGoodsInfo & { readonly uName: string };

/** The id of the article that has a red dot in the general shop. */
export const GOODS_FLAG = 60001;

/** The red dots of these shops depend on their goods, so these are requested as soon as the server has sent the list of shops. */
const ASKED_AT_ONCE: readonly number[] = [ShopType.arena, 30, 32, ShopType.league, ShopType.heroes, ShopType.helpWeekly];
const WITHOUT_DOT = 6;

/** Shops whose refreshes are counted in attributes of the player. Privileges of VIP and growth VIP limit them. */
export const COUNTED_REFRESHES: Readonly<Record<number, { free: number; used: number; vip: number; growthVip?: number } | undefined>> = {
  24: { free: Attr.shop24FreeRefreshes, used: Attr.shop24Refreshes, vip: 10, growthVip: 504 },
  41: { free: Attr.shop41FreeRefreshes, used: Attr.shop41Refreshes, vip: 17 },
  45: { free: Attr.shop45FreeRefreshes, used: Attr.shop45Refreshes, vip: 18 },
  49: { free: Attr.shop49FreeRefreshes, used: Attr.shop49Refreshes, vip: 25 },
};

/** All shops that the server has announced, their goods, and what was bought. */
export class ZXShopMgr {
  static get Ins(): ZXShopMgr {
    return singleton(this);
  }

  /** The operator hides these goods from all players alike. */
  static readonly keptAtRelogin = ['mNoShowPayShops'];

  private readonly mAllShop = new Map<number, ZXShop>();
  /** Exchange shop → the item types that its goods cost. Its red dot depends on how many the player has of them. */
  private readonly mAllPrice = new Map<number, readonly number[]>();
  private readonly mAllGuildHistory = new Map<number, GuildGoodsHistory>();
  private readonly mAllRefreshInfo = new Map<number, ShopRefreshInfo>();
  private readonly mAllSvrGoodsInfo = new Map<number, SvrGoodsInfo>();
  /** The shop whose goods or purchases are just being received. */
  private mLock = 0;
  /** The milliseconds until the guild shop's next refresh, when the server's time was last received. */
  private mGuildLogTime = 0;
  /** Shop → ranges of article ids (first and last) that are hidden while payment is closed. */
  private readonly mNoShowPayShops = new Map<number, (readonly [number, number])[]>();

  constructor() {
    Observer.addEventListener(Evt.newDay, this.OnDayPass, this);
    Observer.addEventListener(Evt.serverTimeApplied, this.OnTimerSyn, this);
    // At the login the time comes before the guild's record.
    Observer.addEventListener(Evt.guildRecordChanged, this.OnTimerSyn, this);
  }

  // ---- for windows and flags

  GetShopByType(shopType: number): ZXShop | undefined {
    return this.mAllShop.get(shopType);
  }

  GetShopItem(shopType: number, goodsId: number): S_SHOP_ITEM | undefined {
    return this.GetShopByType(shopType)?.GetShopItemEx(goodsId);
  }

  /** The goods of a shop, in the order in which they are shown. Empty if the shop is unknown. */
  goodsOf(shopType: number): S_SHOP_ITEM[] {
    return this.GetShopByType(shopType)?.GetAllShopItem() ?? [];
  }

  isLoaded(shopType: number): boolean {
    return !!this.GetShopByType(shopType)?.GetShopItemAmount();
  }

  GetShopReFreshInfo(shopType: number): ShopRefreshInfo | undefined {
    return this.mAllRefreshInfo.get(shopType);
  }

  freeRefreshesOf(shopType: number): number {
    return this.GetShopReFreshInfo(shopType)?.nFreeNum ?? 0;
  }

  GetFamilyRefeshShopHistory(goodsId: number): GuildGoodsHistory | undefined {
    return this.mAllGuildHistory.get(goodsId);
  }

  GetSvrGoods(goodsId: number): SvrGoodsInfo | undefined {
    return this.mAllSvrGoodsInfo.get(goodsId);
  }

  GetRefreshTimes_Free(shopType: number): number {
    const counted = COUNTED_REFRESHES[shopType];
    return counted ? ZXComAttrMgr.Ins.Query(counted.free, 0) : 0;
  }

  GetRefreshTimes_Cur(shopType: number): number {
    const counted = COUNTED_REFRESHES[shopType];
    return counted ? ZXComAttrMgr.Ins.Query(counted.used, 0) : 0;
  }

  GetRefreshTimes_Max(shopType: number): number {
    const counted = COUNTED_REFRESHES[shopType];
    if (!counted) return 0;
    return s_vip2.Ins.QueryVipNum(counted.vip) + (counted.growthVip ? s_vip2.Ins.QueryGrowthVipVal(counted.growthVip) : 0);
  }

  GetLockVal(unlockType: E_GOODS_UNLOCK_TYPE, unlockValue = 0): number {
    return lockValue(unlockType, unlockValue);
  }

  GetLockInfo(unlockType: E_GOODS_UNLOCK_TYPE, unlockValue: number, forceText = false, inLeagueShop = false): LockInfo {
    return lockInfo(unlockType, unlockValue, forceText, inLeagueShop);
  }

  /** Whether an article, or one of several, is hidden because payment is closed. */
  IsNotShowShopItems(shopType: number, goodsIds: number | readonly number[]): boolean {
    const ranges = this.mNoShowPayShops.get(shopType);
    if (!ranges || !gGameAdp.GetData().IsIOSPayClose()) return false;
    return [goodsIds].flat().some((id) => ranges.some(([first, last]) => id >= first && id <= last));
  }

  // ---- for other managers

  /** Requests the goods of a shop, unless they have arrived already. */
  CreateShopReq(shopType: number): void {
    if (this.mAllShop.has(shopType) && !this.isLoaded(shopType)) MsgShop2.CreateShopReq(shopType).send();
  }

  DeleteShop(shopType: number): void {
    this.mAllShop.get(shopType)?.ClearShopItem();
    this.mAllShop.delete(shopType);
    this.mAllPrice.delete(shopType);
  }

  /** Called when the player's amount of this item has changed. */
  NotifyPrice(itemType: number): void {
    for (const [shopType, currencies] of this.mAllPrice) if (currencies.includes(itemType)) notifyExchange(shopType);
  }

  SetNotShowPayShops(entries: readonly HiddenGoods[]): void {
    for (const [shopType, goods] of entries) {
      const ranges = goods.map((one) => (typeof one === 'number' ? ([one, one] as const) : one));
      this.mNoShowPayShops.set(shopType, [...(this.mNoShowPayShops.get(shopType) ?? []), ...ranges]);
    }
  }

  // ---- the list of shops

  parseShopListBegin(_buf: InBuffer): void {
    this.deleteAllShops();
  }

  parseShopList(buf: InBuffer): void {
    for (const { shopType, startTime, endTime, refreshTime, showEndTime } of readRecord(buf, wire.parseShopList)) {
      const shop = this.mAllShop.get(shopType) ?? new ZXShop(shopType, (id) => this.IsNotShowShopItems(shopType, id));
      this.mAllShop.set(shopType, shop);
      shop.ClearShopItem();
      Object.assign(shop, { mStartTime: startTime, mEndTime: endTime, mRefreshTime: refreshTime, mShowEndTime: showEndTime });
      if (ASKED_AT_ONCE.includes(shopType) || IslevGiftShop(shopType)) MsgShop2.CreateShopReq(shopType).send();
    }
  }

  parseShopListEnd(_buf: InBuffer): void {
    Observer.dispatchEvent(Evt.shopListEnded);
  }

  // ---- the goods of one shop

  parseGoodsListStart(buf: InBuffer): void {
    const { shopType, desc } = readRecord(buf, wire.parseGoodsListStart);
    this.mLock = shopType;
    const shop = this.mAllShop.get(shopType);
    if (!shop) return;
    shop.mDesc = desc;
    shop.ClearShopItem();
  }

  parseGoodsListItem(buf: InBuffer): void {
    const shop = this.mAllShop.get(this.mLock);
    if (shop) {
      const { items, ...fields } = readRecord(buf, wire.parseGoodsListItem);
      const goods = Object.assign(shop.takeOrAdd(fields.goodsID), fields);
      goods.ArrItem = items.map(({ itemType, amount }) => new ItemBase(itemType, amount));
      if (shop.mShopType === ShopType.guild) this.applyGuildHistory(goods.goodsID);
      for (const { itemType } of goods.Price) if (!shop.mAllPrice.includes(itemType)) shop.mAllPrice.push(itemType);
    }
    Observer.dispatchEvent(Evt.shopGoodsChanged);
  }

  parseGoodsListItemChooseOne(buf: InBuffer): void {
    const { goodsID, groupIndexs } = readRecord(buf, wire.parseGoodsListItemChooseOne);
    const goods = this.stored(this.mLock, goodsID);
    if (!goods) return;
    goods.isChooseOne = groupIndexs.length > 0;
    for (const [k, entry] of goods.ArrItem.entries()) entry.groupIndex = groupIndexs[k] ?? entry.groupIndex;
  }

  parseGoodsListEnd(_buf: InBuffer): void {
    const shopType = this.mLock;
    const shop = this.mAllShop.get(shopType);
    shop?.SortShopItem();
    this.mLock = 0;
    Observer.dispatchEvent(Evt.shopGoodsChanged);
    Observer.dispatchEvent(Evt.shopGoodsEnded, shopType);

    if (shopType === ShopType.treasure) Observer.dispatchEvent(Evt.shop24GoodsEnded);
    else if (ActData_Exchange.IsShop(shopType)) {
      if (shop) this.mAllPrice.set(shopType, shop.mAllPrice);
      notifyExchange(shopType);
    } else if (shopType !== WITHOUT_DOT) ShopFlag.Ins.Notify(shopType);
    if (IslevGiftShop(shopType)) Observer.dispatchEvent(Evt.levelGiftGoodsEnded);
    ActInfoFlag.Ins.Notify();
  }

  // ---- what was bought

  parseGoodsHistoryListStart(buf: InBuffer): void {
    this.mLock = readRecord(buf, wire.parseGoodsHistoryListStart).shopType;
  }

  /** The guild shop has a message of its own for this, `parseGuildGoodsHistory`. */
  parseGoodsHistoryListItem(buf: InBuffer): void {
    if (this.mLock === ShopType.guild) return;
    for (const { goodsID, hasBuyNum } of readRecord(buf, wire.parseGoodsHistoryListItem)) this.setBought(this.mLock, goodsID, hasBuyNum);
    Observer.dispatchEvent(Evt.shopGoodsChanged);
  }

  parseGoodsHistory(buf: InBuffer): void {
    const { shopType, goodsID, hasBuyNum } = readRecord(buf, wire.parseGoodsHistory);
    this.setBought(shopType, goodsID, hasBuyNum);
    Observer.dispatchEvent(Evt.shopGoodsChanged);
  }

  parseGuildGoodsHistory(buf: InBuffer): void {
    for (const history of readRecord(buf, wire.parseGuildGoodsHistory)) {
      this.mAllGuildHistory.set(history.goodsID, history);
      this.applyGuildHistory(history.goodsID);
    }
    Observer.dispatchEvent(Evt.shopGoodsChanged);
  }

  parseShopRefreshInfo(buf: InBuffer): void {
    const { shopType, refreshCount, freeRefreshes, refreshTime } = readRecord(buf, wire.parseShopRefreshInfo);
    const info = { nShopType: shopType, nRefreshNum: refreshCount, nFreeNum: freeRefreshes, nRefreshTime: refreshTime };
    this.mAllRefreshInfo.set(shopType, info);
    Observer.dispatchEvent(Evt.shopRefreshInfoArrived);
  }

  parseSvrGoodsList(buf: InBuffer): void {
    for (const info of readRecord(buf, wire.parseSvrGoodsList)) this.mAllSvrGoodsInfo.set(info.goodsID, info);
    Observer.dispatchEvent(Evt.serverGoodsArrived);
  }

  parseSvrGoodsInfo(buf: InBuffer): void {
    const info = readRecord(buf, wire.parseSvrGoodsInfo);
    this.mAllSvrGoodsInfo.set(info.goodsID, info);
    Observer.dispatchEvent(Evt.serverGoodsChanged, info.goodsID);
  }

  Clear(): void {
    this.deleteAllShops();
    for (const records of [this.mAllGuildHistory, this.mAllRefreshInfo, this.mAllSvrGoodsInfo]) records.clear();
    this.mLock = this.mGuildLogTime = 0;
  }

  ReloginClearData(): void {
    this.Clear();
  }

  private OnDayPass(): void {
    for (const shopType of DAILY_SHOPS) this.DeleteShop(shopType);
  }

  /** If the time until the guild shop's refresh has become longer, a refresh has taken place, and the goods are requested again. */
  private OnTimerSyn(): void {
    if (!ZXGuildMgr.Ins.GetMyGuildInfo()) return;
    const left = msToGuildRefresh();
    if (this.mGuildLogTime < left) MsgShop2.CreateShopReq(ShopType.guild).send();
    this.mGuildLogTime = left;
  }

  /** Finds hidden goods too, because they must be up to date when payment opens. */
  private stored(shopType: number, goodsId: number): S_SHOP_ITEM | undefined {
    return this.mAllShop.get(shopType)?.mAllShopItem.get(goodsId);
  }

  private setBought(shopType: number, goodsId: number, count: number): void {
    const shop = this.mAllShop.get(shopType);
    if (!shop) return;
    const goods = this.stored(shopType, goodsId);
    if (goods) goods.hasBuyNum = count;
    if (shopType === ShopType.boughtLast) shop.ReplaceShopItemToEnd(goodsId);
    else if (ActData_Exchange.IsShop(shopType)) notifyExchange(shopType);
  }

  private applyGuildHistory(goodsId: number): void {
    const goods = this.stored(ShopType.guild, goodsId);
    const history = this.mAllGuildHistory.get(goodsId);
    if (goods && history) Object.assign(goods, { maxBuyNum: history.nMaxNum, hasBuyNum: history.nBuyNum });
  }

  private deleteAllShops(): void {
    for (const shopType of [...this.mAllShop.keys()]) this.DeleteShop(shopType);
  }
}

const notifyExchange = (shopType: number): void => ActInfoFlag.Ins.NotifyByActID(ActData_Exchange.GetActIDbyShopType(shopType));
