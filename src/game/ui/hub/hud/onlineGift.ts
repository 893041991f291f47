/** The gifts for time spent online. */

import { strGet } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { AchieveState, s_achieve } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { FuncPreShow } from '#game/flag/check';
import { onlineSeconds } from '#game/model/onlineTime';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { MsgVD } from '#game/msg/MsgVD';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { item } from '../../common/item';
import { UIEffect } from '../../common/UIEffect';
import { tmpEft } from '../../common/UIEftParam';
import { WND } from '../../windows';
import type { OnlineGiftUi } from './hudParts';

const CLAIMABLE = 30000276;

/** Returns the online time at which the next gift is due; 0 if it can be claimed or there is none. */
export function showOnlineGift(ui: OnlineGiftUi): number {
  UIEffect.DelSeqAni(ui.eft_online);
  const gift = s_achieve.Ins.QueryCurAchieve(AchieveType.onlineGifts);
  const state = gift && s_achieve.Ins.GetEasyState(gift.sk_goalVal, gift.GetGetVal(), gift.GetCurVal());
  const isShown = !!gift && state !== AchieveState.claimed && FuncPreShow(Func.onlineGift);
  visible(ui.g_onLine, isShown);
  if (!isShown) return 0;
  const first = s_gift.Ins.QueryFirstItem(gift.sk_achieveItem);
  if (first) item.SetType(ui.item_online, first.itemType, first.itemNum);
  const left = state === AchieveState.claimable ? 0 : Math.max(0, gift.sk_goalVal - onlineSeconds());
  if (state === AchieveState.claimable) UIEffect.AddEffectFront(ui.eft_online, tmpEft.get().SetEft('ui_lingqu'));
  // The time is up here, so the server is asked to confirm it.
  else if (!left && !UIMgr.Ins.IsWndVisible(WND.WndOnLineGift)) MsgVD.CreateOnlineTimeUpdateReq().send();
  showOnlineTime(ui, left);
  return left && gift.sk_goalVal;
}

export function showOnlineTime(ui: OnlineGiftUi, seconds: number): void {
  if (ui.lbl_onLine) ui.lbl_onLine.text = seconds > 0 ? getTimeLeft2Str(1000 * seconds) : strGet(CLAIMABLE);
}
