import { singleton } from '#core/host/singleton';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgT7VQ2';

export interface WxSubscribeList {
  /** Subscription types (`WX_SUBSCRIBE_TYPE`) without repeats, in the order of their arrival. */
  types: number[];
}

/** Which messages of his platform the player gets. The server sends them, and keeps the list. */
export class WxSubMgr {
  static get Ins(): WxSubMgr {
    return singleton(this);
  }

  private mWxSubscribeList?: WxSubscribeList;

  /** Undefined before the server's first word. */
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
