import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { LOTTERY_OF_ACT, ZXActLotteryMgr } from '#game/model/ZXActLotteryMgr';
import { Evt } from '#wire/Evt';
import { ZXFlagBase } from '../ZXFlagBase';

/** The red dots of the board lotteries that are listed as activities: the lottery is open, and a free draw is left. */
export class LotteryActFlag extends ZXFlagBase {
  static get Ins(): LotteryActFlag {
    return singleton(this);
  }

  private withFreeDraw: number[] = [];

  override Init(): boolean {
    for (const event of [Evt.actLotteryInfoReplaced, Evt.actLotteryTimesArrived, Evt.newDay])
      Observer.addEventListener(event, this.OnNotifyToUpdate, this);
    this.DoUpdate();
    return super.Init();
  }

  override GetBaseFlag(actId: number): boolean {
    return this.withFreeDraw.includes(actId);
  }

  override DoUpdate(): void {
    const { Ins: lotteries } = ZXActLotteryMgr;
    this.withFreeDraw = Object.entries(LOTTERY_OF_ACT)
      .filter(([, lottery = 0]) => lotteries.OpenLottery(lottery) && lotteries.GetALInfo_FreeNum(lottery) > 0)
      .map(([actId]) => Number(actId));
  }

  ReloginClearData(): void {
    this.withFreeDraw = [];
  }
}
