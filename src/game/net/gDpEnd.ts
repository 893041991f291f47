import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { Evt } from '#wire/Evt';

export enum EntryStep {
  /** The login record was read. */
  record = 1,
  /** The configuration tables are loaded. */
  tables = 2,
}

/** Enters the game once per login, when the login record and the tables are both there, in any order. */
export class DpEnd {
  static get Ins(): DpEnd {
    return singleton(this);
  }

  /** Enters the game. The game's entry module sets it. */
  OnLoginEnd?: () => void;
  private readonly done = new Set<EntryStep>();

  constructor() {
    Observer.addEventListener(Evt.relogin, () => this.done.clear());
  }

  OnUpd(step: EntryStep): void {
    if (this.done.has(step)) return;
    this.done.add(step);
    if (this.done.size === 2) this.OnLoginEnd?.();
  }
}

/** The only instance. */
export const gDpEnd = { OnUpd: (step: EntryStep): void => DpEnd.Ins.OnUpd(step) };
