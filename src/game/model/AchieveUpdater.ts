/*
 * Tells registered callbacks that achievements have changed. One `Listeners` holds those for
 * single types, the other those for whole lists, and `OnChanged` goes through both for each
 * changed type. Callbacks get no arguments, and one that matches several changed types is called
 * once for each.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_achieve } from '#game/data/tables/s_achieve';
import { Evt } from '#wire/Evt';

type Callback = () => void;

interface AchieveListenerInfo {
  /** An achievement type, or the list in which it is shown. */
  readonly nType: number;
  readonly cb: Callback;
  readonly cbObj: unknown;
  gone: boolean;
}

/** Listeners. The list is replaced and never changed, so that loops over it are not disturbed. */
class Listeners {
  private list: readonly AchieveListenerInfo[] = [];

  get any(): boolean {
    return this.list.length > 0;
  }

  add(nType: number, cb: Callback, cbObj: unknown): void {
    // Registering the same combination twice must not lead to two calls. The listener moves to the
    // end of the list.
    this.remove(nType, cb, cbObj);
    this.list = [...this.list, { nType, cb, cbObj, gone: false }];
  }

  remove(nType: number, cb: Callback, cbObj: unknown): void {
    // All three values must match, so a caller has to pass the same function object again to
    // unregister it.
    const listener = this.list.find((l) => l.nType === nType && l.cb === cb && l.cbObj === cbObj);
    if (!listener) return;
    // A `call` in progress still loops over the old list. The mark keeps it from calling a
    // listener that an earlier callback has just removed.
    listener.gone = true;
    this.list = this.list.filter((l) => l !== listener);
  }

  call(wanted: (nType: number) => boolean): void {
    for (const listener of this.list) if (!listener.gone && wanted(listener.nType)) listener.cb.call(listener.cbObj);
  }
}

/** Calls back when achievements of single types, or of whole lists, have changed. The callbacks stay registered after a relogin. */
export class AchieveUpdater {
  static get Ins(): AchieveUpdater {
    return singleton(this);
  }

  private readonly _listenerType = new Listeners();
  private readonly _listenerTypeId = new Listeners();

  constructor() {
    Observer.addEventListener(Evt.achievementsChanged, (event: { data: readonly number[] }) => this.OnChanged(event.data));
  }

  RegAchieveType(types: readonly number[], cb: Callback, cbObj?: unknown): void {
    for (const type of types) this._listenerType.add(type, cb, cbObj);
  }

  UnRegAchieveType(types: readonly number[], cb: Callback, cbObj?: unknown): void {
    for (const type of types) this._listenerType.remove(type, cb, cbObj);
  }

  RegTypeId(typeId: number, cb: Callback, cbObj?: unknown): void {
    this._listenerTypeId.add(typeId, cb, cbObj);
  }

  UnRegTypeId(typeId: number, cb: Callback, cbObj?: unknown): void {
    this._listenerTypeId.remove(typeId, cb, cbObj);
  }

  private OnChanged(types: readonly number[]): void {
    for (const type of types) {
      this._listenerType.call((nType) => nType === type);
      const rows = this._listenerTypeId.any ? s_achieve.Ins.QueryAllAchiData(type) : [];
      // Only the first and the last row of the type decide which lists are told. Without rows both
      // entries are undefined and match no registered id.
      const lists = [rows[0]?.sk_typeID, rows.at(-1)?.sk_typeID];
      this._listenerTypeId.call((nType) => lists.includes(nType));
    }
  }
}
