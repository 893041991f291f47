import { onReset } from '#platform/reset';
import { AdpData } from './AdpData';
import { LifeAdp, LogicAdp, LoginAdp, SDKAdp, UIAdp } from './adapters';

/**
 * Gives the launcher access to the game before it is loaded. Until the game has set its adapters, each call does only what the launcher
 * needs.
 */
export class ZXGameAdp {
  mLifeAdp = new LifeAdp();
  mUIAdp = new UIAdp();
  mLoginAdp = new LoginAdp();
  mLogicAdp = new LogicAdp();
  mSDKAdp = new SDKAdp();
  private mAdpData?: AdpData;

  SetLifeAdp(adp: LifeAdp): void {
    this.mLifeAdp = adp;
  }
  GetLifeAdp(): LifeAdp {
    return this.mLifeAdp;
  }
  SetUIAdp(adp: UIAdp): void {
    this.mUIAdp = adp;
  }
  GetUIAdp(): UIAdp {
    return this.mUIAdp;
  }
  SetLoginAdp(adp: LoginAdp): void {
    this.mLoginAdp = adp;
  }
  GetLoginAdp(): LoginAdp {
    return this.mLoginAdp;
  }
  SetLogicAdp(adp: LogicAdp): void {
    this.mLogicAdp = adp;
  }
  GetLogicAdp(): LogicAdp {
    return this.mLogicAdp;
  }
  SetSDKAdp(adp: SDKAdp): void {
    this.mSDKAdp = adp;
  }
  GetSDKAdp(): SDKAdp {
    return this.mSDKAdp;
  }
  GetData(): AdpData {
    return (this.mAdpData ??= new AdpData());
  }
}

export const gGameAdp = new ZXGameAdp();

/** Whether payment is closed. Everything that leads to it is hidden then. */
export function IsPayClosed(): boolean {
  const data = gGameAdp.GetData();
  return data.IsIOSPayClose() || data.IsPFClosePay();
}

onReset(() => void Object.assign(gGameAdp, new ZXGameAdp(), { mAdpData: undefined }));
