/** What the HUD does on certain channels only. */

import { gGameCfg } from '#core/host/GameCfg';
import { miniGameHost } from '#core/host/MiniGameApi';
import { page } from '#core/host/page';
import { FuncOpen } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { WndAct_PartEntrance } from '#game/ui/activity/frame/WndAct_PartEntrance';
import { getWnd } from '#game/ui/getWnd';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';

/** The type of the channel that has its own accounts. */
export const ACCOUNT_CHANNEL = 639;
/** Platforms. */
const [WECHAT, MINI_GAME] = [1, 26];

export function openCustomerService(): void {
  const { deploy, platform } = gGameCfg;
  if (platform === MINI_GAME) {
    const query = `appid=${deploy.ownAppId}&game_openid=${encodeURIComponent(ZXAccMgr.Ins.SDKUID)}`;
    miniGameHost('wx')?.navigateToMiniProgram?.({ appId: deploy.serviceAppId, path: `pages/index/index?${query}` });
  } else if (platform === WECHAT) {
    page.zx_allsdk?.ExtendAPI('CustomerService', { vip: ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0) });
  }
}

const SEVEN_DAYS = 2;
/** Carnival activities and the functions that open them. Only the first open one is used. */
const CARNIVALS: readonly (readonly [activity: number, func: number])[] = [
  [4200, Func.carnival4200],
  [4000, Func.carnival4000],
  [4100, Func.carnival4100],
  [4300, Func.carnival4300],
];

/** On one channel, the windows of current activities open as soon as the player is in the game. */
export function CheckQQGameOpen(): void {
  const isOpen = (activity: number) => ActInfoMgr.Ins.IsOpen(activity);
  if (WndAct_PartEntrance.CheckOpen(Func.sevenDayGift) && isOpen(SEVEN_DAYS)) ZXGoFuncMgr.Ins.OpenByItself(Func.sevenDayGift);
  if (FuncOpen(Func.treasureHunt) && getWnd('WndHeavenTreasureHunt').IsOpen()) getWnd('WndHeavenTreasureHunt').Open();
  const carnival = CARNIVALS.find(([activity]) => isOpen(activity));
  if (carnival) ZXGoFuncMgr.Ins.OpenByItself(carnival[1]);
}
