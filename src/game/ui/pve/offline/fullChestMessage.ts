import { gGameCfg } from '#core/host/GameCfg';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { LineState } from '#game/ui/activity/frame/page/lines';
import { GiftAct, lineGift } from '#game/ui/social/gifts/gifts';
import { QQ_GAME } from '#game/ui/social/hosts/hostKinds';
import { askForMessages } from '#game/ui/social/hosts/subscriptionOffer';
import { WX_SUBSCRIBE_TYPE } from '#game/ui/social/hosts/WX_SUBSCRIBE_TYPE';
import { WxSubMgr } from '#game/ui/social/hosts/WxSubMgr';
import { Func } from '#wire/Func';

/** A message of the platform that tells the player that his chest is full. */

const { eWST_OFFLINE } = WX_SUBSCRIBE_TYPE;

/** Whether the player can be asked, and whether he gets it already. */
export function messageState(): 'none' | 'offered' | 'held' {
  const adapter = gGameAdp.GetSDKAdp();
  if (!adapter.subscribeAppMsg || !adapter.DoSubType(eWST_OFFLINE)) return 'none';
  return WxSubMgr.Ins.WxSubscribeList?.types.includes(eWST_OFFLINE) ? 'held' : 'offered';
}

/** Asks the platform, which asks the player. */
export const askForMessage = (): void => askForMessages([eWST_OFFLINE], offerGift);

/** One channel has a gift for it. */
function offerGift(): void {
  const gift = lineGift(GiftAct.subscription);
  if (gGameCfg.sdkType !== QQ_GAME || gift.state !== LineState.running) return;
  gift.report();
  ZXGoFuncMgr.Ins.OnGoFunc(Func.subscriptionGift);
}
