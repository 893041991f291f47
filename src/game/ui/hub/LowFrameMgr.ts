import { FpsMgr } from '#core/base/FpsMgr';
import { Observer } from '#core/host/Observer';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { singleton } from '#core/host/singleton';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { host } from '#platform/host/Host';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';

/** The choice is stored on the device, because it depends on the device and not on the player. */
const KEY = 'lowFrame';

/** The mode for slow devices, in which effects that only decorate are left out. */
export class LowFrameMgr {
  static get Ins(): LowFrameMgr {
    return singleton(this);
  }

  private isLow?: boolean;

  /** Whether the operator allows this mode. */
  get IsDo(): boolean {
    return !gRemoteGameCfg.closeLowFps;
  }

  get IsLow(): boolean {
    return this.IsDo && (this.isLow ??= wasLow());
  }

  SetLow(on: boolean): void {
    this.isLow = on;
    keepLow(on);
    Observer.dispatchEvent(Evt.lowFrameChanged);
  }

  /** Called at login. From then on the mode is offered if the game runs slowly. */
  InitPlatformDo(): void {
    const isPastGuide = () => ZXComAttrMgr.Ins.Query(Attr.highestMap, 0) >= ZX_GLOBAL.NEW_BIE_GUIDE;
    FpsMgr.Ins.game = { isPastGuide, lowFrame: this };
  }
}

// A browser can refuse to store anything. The choice is then kept until the game is closed.

function wasLow(): boolean {
  try {
    return host.storage.get(KEY) === '1';
  } catch {
    return false;
  }
}

function keepLow(on: boolean): void {
  try {
    host.storage.set(KEY, on ? '1' : '0');
  } catch {
    // The choice is not stored.
  }
}
