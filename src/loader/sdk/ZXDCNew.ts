import { CRD_TYPE, type RoleParams } from '#core/host/AllSdk';
import { page } from '#core/host/page';
import { ZXAccMgr } from '../account/ZXAccMgr';
import { SDK_DATA, SDKDataReporter } from './SDKDataReporter';

/** Collects the data of the role for the channel and passes them to the channel adapter. */
export class ZXDCNew {
  Register(): void {
    this.collect(CRD_TYPE.REG);
  }
  Login(): void {
    this.collect(CRD_TYPE.LOGIN);
  }
  LevelUp(): void {
    this.collect(CRD_TYPE.LEVUP);
  }
  ValidRole(): void {
    this.collect(CRD_TYPE.VALIDROLE);
  }

  OnPayDone(payment: unknown): void {
    page.zx_allsdk?.PaySuf(payment);
  }

  EventPt(eventName: string): void {
    page.zx_allsdk?.EventLog({ eventName, sdkuid: ZXAccMgr.Ins.SDKUID, data: null });
  }

  CreateRoleParam(): RoleParams {
    const account = ZXAccMgr.Ins;
    const value = <T>(slot: number, fallback: T) => (SDKDataReporter.Ins.getData(slot) ?? fallback) as T;
    return {
      uid: account.UID,
      sdkuid: account.SDKUID,
      roleCreateTime: String(value(SDK_DATA.roleCreateTime, 0)),
      roleID: String(value(SDK_DATA.roleId, 0)),
      roleName: value(SDK_DATA.roleName, ''),
      roleLevel: String(value(SDK_DATA.roleLevel, 0)),
      serverID: String(account.SELSVRID ?? 0),
      fuid: account.FUID,
      serverName: account.SELSVRNAME,
      dataex: { battlePower: value(SDK_DATA.battlePower, 0), vipLevel: value(SDK_DATA.vipLevel, 1) },
    };
  }

  private collect(type: CRD_TYPE): void {
    page.zx_allsdk?.CollectRoleData(type, this.CreateRoleParam());
  }
}
