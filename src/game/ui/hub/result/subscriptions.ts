/** Messages about the player's mine that the platform sends him if he allows it. */

import { gGameAdp } from '#core/host/ZXGameAdp';
import { askForMessages, missingMessages, subscribeTo } from '#game/ui/social/hosts/subscriptionOffer';
import { WX_SUBSCRIBE_TYPE } from '#game/ui/social/hosts/WX_SUBSCRIBE_TYPE';
import { WxSubMgr } from '#game/ui/social/hosts/WxSubMgr';

const MINE_MESSAGES = [WX_SUBSCRIBE_TYPE.eWST_ORE_VEIN_CAPTURE_MAP, WX_SUBSCRIBE_TYPE.eWST_ORE_VEIN_FIGHT];

/** Whether the player is asked to allow these messages. */
export function offersMineMessages(): boolean {
  if (!gGameAdp.GetSDKAdp().subscribeAppMsg) return false;
  const known = WxSubMgr.Ins.WxSubscribeList?.types;
  const offered = MINE_MESSAGES.filter((type) => gGameAdp.GetSDKAdp().DoSubType(type));
  return !known || (offered.length > 0 && !offered.some((type) => known.includes(type)));
}

export const askForMineMessages = (): void => askForMessages(MINE_MESSAGES);

/** Subscribes to the missing messages without asking the player. */
export const subscribeToMine = (): void => subscribeTo(missingMessages(MINE_MESSAGES));
