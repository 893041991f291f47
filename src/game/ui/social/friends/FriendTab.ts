import { errorTip_strGet } from '#core/base/tips';
import { s_config } from '#game/data/tables/s_config';
import { MsgFriend } from '#game/msg/MsgFriend';
import { FriendOperation } from '#wire/FriendOperation';
import { type FriendInfo, FriendStatus } from './FriendInfo';
import { FriendMgr } from './FriendMgr';

export enum FriendTab {
  friends = 0,
  applicants = 2,
  blackList = 3,
  recommended = 4,
}

const LIST_IS_FULL = 21002163;

export const mostFriends = (): number => s_config.Ins.QueryVal('FRIEND_MAX_NUM');

/** Whether the player may have another friend. If not, he is told so. */
export function hasRoomForFriend(): boolean {
  const hasRoom = FriendMgr.Ins.curFriendNum < mostFriends();
  if (!hasRoom) errorTip_strGet(LIST_IS_FULL);
  return hasRoom;
}

export function applyTo(recommended: FriendInfo): void {
  if (MsgFriend.Create_FriendOperateReq(FriendOperation.apply, recommended.id).send()) recommended.SetStatus(FriendStatus.applied);
}
