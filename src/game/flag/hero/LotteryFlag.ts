import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { s_config } from '#game/data/tables/s_config';
import { s_lottery, type s_lottery_item } from '#game/data/tables/s_lottery';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { MainCommon } from '#game/ui/common/MainCommon';
import { DrawKind, hasHalfPrice } from '#game/ui/hero/recruit/drawPrice';
import { Events } from '#platform/events/GameEvent';
import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { FuncOpen, TeamLev } from '../check';
import { ZXFlagBase } from '../ZXFlagBase';

/** How often the dots are updated while the player waits for the next free draw. */
const WAIT_CHECK_MS = 30_000;

/** The red dots of the recruitment hall: a free draw is available, or a multi draw can be paid. */
export class LotteryFlag extends ZXFlagBase {
  static get Ins(): LotteryFlag {
    return singleton(this);
  }

  /** The kinds of draws with a dot. */
  private readonly mFlag = new Set<number>();
  private readonly mMultiFlag = new Set<number>();
  private readonly mTimer_L1 = new ZXTimer(WAIT_CHECK_MS);

  override Init(): boolean {
    for (const attribute of [Attr.highestMap, Attr.halfPriceTenDraws]) AttrObser.addEventListener(attribute, this.Notify, this);
    this.mTimer_L1.addEventListener(Events.TIMER, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  GetFlag(kind: number): boolean {
    return this.mFlag.has(kind);
  }

  GetMultiFlag(kind: number): boolean {
    return this.mMultiFlag.has(kind);
  }

  GetAllFlag(): boolean {
    return this.mFlag.size + this.mMultiFlag.size > 0;
  }

  /** Seconds until the next free draw of the common kind; 0 or less when it is available. */
  GetLeftTimeFree_Lottery1(): number {
    const { NowSec, clock } = TimeSeviceGet.Ins;
    if (!ZXComAttrMgr.Ins.Query(Attr.freeDrawNextDay, 0)) return ZXLotteryMgr.Ins.GetFreeTime(DrawKind.common) - NowSec;
    return DAY_S - clock.secondOfDay;
  }

  override DoUpdate(): void {
    this.mFlag.clear();
    this.mMultiFlag.clear();
    if (!FuncOpen(Func.recruitment)) return;
    const [common, diamond, friendship] = [DrawKind.common, DrawKind.diamond, DrawKind.friendship].map((kind) => s_lottery.Ins.Query(kind));
    if (common && ZXComAttrMgr.Ins.Query(Attr.highestMap, 0) >= s_config.Ins.QueryVal('NORMAL_LOTTERY_REDPOINT')) this.updateCommon(common);
    if (diamond && TeamLev(ZX_GLOBAL.OPEN_LEV_LOTTERY_RMB).bOpen) {
      if (ZXLotteryMgr.Ins.GetFreeNum(diamond.sk_id) > 0) this.mFlag.add(diamond.sk_id);
      if (hasHalfPrice() && holdsMultiCost(diamond, 0.5)) this.mMultiFlag.add(diamond.sk_id);
    }
    if (friendship && (ZXLotteryMgr.Ins.GetFreeNum(friendship.sk_id) >= friendship.sk_multi_cost_itemnum || holdsMultiCost(friendship)))
      this.mMultiFlag.add(friendship.sk_id);
  }

  ReloginClearData(): void {
    this.mFlag.clear();
    this.mMultiFlag.clear();
    this.mTimer_L1.reset();
  }

  private updateCommon(row: s_lottery_item): void {
    if (holdsMultiCost(row)) this.mMultiFlag.add(row.sk_id);
    if (this.GetLeftTimeFree_Lottery1() <= 0) {
      this.mFlag.add(row.sk_id);
      this.mTimer_L1.reset();
    } else if (ZXLotteryMgr.Ins.GetFreeNum(row.sk_id) > 1 && !this.mTimer_L1.running) this.mTimer_L1.start();
  }
}

const holdsMultiCost = ({ sk_cost_itemtype, sk_multi_cost_itemnum }: s_lottery_item, share = 1): boolean =>
  !!sk_cost_itemtype && MainCommon.CheckItemNum(sk_cost_itemtype, sk_multi_cost_itemnum * share);
