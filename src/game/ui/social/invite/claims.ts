/** Claims the rewards of all invite windows. Of each kind, only one request is sent at a time. */
import { errorTip_strGet } from '#core/base/tips';
import type { s_invite_task_item } from '#game/data/tables/s_invite_task';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MsgVD } from '#game/msg/MsgVD';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { Evt } from '#wire/Evt';
import { OnGetRet } from '#wire/MsgAchieve2';
import { InviteState } from './inviteTasks';
import { ZXInviteMgr } from './ZXInviteMgr';
import { ZXShareMgr } from './ZXShareMgr';

const NO_CLAIM_LEFT = 20010104;

const inviteTask = new ClaimGuard(Evt.inviteTaskArrived);
const achievement = new ClaimGuard(OnGetRet);
/** An achievement counts the claims of share tasks. Its change is the answer to a claim. */
const shareTask = new ClaimGuard(Evt.achievementsChanged);

/** Returns whether the request was sent. */
export function claimInviteTask(row: s_invite_task_item | undefined): boolean {
  if (!row || ZXInviteMgr.Ins.GetCurState(row) !== InviteState.claimable) return false;
  if (ZXInviteMgr.Ins.GetLeftNum(row) > 0) return inviteTask.send(Msgh5new.CreateUserRecvInviteTaskGift(row.sk_id));
  errorTip_strGet(NO_CLAIM_LEFT);
  return false;
}

export const claimAchievement = (id: number): boolean => achievement.send(MsgAchieve2.CreateGet(id));

/** After the claim, the list is requested again, because only the invite service knows which rewards are claimed. */
export const claimShareTask = (type: number, pos: number): boolean =>
  shareTask.send(MsgVD.CreateReceiveTaskAwardReq(type, pos), () => ZXShareMgr.Ins.UpdUserInfo(type));
