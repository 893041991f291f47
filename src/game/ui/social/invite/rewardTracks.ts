/** The rewards on the three tabs of `WndActInvite`. */
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_invite_task, type s_invite_task_item } from '#game/data/tables/s_invite_task';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { isClaimableLine, isClaimedLine, linesOf } from '#game/ui/activity/frame/page/lines';
import { claimLine } from '#game/ui/activity/frame/page/requests';
import { claimInviteTask } from './claims';
import { InviteState, InviteTaskType, pageOfCountTasks } from './inviteTasks';
import { DAILY_SHARES } from './shareRules';
import { ZXInviteMgr } from './ZXInviteMgr';

export interface Reward {
  readonly item?: ItemBase;
  readonly title: string;
  readonly note?: string;
  readonly canClaim: boolean;
  readonly isClaimed: boolean;
  claim(): void;
}

export interface Track {
  readonly rewards: readonly Reward[];
  /** Undefined if there is no progress bar. */
  readonly bar?: { readonly value: number; readonly maximum: number };
}

const STEPS_OF_COUNT_BAR = 4;

export function shareTrack(): Track {
  const lines = linesOf(DAILY_SHARES);
  const rewards = lines.map((line) => ({
    item: line.AItem.ArrItem.at(0),
    title: line.AItem.title,
    canClaim: isClaimableLine(line),
    isClaimed: isClaimedLine(line),
    claim: () => claimLine(line.AItem.id),
  }));
  return { rewards, bar: { value: ActInfoMgr.Ins.QueryActInfo(DAILY_SHARES)?.curPrg ?? 0, maximum: lines.at(-1)?.AItem.maxPrg ?? 0 } };
}

export function countTrack(): Track {
  const isDone = (row: s_invite_task_item) => ZXInviteMgr.Ins.GetCurState(row) === InviteState.claimed;
  const { rows, base } = pageOfCountTasks(s_invite_task.Ins.QueryByType(InviteTaskType.count), isDone);
  const rewards = rows.map((row) => rewardOfTask(row, base));
  return { rewards, bar: { value: rewards.filter((reward) => reward.canClaim || reward.isClaimed).length, maximum: STEPS_OF_COUNT_BAR } };
}

export const levelTrack = (): Track => ({
  rewards: s_invite_task.Ins.QueryByType(InviteTaskType.level).map((row) => rewardOfTask(row, 0)),
});

function rewardOfTask(row: s_invite_task_item, base: number): Reward {
  const invites = ZXInviteMgr.Ins;
  const state = invites.GetCurState(row);
  return {
    item: s_gift.Ins.QueryFirstItem(row.sk_package_id),
    title: invites.GetDesc(row, base),
    note: invites.GetDesc2(row),
    canClaim: state === InviteState.claimable,
    isClaimed: state === InviteState.claimed,
    claim: () => claimInviteTask(row),
  };
}
