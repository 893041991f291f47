import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgT7VQ2';

const LEVEL_REFUSED = 440000040;
const RANK_REFUSED = 440000041;
const LEVEL_RAISED = 440000045;
const RANK_RAISED = 440000046;

export interface UserTotemInfo {
  readonly u8CampType: number;
  readonly nTotemLev: number;
  readonly nRankLev: number;
}

/** The page on which the player left the totem tab. `camp` is 0 if there is none. */
export interface TotemPage {
  readonly camp: number;
  readonly isGod: boolean;
  readonly page: number;
}

const NO_PAGE: TotemPage = { camp: 0, isGod: false, page: 0 };

/** The totems of the six camps. */
export class ZxTotemMgr {
  static get Ins(): ZxTotemMgr {
    return singleton(this);
  }

  private readonly dicData = new Map<number, UserTotemInfo>();
  private pageCache = NO_PAGE;

  GetUserTotemInfo(camp: number): UserTotemInfo | undefined {
    return this.dicData.get(camp);
  }

  GetPageCache(): TotemPage {
    return this.pageCache;
  }

  SetPageCache(camp: number, isGod: boolean, page: number): void {
    this.pageCache = { camp, isGod, page };
  }

  parseUserTotemList(buf: InBuffer): void {
    for (const totem of readRecord(buf, wire.parseUserTotemList)) this.dicData.set(totem.u8CampType, totem);
    Observer.dispatchEvent(Evt.totemsArrived);
  }

  parseTotemUpLevRet(buf: InBuffer): void {
    const { result } = readRecord(buf, wire.parseTotemUpLevRet);
    if (result) successTip_strGet(LEVEL_RAISED);
    else errorTip_strGet(LEVEL_REFUSED);
    Observer.dispatchEvent(Evt.totemLevelUpAnswered, result);
  }

  parseTotemUpRankRet(buf: InBuffer): void {
    const { result } = readRecord(buf, wire.parseTotemUpRankRet);
    if (result) successTip_strGet(RANK_RAISED);
    else errorTip_strGet(RANK_REFUSED);
    Observer.dispatchEvent(Evt.totemRankUpAnswered, result);
  }

  ReloginClearData(): void {
    this.dicData.clear();
    this.pageCache = NO_PAGE;
  }
}
