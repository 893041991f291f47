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
  /** When the player has bought it, as a timestamp of the server. */
  readonly boughtAt: number;
}

/** The permanent privilege cards that the player owns. */
export class ZXPrivilegeMgr {
  static get Ins(): ZXPrivilegeMgr {
    return singleton(this);
  }

  private owned: readonly PrivilegeInfo[] = [];

  /** Undefined if the player does not own the card. */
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
