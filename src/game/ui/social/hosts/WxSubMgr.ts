import { singleton } from '#core/host/singleton';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgT7VQ2';

export interface WxSubscribeList {
  /** Values of `WX_SUBSCRIBE_TYPE`, each only once, in the order in which they were added. */
  types: number[];
}

/** The platform's messages to which the player has subscribed. */
export class WxSubMgr {
  static get Ins(): WxSubMgr {
    return singleton(this);
  }

  private mWxSubscribeList?: WxSubscribeList;

  /** Undefined until the server has sent it. */
  get WxSubscribeList(): Readonly<WxSubscribeList> | undefined {
    return this.mWxSubscribeList;
  }

  ParseSubInfo(buf: InBuffer): void {
    this.add(readRecord(buf, wire.ParseSubInfo).types);
  }

  UpdSubscribe(buf: InBuffer): void {
    const { type, flag } = readRecord(buf, wire.UpdSubscribe);
    if (flag) this.mWxSubscribeList = { types: this.held.filter((other) => other !== type) };
    else this.add([type]);
  }

  ReloginClearData(): void {
    this.mWxSubscribeList = undefined;
  }

  private get held(): readonly number[] {
    return this.mWxSubscribeList?.types ?? [];
  }

  private add(types: readonly number[]): void {
    this.mWxSubscribeList = { types: [...new Set([...this.held, ...types])] };
  }
}
