/*
 * Works out which shops show a red dot, and requests goods from the server as the team level opens
 * certain shops. Purchases, level changes and other events end in `Notify` or `NotifyAll`, which
 * mark shop types for recomputing, or go straight to `OnNotifyToUpdate`. `DoUpdate` then stores
 * one boolean per shop type in `mFlag`, and `GetFlag` filters that value again when it is read.
 * The requests are a separate path: `CheckForLogin` builds the list of levels, and `requestOpened`
 * sends what falls into the range just reached.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { s_config } from '#game/data/tables/s_config';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { FuncOpen, GetFuncLev } from '#game/flag/check';
import { DailyFirstLoginTimeFlag } from '#game/flag/DailyFirstLoginTimeFlag';
import { PVPFlag } from '#game/flag/pvp/PVPFlag';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { IslevGiftShop, MsgShop2 } from '#game/msg/MsgShop2';
import { CheckItemArr, CheckItemNum } from '#game/ui/common/main/spending';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { lockOf } from '#game/ui/shop/goods/goodsLocks';
import type { S_SHOP_ITEM } from '#game/ui/shop/goods/S_SHOP_ITEM';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { Attr } from '#wire/Attr';
import { DailyFlag } from '#wire/DailyFlag';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';
import { ActLevGiftFlag } from './ActLevGiftFlag';

/** A shop whose goods are requested when the team reaches a level. */
interface ShopOpenInfo {
  readonly shopType: number;
  /**
   * The first team level at which the shop is requested; the level itself counts.
   */
  readonly lev: number;
}

/**
 * This shop type gets level 0 in `mOpenByLev`, so `CheckForLogin` requests it whatever the team
 * level is.
 */
const ASKED_FROM_THE_START = 56;
/** Shops whose dot is computed again after a purchase in them. */
const CHANGED_BY_PURCHASES: readonly number[] = [
  ...[ShopType.arena, ShopType.camps, ShopType.helpWeekly, ShopType.league, ShopType.vip],
  ...[30, 32, 52, 53, 55, ASKED_FROM_THE_START],
];

/** The red dots of shops, by shop type. */
export class ShopFlag extends ZXFlagBase {
  static get Ins(): ShopFlag {
    return singleton(this);
  }

  /** These marks last for the whole run. */
  static readonly keptAtRelogin = ['mShowOneFlag', 'mFirstAction', 'mOpenByLev'];

  /** The shops of `mShowOneShop` that the player has seen; their dots stay off. */
  readonly mShowOneFlag: Record<number, boolean> = {};
  private readonly mShowOneShop: readonly number[] = [ShopType.helpTotal, ShopType.helpWeekly];
  /**
   * The results of `DoUpdate`. A shop type without an entry reads as no dot.
   */
  private readonly mFlag = new Map<number, boolean>();
  private readonly mFirstAction = new Map<number, boolean>();
  /**
   * Stays undefined until `CheckForLogin` finds the tables filled; until then `requestOpened` has
   * nothing to go through.
   */
  private mOpenByLev?: readonly ShopOpenInfo[];

  /**
   * Both filters apply at reading time: closing the iOS shop or setting a mark in `mShowOneFlag`
   * hides a dot without changing `mFlag` or needing an update.
   */
  GetFlag(shopType: number): boolean {
    if (gGameAdp.GetData().IsIOSShopClose() || !this.mFlag.get(shopType)) return false;
    return !(this.mShowOneShop.includes(shopType) && this.mShowOneFlag[shopType]);
  }

  GetArrFlag(shopTypes?: readonly number[]): boolean {
    return !!shopTypes?.some((shopType) => this.GetFlag(shopType));
  }

  GetFirstAction(shopType: number): boolean {
    return !!this.mFirstAction.get(shopType);
  }

  /**
   * Setting the value it already has notifies nobody. A shop type that was never set counts as
   * off, so switching it off first does nothing.
   */
  SetFirstAction(shopType: number, on = false): void {
    if (this.GetFirstAction(shopType) === on) return;
    this.mFirstAction.set(shopType, on);
    this.Notify(shopType);
  }

  override Init(): boolean {
    Observer.addEventListener(Evt.shopPurchaseDone, this.OnShopBuyRet, this);
    Observer.addEventListener(Evt.teamLevelChanged, this.OnLevel, this);
    Observer.addEventListener(Evt.shopRefreshInfoArrived, this.NotifyAll, this);
    // Leaving the guild needs no mark, because `updateGuildShop` checks for the guild before it
    // tests the mark.
    Observer.addEventListener(Evt.guildLeft, this.OnNotifyToUpdate, this);
    AttrObser.addEventListener(Attr.vipLevel, this.OnVipLevel, this);
    DailyFirstLoginTimeFlag.Ins.RegToListnen(this.Notify, this);
    // Everything has to be marked before the first `DoUpdate`; otherwise the shops behind
    // `TestUpdateFlag` could be passed over and stay without a value.
    this.SetUpdateFlagAll();
    this.DoUpdate();
    this.CheckForLogin();
    return super.Init();
  }

  override Notify(shopType = 0): void {
    // The dots of level gift shops belong to `ActLevGiftFlag`, so nothing is marked or updated
    // here for them.
    if (IslevGiftShop(shopType)) {
      ActLevGiftFlag.Ins.Notify();
      return;
    }
    this.SetUpdateFlag(shopType);
    this.OnNotifyToUpdate();
  }

  NotifyAll(): void {
    this.SetUpdateFlagAll();
    this.OnNotifyToUpdate();
  }

  /** Called when the player has seen the guild shop. The dot returns with new goods. */
  SetGuildShopSeen(): void {
    // The serial number of the first goods stands for the whole stock, and `updateGuildShop`
    // compares the same one. With no goods, or when `SetData` reports failure, the dot stays as it
    // was.
    const [goods] = ZXShopMgr.Ins.goodsOf(ShopType.guild);
    if (!goods || !UserDataMgr.Ins.SetData(UserData.guildShopSerialSeen, goods.SN)) return;
    this.mFlag.set(ShopType.guild, false);
    this.OnNotifyToUpdate();
  }

  /** Requests the shops whose level is reached. If the login record arrives before the tables, `Init` does this later. */
  CheckForLogin(): void {
    // The row of the arena shop serves as the test that the table is filled. Building the list
    // earlier would fix wrong levels for the whole run, since `??=` fills it once.
    if (!s_getway_detail.Ins.Query(Func.arenaShop)) return;
    this.mOpenByLev ??= [
      { shopType: ASKED_FROM_THE_START, lev: 0 },
      { shopType: ShopType.vip, lev: GetFuncLev(Func.rechargeShop) },
      { shopType: ShopType.arena, lev: GetFuncLev(Func.arenaShop) },
    ].sort((a, b) => a.lev - b.lev);
    // The lower bound is exclusive, so -1 lets the shop with level 0 through.
    this.requestOpened(-1, ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0));
  }

  /**
   * The first four dots are recomputed on each call. Those of the VIP, league and arena shops
   * change only when their type is marked, and otherwise keep the last value in `mFlag`.
   */
  override DoUpdate(): void {
    const { mFlag } = this;
    mFlag.set(ShopType.treasure, FuncOpen(Func.shop) && isFarEnoughForTreasures() && hasFreeRefresh(ShopType.treasure));
    mFlag.set(ShopType.heroes, FuncOpen(Func.shop24) && (hasFreeRefresh(ShopType.heroes) || heroShopCalls()));
    mFlag.set(ShopType.talents, FuncOpen(Func.talentShop) && hasFreeRefresh(ShopType.talents));
    mFlag.set(ShopType.helpWeekly, FuncOpen(Func.helpShop) && ZXShopMgr.Ins.goodsOf(ShopType.helpWeekly).some(canBeHad));
    if (this.TestUpdateFlag(ShopType.vip))
      mFlag.set(ShopType.vip, FuncOpen(Func.rechargeShop) && ZXShopMgr.Ins.goodsOf(ShopType.vip).filter(costsOneDiamond).some(canBeHad));
    if (this.TestUpdateFlag(ShopType.league)) mFlag.set(ShopType.league, FuncOpen(Func.leagueShop) && !seenToday(DailyFlag.leagueShopSeen));
    if (this.TestUpdateFlag(ShopType.arena)) {
      mFlag.set(ShopType.arena, FuncOpen(Func.arenaShop) && hasFreeRefresh(ShopType.arena));
      // Comes after the arena value is stored, so that whoever reads it through `GetFlag` in
      // response gets the new one.
      PVPFlag.Ins.Notify();
    }
    this.updateGuildShop();
  }

  /**
   * Clears the computed dots but leaves the marks named in `keptAtRelogin` alone.
   */
  ReloginClearData(): void {
    this.mFlag.clear();
  }

  private updateGuildShop(): void {
    const isSoldOut = ZXComAttrMgr.Ins.Query(Attr.guildShopPurchases, 0) >= s_config.Ins.QueryVal('GUILD_SHOP_BUY_NUM');
    // This case is handled before the mark is tested, so the dot goes out on any update once the
    // purchases are used up or the guild is gone.
    if (isSoldOut || !ZXGuildMgr.Ins.GetMyGuildInfo()) {
      this.mFlag.set(ShopType.guild, false);
      return;
    }
    if (!this.TestUpdateFlag(ShopType.guild)) return;
    const goods = ZXShopMgr.Ins.goodsOf(ShopType.guild);
    // Without goods, or with a stock already seen, the old value stays. After `SetGuildShopSeen`
    // that value is false, so later updates do not light the dot again. The check also keeps
    // `Math.min` from running on an empty list, which would give Infinity.
    if (!goods.length || goods[0].SN === UserDataMgr.Ins.GetData(UserData.guildShopSerialSeen)) return;
    // The cheapest goods decide: with prices 300, 120 and 500, a contribution of 120 is what gets
    // checked.
    this.mFlag.set(ShopType.guild, CheckItemNum(Item.contribution, Math.min(...goods.map(({ PriceNum1 }) => PriceNum1))));
  }

  /**
   * Purchases in other shops are ignored here. Level gift shops are let through because `Notify`
   * hands them on to `ActLevGiftFlag`.
   */
  private OnShopBuyRet({ data: shopType }: Heard<'shopPurchaseDone'>): void {
    if (CHANGED_BY_PURCHASES.includes(shopType) || IslevGiftShop(shopType)) this.Notify(shopType);
  }

  private OnVipLevel(): void {
    this.Notify(ShopType.vip);
  }

  private OnLevel({ data }: Heard<'teamLevelChanged'>): void {
    if (data) this.requestOpened(data.pre, data.cur);
  }

  /**
   * Requests the shops with a level above the first bound and up to the second. Going from 9 to 12
   * requests a shop of level 10 or 12 but not one of level 9, which belonged to the previous step.
   * Several levels gained at once are therefore covered, and goods already loaded are not
   * requested again.
   */
  private requestOpened(above: number, upTo: number): void {
    for (const { shopType, lev } of this.mOpenByLev ?? [])
      if (lev > above && lev <= upTo && !ZXShopMgr.Ins.isLoaded(shopType)) MsgShop2.CreateShopReq(shopType).send();
  }
}

const hasFreeRefresh = (shopType: number): boolean => ZXShopMgr.Ins.freeRefreshesOf(shopType) > 0;
const seenToday = (bit: number): boolean => DailyFirstLoginTimeFlag.Ins.GetFirstLoginBit(bit);
/**
 * Three things must hold together: the goods are not locked, can still be bought, and the player
 * can pay the price.
 */
const canBeHad = (goods: S_SHOP_ITEM): boolean => !lockOf(goods).bLock && goods.canBuy && CheckItemArr(goods.Price);
/**
 * Narrows the VIP shop's dot to goods priced at exactly one diamond; dearer goods do not light it,
 * even when the player could pay.
 */
const costsOneDiamond = (goods: S_SHOP_ITEM): boolean => goods.PriceType1 === Item.diamonds && goods.PriceNum1 === 1;

const isFarEnoughForTreasures = (): boolean =>
  ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.mainLine) >= s_config.Ins.QueryVal('TREASURESHOP_REDPOINT');

/** The dot appears once a day, if the player has saved enough and can buy something. */
const heroShopCalls = (): boolean =>
  !seenToday(DailyFlag.heroShopSeen) &&
  CheckItemNum(Item.heroSoul, s_config.Ins.QueryVal('HEROSHOP_REDPOINT')) &&
  ZXShopMgr.Ins.goodsOf(ShopType.heroes).some(canBeHad);
