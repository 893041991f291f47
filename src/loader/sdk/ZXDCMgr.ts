import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { ZXAllSDKState } from './ZXAllSDKState';
import { ZXDCNew } from './ZXDCNew';

const ASK_AGAIN_MS = 3000;

/** Reports the role's milestones to the channel. Reports before the channel adapter is ready are dropped. */
export class ZXDCMgr {
  static get Ins(): ZXDCMgr {
    return singleton(this);
  }

  IsInited = false;
  private readonly collector = new ZXDCNew();

  Init(): void {
    this.IsInited = false;
    this.RelInit();
  }

  RelInit(): void {
    this.IsInited = ZXAllSDKState.CheckAllSDKStateOK(this.RelInit, this, ASK_AGAIN_MS);
  }

  OnCreateRole(): void {
    this.report((collector) => collector.Register());
  }
  OnLogin(): void {
    this.report((collector) => collector.Login());
  }
  ValidRole(): void {
    this.report((collector) => collector.ValidRole());
  }
  LevelUp(): void {
    this.report((collector) => collector.LevelUp());
  }
  OnPayDone(...payment: unknown[]): void {
    this.report((collector) => collector.OnPayDone(payment[4]));
  }
  EventPt(eventName: string): void {
    this.report((collector) => collector.EventPt(eventName));
  }

  private report(send: (collector: ZXDCNew) => void): void {
    if (!this.IsInited) return;
    try {
      send(this.collector);
    } catch {
      log.SendError('ZXDCMgr error');
    }
  }
}
