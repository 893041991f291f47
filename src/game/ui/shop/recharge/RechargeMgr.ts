import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { BitTest } from '#game/model/bits';
import { getTimeServer_YYMMDDHHMM } from '#game/model/packedTimes';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgCommon';
import { PlayerFlag } from '#wire/PlayerFlag';

/** How often the player has bought each package, and the bonus for his next purchase. */
export class RechargeMgr {
  static get Ins(): RechargeMgr {
    return singleton(this);
  }

  private readonly mRechargeLog = new Map<number, number>();

  GetRechargeCount(packageId: number): number {
    return this.mRechargeLog.get(packageId) ?? 0;
  }

  /** Whether the package shows the four-fold reward of the first recharge. */
  CheckAct4Rate(packageId: number): boolean {
    if (!s_rmbpackage_lev.Ins.Query(packageId)?.sk_first_reward) return false;
    if (running(Act.firstRechargeBonus)?.curPrg === 0) return true;
    return !BitTest(ZXComAttrMgr.Ins.Query(Attr.flags, 0), PlayerFlag.firstRewardsMayNotShow);
  }

  /** Whether the four-fold recharge multiplies this package. It does so for one purchase, and only for some packages. */
  CheckActFourRate(packageId: number): boolean {
    if (!s_rmbpackage_lev.Ins.Query(packageId) || !ZX_GLOBAL.FOUR_RECHARGE_LEV.includes(packageId)) return false;
    return running(Act.fourFoldRecharge)?.i64FlagExtra1 === 0;
  }

  /** The factor of the four-fold recharge; 1 if it is not running. */
  get ActMultiple(): number {
    return ActInfoMgr.Ins.QueryActInfo(Act.fourFoldRecharge)?.u32Param2 ?? 1;
  }

  /** Always false, because no VIP level has a daily gift. */
  CanGetVipDaily(): boolean {
    return false;
  }

  parseRechargeLog(buf: InBuffer): void {
    for (const { packageId, num } of readRecord(buf, wire.parseRechargeLog)) this.mRechargeLog.set(packageId, num);
    Observer.dispatchEvent(Evt.rechargeLogArrived);
  }

  OnClear(): void {
    this.mRechargeLog.clear();
  }

  ReloginClearData(): void {
    this.OnClear();
  }
}

function running(activity: number): ActInfo | undefined {
  const info = ActInfoMgr.Ins.QueryActInfo(activity);
  const now = getTimeServer_YYMMDDHHMM();
  return info && info.startTime <= now && now < info.endTime ? info : undefined;
}
