/** What the channel is told about the player while the HUD is open. */

import { page } from '#core/host/page';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { SDK_DATA, SDKDataReporter } from '#loader/sdk/SDKDataReporter';
import { Attr } from '#wire/Attr';

/**
 * On a page without the SDK object the call is skipped, so callers need no check of their own.
 */
function log(eventName: string, data: object): void {
  page.zx_allsdk?.EventLog({ eventName, sdkuid: ZXAccMgr.Ins.SDKUID, data });
}

function whoAmI(): object {
  const reporter = SDKDataReporter.Ins;
  const [roleID, roleName] = [SDK_DATA.roleId, SDK_DATA.roleName].map((key) => String(reporter.getData(key)));
  return { serverID: String(ZXAccMgr.Ins.SELSVRID), roleID, roleName };
}

export function OnNameChg(): void {
  log('pzt_user_info_update', whoAmI());
}

/**
 * Uses the same event name as a change of name, with the VIP level added to the same identity
 * fields.
 */
export function OnVipLev(): void {
  log('pzt_user_info_update', { ...whoAmI(), vipLevel: String(ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0)) });
}

/**
 * Levels are compared for equality, so each step belongs to one exact level and is not repeated at
 * higher ones. If both constants were the same, the window would win and nothing would be logged.
 */
export function OnTeamLevUpdate(): void {
  const level = ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0);
  if (level === ZX_GLOBAL.SDK_NOTIFY_TEAM_LEV) getWnd('WndSDKNotify').CheckOpen();
  else if (level === ZX_GLOBAL.SDK_KEY_LEV) log('pzt_self_lv', { roleLevel: level });
}
