import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { IsPayClosed } from '#core/host/ZXGameAdp';
import { s_puzzle_gift } from '#game/data/tables/s_puzzle_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActData_Exchange } from '#game/model/ActData_Exchange';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { carnivalWeek, daysOfWeek } from '#game/ui/activity/carnival/carnivalDays';
import { knownAct, knownActs } from '#game/ui/activity/frame/registry';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { Events } from '#platform/events/GameEvent';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { ActLevGiftFlag } from '../shop/ActLevGiftFlag';
import { GrowthFlag } from '../shop/GrowthFlag';
import { ShareFlag } from '../social/ShareFlag';
import { ZXFlagBase } from '../ZXFlagBase';
import { AddMoneyFlag } from './AddMoneyFlag';
import { actChecks, PUZZLE, readersOfRecord } from './actChecks';
import { actionableActs, canDraw, claimableActs, hasLateDot, hasLoggedDay, runningInfo, unbeatenBossAct } from './actDots';
import { carnivalDots } from './carnivalDots';
import { LotteryActFlag } from './LotteryActFlag';
import { MonthSignFlag } from './MonthSignFlag';
import { PokerCardsFlag } from './PokerCardsFlag';

const LOTTERY_CHECK_MS = 10_000;
/** Activities whose free draws return after some time, with their lotteries. */
const TIMED_DRAWS = new Map([
  [636, 10],
  [637, 13],
  [638, 14],
]);
/** An exchange that has no shop in `ActData_Exchange`. */
const TOKEN_EXCHANGE = 328;
/** Stands for any day or any tab in `Get7Day`. */
const ANY = -1;

/**
 * The red dots of all activities. Pages register their own rules with `registerActs`. This class decides in which order the rules are
 * checked.
 */
export class ActInfoFlag extends ZXFlagBase {
  static get Ins(): ActInfoFlag {
    return singleton(this);
  }

  /** The boss has a dot only once per run, and the last results of the draws only serve to notice changes. */
  static readonly keptAtRelogin = ['FlagActBossOnce', 'mFlagLottery', 'localActFlag'];

  /** Activities in which something can be claimed or done, as of the last update. */
  private FlagNormal = new Set<number>();
  /** Exchanges in which the player can pay for something. */
  private readonly FlagShop = new Set<number>();
  private Flag7Day = new Map<number, ReadonlySet<number>>();
  private FlagActBossOnce = false;
  private readonly mTimerLottery = new ZXTimer(LOTTERY_CHECK_MS);
  private readonly mFlagLottery = new Map<number, boolean>();
  private localActFlag?: ReadonlyMap<number, ZXFlagBase>;

  override Init(): boolean {
    this.mTimerLottery.addEventListener(Events.TIMER, this.OnTimer, this);
    Observer.addEventListener(Evt.userRecordArrived, this.OnRetUserDataInfo, this);
    const changes = [
      Evt.eudemonListArrived,
      Evt.eudemonUpdated,
      Evt.eudemonRemoved,
      Evt.formationRead,
      Evt.skinLotteryChanged,
      Evt.wishLotteryChanged,
      Evt.activityDots,
    ];
    Observer.addEventListenerGroup(changes, this.Notify, this);
    const puzzleCost = s_puzzle_gift.Ins.Query(1)?.sk_cost_item;
    for (const itemType of [Item.wheelToken, Item.callingStone, ...(puzzleCost ? [puzzleCost] : [])])
      AttrObser.addEventListener(itemType, this.onTokensChanged, this);
    this.RegLocalActLsners();
    this.UpdateOp();
    return super.Init();
  }

  // ---- for windows

  /** The dot of one activity. That of the open-server boss only mirrors the damage dealt. */
  GetNormal(actId: number): boolean {
    if (!actId || actId === Act.openBoss || isHiddenWithPay(actId)) return false;
    const { onlyDot, dot } = knownAct(actId);
    if (onlyDot) return onlyDot(actId);
    if (this.FlagNormal.has(actId) || this.FlagShop.has(actId)) return true;
    return ZX_GLOBAL.IsLocalActivity(actId) ? this.GetLocalFlagByID(actId) : (dot ?? hasLateDot)(actId);
  }

  GetArrNormal(acts: readonly number[] = []): boolean {
    return acts.some((actId) => this.GetNormal(actId));
  }

  /** Whether the player can claim the reward of a day on which he has logged in. */
  GetBitFlag(actId: number): boolean {
    return hasLoggedDay(actId);
  }

  GetLocalFlagByID(actId: number): boolean {
    if (!this.localActFlag || isHiddenWithPay(actId)) return false;
    return knownAct(actId).dot?.(actId) ?? this.localActFlag.get(actId)?.GetBaseFlag(actId) ?? false;
  }

  /** A dot of the carnival. -1 stands for any day of the week `opType`, or for any tag. If a box can be opened, every tag has a dot. */
  Get7Day(day: number, tag: number, opType: number): boolean {
    const hasAny = (key: number) => !!this.Flag7Day.get(key)?.size;
    if (day === ANY) return daysOfWeek(opType).some(hasAny);
    if (tag === ANY) return hasAny(day);
    return hasAny(carnivalWeek(opType).boxAct) || !!this.Flag7Day.get(day)?.has(tag);
  }

  /** Whether any carnival is open, even if nothing can be claimed in it. */
  Get7DayAny(): boolean {
    return this.Flag7Day.size > 0;
  }

  /** Whether the shop has goods that are not sold out, and that the player can pay for. */
  IsEnoughBuy(shopType: number): boolean {
    const shop = ZXShopMgr.Ins.GetShopByType(shopType);
    return Array.from({ length: shop?.GetShopItemAmount() ?? 0 }, (_, i) => shop?.GetShopItem(i)).some(
      (goods) =>
        goods &&
        (!goods.maxBuyNum || goods.hasBuyNum < goods.maxBuyNum) &&
        goods.Price.every(({ itemType, itemNum }) => amountHeld(itemType) >= itemNum),
    );
  }

  // ---- for models

  /** Called when the shop of an exchange has changed, or what the player can pay with. */
  NotifyByActID(actId: number): void {
    this.FlagShop.delete(actId);
    if (!ActInfoMgr.Ins.IsOpen(actId)) return;
    const canPay = ActData_Exchange.IsActID(actId)
      ? this.IsEnoughBuy(ActData_Exchange.GetShopTypebyActID(actId))
      : actId === TOKEN_EXCHANGE && amountHeld(Item.serverWarFeather) > 0;
    if (canPay) this.FlagShop.add(actId);
    this.NotifyAllListneners();
  }

  /** Called when the player has seen the boss activity. */
  SetActBossOnce(): void {
    if (!this.FlagActBossOnce) this.Notify();
    this.FlagActBossOnce = true;
  }

  SetNeedNotifyLocal(): boolean {
    this.NotifyAllListneners();
    return true;
  }

  ReloginClearData(): void {
    for (const table of [this.FlagNormal, this.FlagShop, this.Flag7Day]) table.clear();
    this.mTimerLottery.reset();
  }

  // ---- computing

  override DoUpdate(): void {
    this.UpdateOp();
  }

  private UpdateOp(): void {
    this.FlagNormal = new Set([...claimableActs(), ...actionableActs()]);
    this.Flag7Day = carnivalDots();
    const boss = this.FlagActBossOnce ? undefined : unbeatenBossAct();
    if (boss) this.FlagNormal.add(boss);
    this.check(actChecks.keys());
    for (const [actId, { passDot }] of knownActs()) if (passDot) this.mark(actId, ActInfoMgr.Ins.IsOpen(actId) && passDot(actId));
    this.OnTimer();
  }

  private mark(actId: number, hasDot: boolean): void {
    if (hasDot) this.FlagNormal.add(actId);
    else this.FlagNormal.delete(actId);
  }

  private check(acts: Iterable<number>): void {
    for (const actId of acts) this.mark(actId, ActInfoMgr.Ins.IsOpen(actId) && !!actChecks.get(actId)?.());
  }

  private onTokensChanged(): void {
    this.check([PUZZLE, Act.stoneLottery, Act.magicCall]);
  }

  private OnRetUserDataInfo({ data: type }: Heard<'userRecordArrived'>): void {
    const readers = readersOfRecord[type];
    if (!readers) return;
    this.check(readers);
    this.Notify();
  }

  private OnTimer(): void {
    const open = [...TIMED_DRAWS].filter(([actId, lottery]) => this.OnTimerCheckLottery(actId, lottery));
    if (open.length) this.mTimerLottery.start();
    else this.mTimerLottery.stop();
  }

  /** Returns whether the activity is open. */
  private OnTimerCheckLottery(actId: number, lottery: number): boolean {
    if (!ActInfoMgr.Ins.IsOpen(actId)) return false;
    const hasDot = !!runningInfo(actId) && canDraw(lottery);
    const hasChanged = hasDot !== this.mFlagLottery.get(actId);
    this.mark(actId, hasDot);
    this.mFlagLottery.set(actId, hasDot);
    if (hasChanged) this.NotifyAllListneners();
    return true;
  }

  private RegLocalActLsners(): void {
    const lotteries = [LocalAct.lottery1, LocalAct.lottery2, LocalAct.lottery205, LocalAct.lottery206];
    this.localActFlag ??= new Map<number, ZXFlagBase>([
      [LocalAct.monthSignSeries, MonthSignFlag.Ins],
      [LocalAct.growthFund, GrowthFlag.Ins],
      [LocalAct.goldTouch, AddMoneyFlag.Ins],
      [LocalAct.share, ShareFlag.Ins],
      [LocalAct.levelGiftShop, ActLevGiftFlag.Ins],
      ...lotteries.map((actId) => [actId, LotteryActFlag.Ins] as const),
      [LocalAct.superFlop, PokerCardsFlag.Ins],
    ]);
    for (const flag of this.localActFlag.values()) flag.RegToListnen(this.SetNeedNotifyLocal, this);
  }
}

const isHiddenWithPay = (actId: number): boolean => ActInfoMgr.Ins.IsNotShowPayActs(actId) && IsPayClosed();
