import { FpsMgr } from '#core/base/FpsMgr';
import { Observer } from '#core/host/Observer';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { singleton } from '#core/host/singleton';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { host } from '#platform/host/Host';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';

/** Kept on the device: it says something about that, not about the player. */
const KEY = 'lowFrame';

/** The mode for slow devices, in which effects that only decorate are left out. */
export class LowFrameMgr {
  static get Ins(): LowFrameMgr {
    return singleton(this);
  }

  private isLow?: boolean;

  /** The operator can close the mode. */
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

  /** From the login on the mode is offered where the game runs slowly. */
  InitPlatformDo(): void {
    const isPastGuide = () => ZXComAttrMgr.Ins.Query(Attr.highestMap, 0) >= ZX_GLOBAL.NEW_BIE_GUIDE;
    FpsMgr.Ins.game = { isPastGuide, lowFrame: this };
  }
}

// Browsers can refuse to keep anything; then the choice is good for this run.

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
    // So be it.
  }
}
