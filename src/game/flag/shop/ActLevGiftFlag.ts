import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_levelgift_getway } from '#game/data/tables/s_levelgift_getway';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { msUntil } from '#game/model/packedTimes';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import type { ZXShop } from '#game/ui/shop/goods/ZXShop';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';

const LAST_SHOP = 120;

/** The red dots of the level-gift shops: row k of `s_levelgift_getway` is shop 100 + k. */
export class ActLevGiftFlag extends ZXFlagBase {
  static get Ins(): ActLevGiftFlag {
    return singleton(this);
  }

  private readonly _flag = new Map<number, boolean>();

  get AllFlag(): boolean {
    return [...this._flag].some(([shopType, isOn]) => isOn && shopType <= LAST_SHOP);
  }

  GetFlag(shopType: number): boolean {
    return !!this._flag.get(shopType);
  }

  override GetBaseFlag(_activity: number): boolean {
    return this.AllFlag;
  }

  override Init(): boolean {
    Observer.addEventListener(Evt.serverTimeApplied, this.Notify, this);
    Observer.addEventListener(Evt.teamLevelChanged, this.OnLevel, this);
    this.DoUpdate();
    return super.Init();
  }

  /** Requests the goods of the open shops whose level the player has reached. */
  CheckLevGiftShop(): void {
    const reached = levels().filter((level) => level <= teamLevel());
    for (const k of reached.keys()) {
      const shop = ZXShopMgr.Ins.GetShopByType(ShopType.firstLevelGift + k);
      if (shop && isRunning(shop)) ZXShopMgr.Ins.CreateShopReq(shop.mShopType);
    }
  }

  /** Ends after the first shop whose level the player has not reached. */
  override DoUpdate(): void {
    for (const [k, level] of levels().entries()) {
      const shop = ZXShopMgr.Ins.GetShopByType(ShopType.firstLevelGift + k);
      if (shop) this._flag.set(shop.mShopType, isRunning(shop) && shop.GetAllShopItem().some((goods) => goods.hasBuysLeft));
      if (level > teamLevel()) return;
    }
  }

  ReloginClearData(): void {
    this._flag.clear();
  }

  private OnLevel(): void {
    this.CheckLevGiftShop();
    this.Notify();
  }
}

const levels = (): number[] => (ZX_GLOBAL.ACTIVITY_LEVEL_GIFT_OPEN ? s_levelgift_getway.Ins.QueryAll().map((row) => row.sk_level) : []);
const teamLevel = (): number => ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0);
const isRunning = (shop: ZXShop): boolean => msUntil(shop.mEndTime) > 0;
