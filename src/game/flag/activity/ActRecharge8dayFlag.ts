import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { BitTest } from '#game/model/bits';
import { GetOpenDayIndex } from '#game/model/time';
import type { Heard } from '#game/msg/EventData';
import { Evt } from '#wire/Evt';
import { ZXFlagBase } from '../ZXFlagBase';

const EIGHT_DAYS = 254;

/** The red dots of the eight days of recharges. Bit n of the activity's first extra says that the player recharged on day n + 1. */
export class ActRecharge8dayFlag extends ZXFlagBase {
  static get Ins(): ActRecharge8dayFlag {
    return singleton(this);
  }

  private _flag_all = false;
  private _flag_cur_day = false;
  private _flag_done = false;

  /** Whether the reward of any day can be claimed. */
  get flagAll(): boolean {
    return this._flag_all;
  }

  get flagCurDay(): boolean {
    return this._flag_cur_day;
  }

  /** Whether all rewards have been claimed. */
  get flagDone(): boolean {
    return this._flag_done;
  }

  override Init(): boolean {
    Observer.addEventListener(Evt.activityChanged, this.onActChanged, this);
    Observer.addEventListener(Evt.newDay, this.OnNotifyToUpdate, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    const { Ins: activities } = ActInfoMgr;
    this.ReloginClearData();
    const info = activities.IsOpen(EIGHT_DAYS) ? activities.QueryActInfo(EIGHT_DAYS) : undefined;
    const today = info ? GetOpenDayIndex(info.startTime) : 0;
    if (!info || !today) return;
    const taken = info.ArrActItem.map(({ id }) => !!activities.QueryActItemPrg(EIGHT_DAYS, id)?.hasGet);
    const waiting = taken.map((isTaken, i) => !isTaken && i < today && BitTest(info.i64FlagExtra1, i));
    this._flag_all = waiting.includes(true);
    this._flag_cur_day = !!waiting[today - 1];
    this._flag_done = !taken.includes(false);
  }

  ReloginClearData(): void {
    this._flag_all = this._flag_cur_day = this._flag_done = false;
  }

  /** Without an activity, the event means that the list of open activities has changed. */
  private onActChanged({ data: actId }: Heard<'activityChanged'>): void {
    if (!actId || actId === EIGHT_DAYS) this.OnNotifyToUpdate();
  }
}
