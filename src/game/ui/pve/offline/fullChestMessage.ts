/** The game's host can send the player a message when his chest is full, if he has subscribed to it. */

import { gGameCfg } from '#core/host/GameCfg';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { LineState } from '#game/ui/activity/frame/page/lines';
import { GiftAct } from '#game/ui/social/gifts/GiftAct';
import { lineGift } from '#game/ui/social/gifts/gifts';
import { QQ_GAME } from '#game/ui/social/hosts/hostKinds';
import { askForMessages } from '#game/ui/social/hosts/subscriptionOffer';
import { WX_SUBSCRIBE_TYPE } from '#game/ui/social/hosts/WX_SUBSCRIBE_TYPE';
import { WxSubMgr } from '#game/ui/social/hosts/WxSubMgr';
import { Func } from '#wire/Func';

const { eWST_OFFLINE } = WX_SUBSCRIBE_TYPE;

/** Whether the host has such messages ("offered"), and whether the player has subscribed to them ("held"). */
export function messageState(): 'none' | 'offered' | 'held' {
  const adapter = gGameAdp.GetSDKAdp();
  if (!adapter.subscribeAppMsg || !adapter.DoSubType(eWST_OFFLINE)) return 'none';
  return WxSubMgr.Ins.WxSubscribeList?.types.includes(eWST_OFFLINE) ? 'held' : 'offered';
}

/** Lets the host ask the player whether he wants these messages. */
export const askForMessage = (): void => askForMessages([eWST_OFFLINE], offerGift);

/** Players on one channel get a gift for subscribing. */
function offerGift(): void {
  const gift = lineGift(GiftAct.subscription);
  if (gGameCfg.sdkType !== QQ_GAME || gift.state !== LineState.running) return;
  gift.report();
  ZXGoFuncMgr.Ins.OnGoFunc(Func.subscriptionGift);
}
