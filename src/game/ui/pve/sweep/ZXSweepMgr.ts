import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';

export enum SweepRowKind {
  single = 0,
  total = 1,
  extra = 2,
}

export interface SweepRow {
  readonly ItemArr: readonly ItemBase[];
  readonly eType: SweepRowKind;
  readonly MapID: number;
  /** The number of the sweep, from 0. */
  readonly Index: number;
}

/** A window that shows the rewards of sweeps. */
export interface SweepInterface {
  /** The sweeps whose rewards have arrived. */
  readonly m_TblList: readonly SweepRow[];
  /** Milliseconds between two rows. */
  readonly m_Delay: number;
  AddItem(items: readonly ItemBase[], group: number): void;
  AddTbl(row: SweepRow): void;
  /** Called when the server has ended the sweep and all its rows are shown. */
  OnRetSweep(): void;
}

/** While sweeps are running, it passes their rewards to the window that shows them, one row after the other. */
export class ZXSweepMgr {
  static get Ins(): ZXSweepMgr {
    return singleton(this);
  }

  InSweep = false;
  private view?: SweepInterface;
  private rowsShown = 0;
  private isAnswered = false;
  private m_TimeOut = 0;

  Begin(view: SweepInterface): void {
    this.End();
    this.view = view;
    this.InSweep = true;
    Observer.addEventListener(Evt.sweepAnswered, this.OnAnswer, this);
  }

  AddItem(items: readonly ItemBase[], group: number): void {
    this.view?.AddItem(items, group);
    if (!this.m_TimeOut) this.showNext();
  }

  End(): void {
    Observer.removeEventListener(Evt.sweepAnswered, this.OnAnswer, this);
    clearTimeOut(this.m_TimeOut);
    this.view = undefined;
    this.InSweep = this.isAnswered = false;
    this.rowsShown = this.m_TimeOut = 0;
  }

  ReloginClearData(): void {
    this.End();
  }

  private OnAnswer(): void {
    Observer.removeEventListener(Evt.sweepAnswered, this.OnAnswer, this);
    this.isAnswered = true;
    if (!this.m_TimeOut) this.showNext();
  }

  private showNext(): void {
    const { view } = this;
    const row = view?.m_TblList[this.rowsShown];
    this.m_TimeOut = 0;
    if (row) {
      this.rowsShown++;
      view.AddTbl(row);
      this.m_TimeOut = setTimeOut(this.showNext, this, view.m_Delay);
    } else if (this.isAnswered) {
      this.isAnswered = false;
      view?.OnRetSweep();
    }
  }
}
