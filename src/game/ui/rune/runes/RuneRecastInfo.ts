import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgVD';

/** The camp attributes that a recast has rolled. */
export class RuneRecastInfo {
  bRet = false;
  idAttr1 = 0;
  idAttr2 = 0;
  idAttr3 = 0;
  idAttr4 = 0;
  /** The four new attributes, in order. */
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
