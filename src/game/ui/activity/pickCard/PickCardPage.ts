import type { NoParts, Parts } from '#core/ui/parts';
import { s_lottery, type s_lottery_item } from '#game/data/tables/s_lottery';
import { type LotteryInfo, ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgLottery } from '#game/msg/MsgLottery';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { Evt } from '#wire/Evt';
import { showPrizes } from '../draws/showPrizes';
import { ActPage } from '../frame/page/ActPage';
import { checkNotOver } from '../frame/page/ending';
import { type Payment, paymentOf, type Ways } from './payment';

/** A page on which a lottery is drawn once or ten times. It chooses the payment and sends; the server decides; the page shows the result. */
export abstract class PickCardPage<P extends Parts = NoParts> extends ActPage<P> {
  /** The page's lottery, one of `Lottery`. */
  protected abstract get lottery(): number;

  /** What was drawn and is not in the reward window yet. */
  private unseen: LotteryInfo[] = [];
  /** Whether the last draw was free. The next one is paid, so on every page it waits until the player has seen what the first one brought. */
  private wasFree = false;

  /** Whether taps on the draw buttons are ignored, because a draw is under way or its result is being shown. */
  get mPlayAni(): boolean {
    return ZXLotteryMgr.Ins.drawing.busy || ((this.waitsForResultShow || this.wasFree) && this.unseen.length > 0);
  }

  protected get row(): s_lottery_item | undefined {
    return s_lottery.Ins.Query(this.lottery);
  }

  protected get ways(): Ways {
    return {};
  }

  protected get waitsForResultShow(): boolean {
    return true;
  }

  /** Plays what comes before the reward window, and then calls `done`. */
  protected abstract playResult(results: readonly LotteryInfo[], done: () => void): void;

  override OnShowWindow(): void {
    this.AddObserver(Evt.drawResultArrived, this.OnRetLottery);
    super.OnShowWindow();
  }

  override $ForHideWindow(): void {
    this.unseen = [];
    this.wasFree = false;
    super.$ForHideWindow();
  }

  protected OnBtnLottery(multi: boolean): void {
    const { info, row } = this;
    if (this.mPlayAni || !info) return;
    const payment = row && paymentOf(row, multi, this.ways);
    if (checkNotOver(info.ActID) && payment && (payment.way === 'free' || CheckItemNum(payment.itemType, payment.amount, true)))
      this.askFirst(payment, () => this.request(multi, payment.way));
  }

  /** Override to ask a question before some draws. */
  protected askFirst(_payment: Payment, draw: () => void): void {
    draw();
  }

  protected request(multi: boolean, way: Payment['way']): void {
    this.wasFree = way === 'free';
    const draw = MsgLottery.CreatePickCard(this.lottery, Number(multi), Number(way === 'free'), Number(way === 'replacement'));
    ZXLotteryMgr.Ins.drawing.send(draw, (lottery) => {
      // The page may have been closed before the answer.
      if (lottery && !this.mIsShow) showPrizes(ZXLotteryMgr.Ins.GetLInfoList());
    });
  }

  /** Called when the server has answered any draw. After a refusal `data` is 0. */
  private OnRetLottery({ data: lottery }: Heard<'drawResultArrived'>): void {
    if (lottery !== this.lottery) return;
    const results = ZXLotteryMgr.Ins.GetLInfoList();
    // A draw may be answered while another result is being played, which then never ends. The reward window shows both.
    this.unseen.push(...results);
    this.playResult(results, () => {
      if (!this.unseen.length) return;
      showPrizes(this.unseen.splice(0));
      this.OnResultShown();
    });
  }

  protected OnResultShown(): void {}
}
