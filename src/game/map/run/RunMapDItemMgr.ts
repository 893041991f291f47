import { CacheMgr } from '#core/base/CacheMgr';
import { type IUpdate, RhythmMgr } from '#core/base/RhythmMgr';
import { RandRange } from '#core/base/random';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { Evt } from '#wire/Evt';
import type { MapRunAnemy } from './MapRunAnemy';
import { RunMapDItem } from './RunMapDItem';

const MOST_ITEMS = 4;

/**
 * The items that enemies of the running map drop: icons that fly into the chest. They are only shown; what the player gets is up to the
 * server.
 */
export class RunMapDItemMgr implements IUpdate {
  static get Ins(): RunMapDItemMgr {
    return singleton(this);
  }

  private items: RunMapDItem[] = [];
  /** False while a battle is shown. */
  private canDrop = true;

  constructor() {
    for (const event of [Evt.battleGroundCreated, Evt.relogin]) Observer.addEventListener(event, this.Release, this);
    for (const event of [Evt.battleShowCleanedUp, Evt.runningGroundCreated]) Observer.addEventListener(event, this.DropRecover, this);
  }

  AddDrop(enemy: MapRunAnemy): void {
    if (!this.canDrop) return;
    const dropped = Array.from({ length: RandRange(1, MOST_ITEMS) }, () => CacheMgr.Ins.New(RunMapDItem));
    for (const item of dropped) item.Create(enemy);
    dropped.sort((a, b) => b.Distance - a.Distance);
    const [farthest] = dropped;
    for (const item of dropped) {
      item.SetTime(farthest.Distance);
      item.Load();
      this.items.push(item);
    }
    RhythmMgr.Ins.Register(this);
  }

  DelDrop(item: RunMapDItem): void {
    const at = this.items.indexOf(item);
    if (at < 0) return;
    this.items.splice(at, 1);
    CacheMgr.Ins.Delete(item);
    if (!this.items.length) RhythmMgr.Ins.UnRegister(this);
  }

  /** Items that have arrived leave the list. */
  OnUpdate(dt: number): void {
    for (const item of [...this.items]) item.OnUpdate(dt);
  }

  DropRecover(): void {
    this.canDrop = true;
  }

  /** Called when a battle begins. Removes all items. */
  Release(): void {
    this.canDrop = false;
    const { items } = this;
    this.items = [];
    for (const item of items) {
      item.Release();
      CacheMgr.Ins.Delete(item);
    }
    RhythmMgr.Ins.UnRegister(this);
  }
}
