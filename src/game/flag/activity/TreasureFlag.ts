import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { FuncOpen } from '#game/flag/check';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { DRAWING_S, RaffleState } from '#game/ui/activity/treasureRaffle/raffle';
import { milestonesOf, TreasureMgr } from '#game/ui/activity/treasureRaffle/TreasureMgr';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { holds } from './actDots';

/** The dot of the treasure raffle: the player can join, or claim the reward of a milestone. */
export class TreasureFlag extends ZXFlagBase {
  static get Ins(): TreasureFlag {
    return singleton(this);
  }

  private flagCost = false;
  private flagReward = false;
  /** Updates the dot after a draw, because no message tells that the next round has begun. */
  private readonly drawing = new ZXTimer(DRAWING_S * SECOND_MS, 1);

  get FlagCache(): boolean {
    return this.flagCost || this.flagReward;
  }

  override Init(): boolean {
    this.drawing.addEventListener(Events.TIMER, this.OnNotifyToUpdate, this);
    AttrObser.addEventListener(Item.raffleTicket, this.OnNotifyToUpdate, this);
    Observer.addEventListenerGroup([Evt.treasureJoinArrived, Evt.treasureRoundArrived], this.OnNotifyToUpdate, this);
    Observer.addEventListener(Evt.activityChanged, this.OnActChanged, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    const { Ins: raffle } = TreasureMgr;
    const isOpen = FuncOpen(Func.nationalTreasure) && ActInfoMgr.Ins.IsOpen(Act.treasureRaffle);
    const info = isOpen ? ActInfoMgr.Ins.QueryActInfo(Act.treasureRaffle) : undefined;
    this.drawing.reset();
    if (raffle.TreasureState === RaffleState.drawing) this.drawing.start();
    const isJoining = !!info && raffle.TreasureState === RaffleState.joining;
    this.flagCost = isJoining && raffle.TreasureInfo.MyCount < info.u32Param3 && holds(Item.raffleTicket, info.u32Param5);
    this.flagReward = isJoining && milestonesOf(info).some(({ maxPrg }) => raffle.isReady(maxPrg));
  }

  ReloginClearData(): void {
    this.flagCost = this.flagReward = false;
    this.drawing.reset();
  }

  private OnActChanged({ data: actId }: Heard<'activityChanged'>): void {
    if (actId === Act.treasureRaffle) this.OnNotifyToUpdate();
  }
}
