/*
 * Fills the head parameters for a friend's portrait from the matching fields of his `FriendInfo`,
 * in one chain of setters.
 */
import { type HeadParam, tmpHeadParam } from '#game/ui/common/HeadParam';
import type { FriendInfo } from './FriendInfo';

export function headOfFriend({ id, lookface, quality, level, vipLev, nHeadFrameType }: FriendInfo): HeadParam {
  return tmpHeadParam.get().SetPlayerID(id).SetCardType(lookface).SetQua(quality).SetLev(level).SetSvip(vipLev).SetDecorate(nHeadFrameType);
}
