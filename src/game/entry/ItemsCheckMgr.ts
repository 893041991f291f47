import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { Events } from '#platform/events/GameEvent';
import { MINUTE_MS } from '#platform/time/durations';
import { Evt } from '#wire/Evt';
import { ZXComAttrMgr } from '../model/ZXComAttrMgr';

/** Some things last for a time only. When one has run out, whoever shows the bag hears of it as of any other change. */
export class ItemsCheckMgr {
  static get Ins(): ItemsCheckMgr {
    return singleton(this);
  }

  private readonly timer = new ZXTimer(MINUTE_MS);
  private expired: ReadonlySet<number> = new Set();

  constructor() {
    this.timer.addEventListener(Events.TIMER, this.check, this);
  }

  Begin(): void {
    this.expired = this.findExpired();
    this.timer.start();
  }

  private findExpired(): Set<number> {
    return new Set(ZXComAttrMgr.Ins.GetIInfoList((item) => item.IsExpired()).map(({ TypeID }) => TypeID));
  }

  private check(): void {
    const before = this.expired;
    this.expired = this.findExpired();
    for (const itemType of this.expired) if (!before.has(itemType)) Observer.dispatchEvent(Evt.bagRecordChanged, itemType);
  }

  ReloginClearData(): void {
    this.timer.stop();
  }
}
