import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { Evt } from '#wire/Evt';

export enum EntryStep {
  /** The login record was read. */
  record = 1,
  /** The configuration tables are full. */
  tables = 2,
}

/** Holds the door of the game until the login record and the tables are both there, in whichever order; then it opens once a login. */
export class DpEnd {
  static get Ins(): DpEnd {
    return singleton(this);
  }

  /** What enters the game; set by its entry. */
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

/** The one door. */
export const gDpEnd = { OnUpd: (step: EntryStep): void => DpEnd.Ins.OnUpd(step) };
