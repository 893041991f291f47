import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgVD';

/** The new camp attributes from a recast. */
export class RuneRecastInfo {
  bRet = false;
  idAttr1 = 0;
  idAttr2 = 0;
  idAttr3 = 0;
  idAttr4 = 0;
  /** The same four attributes as a list. */
  tmpList: number[] = [];

  parse(buf: InBuffer): this {
    const { bRet, idAttr } = readRecord(buf, wire.SetRecastRune);
    this.bRet = bRet === 1;
    this.tmpList = idAttr;
    [this.idAttr1, this.idAttr2, this.idAttr3, this.idAttr4] = idAttr;
    return this;
  }

  Reset(): void {
    Object.assign(this, new RuneRecastInfo());
  }
}
