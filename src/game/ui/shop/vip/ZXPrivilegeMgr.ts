import { singleton } from '#core/host/singleton';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgVD';

/** The keys of `s_privilege_card`. */
export enum E_PRIVILEGE {
  PRIVILEGE_CARD_KATACARD = 1,
}

export interface PrivilegeInfo {
  readonly privilege: E_PRIVILEGE;
  /** A stamp of the server. */
  readonly boughtAt: number;
}

/** The privilege cards that the player owns for good. */
export class ZXPrivilegeMgr {
  static get Ins(): ZXPrivilegeMgr {
    return singleton(this);
  }

  private owned: readonly PrivilegeInfo[] = [];

  /** Nothing for a card that he does not own. */
  GetInfo(privilege: E_PRIVILEGE): PrivilegeInfo | undefined {
    return this.owned.find((card) => card.privilege === privilege);
  }

  parsePrivilegeList(buf: InBuffer): void {
    this.owned = readRecord(buf, wire.parsePrivilegeList);
  }

  ReloginClearData(): void {
    this.owned = [];
  }
}
