/** Drawing in the wish lottery, from its page and from its result. */

import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { freeDrawsText } from './wishRules';
import { ZXWishLotteryMgr } from './ZXWishLotteryMgr';

export const TEN = 10;

/** Every request is answered with the player's record, also a refused one. */
const drawing = new RequestGuard(Evt.wishLotteryChanged);

const hasFreeDraw = (): boolean => ZXWishLotteryMgr.Ins.UserInfo.mLeftFreeLotteryNum > 0;

export const canDrawOnce = (token: number): boolean => hasFreeDraw() || amountHeld(token) >= 1;

/** Returns whether the request went out. */
export function drawWish(ten: boolean): boolean {
  const isPaid = (!ten && hasFreeDraw()) || CheckItemNum(Item.wishingStar, ten ? TEN : 1, true);
  return isPaid && drawing.send(MsgCommon.CreateUserWishLotteryReq(Number(ten)));
}

export const singleDrawParts = { btnLottery1: Button, btnLotteryfree: Button, flag_lottery1: Image };

/** The free button stands in the place of the other while free draws are left. */
export function showSingleDraw({ btnLottery1, btnLotteryfree, flag_lottery1 }: Ui<typeof singleDrawParts>, token: number): void {
  visible(btnLottery1, !hasFreeDraw());
  visible(btnLotteryfree, hasFreeDraw());
  btnLotteryfree.label = freeDrawsText(ZXWishLotteryMgr.Ins.UserInfo);
  visible(flag_lottery1, canDrawOnce(token));
}
