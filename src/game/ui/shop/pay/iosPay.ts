import { log } from '#core/host/log';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { IOSPayCtrMgr, PaySwitch } from './IOSPayCtrMgr';

/** On iOS, payment opens only when the player has passed a certain map. */
export function UpdateIosPay(): void {
  const host = gGameAdp.GetData();
  if (!host.CFG_IsIOSPayOpen()) return;
  const highestMap = ZXComAttrMgr.Ins.Query(Attr.highestMap, 0);
  log.Print(`maxMapID: ${highestMap}`);

  const isFarEnough = highestMap >= (s_config.Ins.QueryVal('IOS_PAY_OPEN_MAP') || ZX_GLOBAL.IOS_PAY_OPEN_MAP);
  const platformCloses = host.IsPFClosePay();
  IOSPayCtrMgr.Ins.SetIosPayVisible(isFarEnough);
  if (isFarEnough && platformCloses) IOSPayCtrMgr.Ins.SetIosPayVisible(false, PaySwitch.platform);

  if (isFarEnough && !platformCloses) log.Print('微信小程序打开充值');
  else log.Print(`微信小程序关闭充值 PFClose: ${platformCloses}  cfg.closePay: ${gRemoteGameCfg.closePay}`);
}
