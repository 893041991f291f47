import type { s_lottery_stone_gift_item } from '#game/data/tables/s_lottery_stone_gift';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { Evt } from '#wire/Evt';
import { hasRoomForGift } from './stones';

const cashing = new RequestGuard(Evt.stoneRewardAnswered);

/** Gives the stone up for the gift of a reward, or for its replacement. */
export function cashIn({ sk_star, sk_gift }: s_lottery_stone_gift_item, takesReplacement: boolean): void {
  if (takesReplacement || hasRoomForGift(sk_gift)) cashing.send(MsgCommon.LotteryStoneRecvAwardReq(sk_star, Number(takesReplacement)));
}
