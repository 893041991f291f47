import type { s_invite_task_item } from '#game/data/tables/s_invite_task';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BitSet, BitTest } from '#game/model/bits';
import { InviteTaskType } from '#game/ui/social/invite/inviteTasks';
import { ShareTask } from '#game/ui/social/invite/shareRules';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import * as h5 from '#wire/Msgh5new';
import * as vd from '#wire/MsgVD';
import { PlayerFlag } from '#wire/PlayerFlag';
import { UserData } from '#wire/UserData';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { advanceGoal, reachGoal, tellProgress } from '#world/game/goals';
import { attributeChanged, attributeOf, give, packageOf, setAttribute } from '#world/game/goods';
import { residentsOf } from '#world/game/residents';
import { advanceAct, POPUP, runOf } from '../../activity/frame/server';
import { offers } from '../../shop/pay/orders';
import { DAILY_SHARES, SHARE_REWARDS } from './activities';
import { INVITEE_PACKAGE, InviteGoal } from './content';
import { hasEarned, invitations, invitedRoleOf, inviteesOf, ownerOfCode, rolesOf } from './invitations';

/** The attributes of invited players that their inviter sees. */
const WATCHED: readonly number[] = [Attr.teamLevel, Attr.vipLevel, Attr.highestMap];
/** The number of residents whom a long-time player has invited. Their strength differs evenly. */
const VETERAN_INVITEES = 7;

const SHARE_TASKS: Readonly<Record<number, { box: number; itemType: number; amount: number } | undefined>> = {
  [ShareTask.level]: {
    box: InviteGoal.levelTasks,
    itemType: ZX_GLOBAL.INVITE_TASK_LEVEL_AWARD_ITEM_TYPE,
    amount: ZX_GLOBAL.INVITE_TASK_LEVEL_AWARD_ITEM_TYPE_NUM,
  },
  [ShareTask.power]: {
    box: InviteGoal.powerTasks,
    itemType: ZX_GLOBAL.INVITE_TASK_BATTLEPOWER_AWARD_ITEM_TYPE,
    amount: ZX_GLOBAL.INVITE_TASK_BATTLEPOWER_AWARD_ITEM_TYPE_NUM,
  },
};

/** Invitations and shares. Their messages have no field for a failure: after a refused request the unchanged state is sent. */
export const rules = (): Feature => ({
  longTimePlayer(actor) {
    const residents = residentsOf(actor.server).toReversed();
    const step = Math.ceil(residents.length / (VETERAN_INVITEES + 1));
    const friends = residents.filter((_, i) => i % step === 0);
    invitations.of(actor.player).isInviting = true;
    for (const friend of friends.slice(0, VETERAN_INVITEES)) addInvitee(actor, friend);
    reachGoal(actor, InviteGoal.ownLevel, attributeOf(actor.player, Attr.teamLevel));
  },
  upToDate: thankFriends,
  atLogin(session) {
    const claims = Object.keys(invitations.of(session.player).claims).map((id) => taskRecord(session, Number(id)));
    const invitees = inviteesOf(session).map(inviteeRecord);
    if (claims.length) session.send(h5.SetInviteTaskList, claims);
    if (invitees.length) session.send(h5.SetInviteUserList, invitees);
  },
  afterLogin: tellBinding,
  answers: [
    answer(h5.CreateQueryShareSuc, countShare),
    answer(vd.CreateSetInviterInfoReq, (session) => {
      for (const { player } of rolesOf(session.server.world.servers, session.player.uid))
        invitations.of(player).isInviting = player === session.player;
      session.send(vd.OnSetInviterInfoRet);
    }),
    answer(vd.CreateBindInviteeInfo, bind, (session) => session.send(vd.OnBindInviteeInfoRet)),
    answer(h5.CreateUserRecvInviteTaskGift, claimInviteTask, (session, { sk_id }) =>
      session.send(h5.SetInviteTaskInfo, taskRecord(session, sk_id)),
    ),
    answer(vd.CreateReceiveTaskAwardReq, claimShareTask, (session) => tellProgress(session, InviteGoal.levelTasks)),
  ],
  adds: [
    attributeChanged.on((actor, id, value) => {
      if (!WATCHED.includes(id) || !actor.player.uid) return;
      if (id === Attr.teamLevel) reachGoal(actor, InviteGoal.ownLevel, value);
      const { inviter } = invitations.of(actor.player);
      if (inviter) actor.server.world.actorOf(inviter)?.send(h5.SetInviteUserInfo, inviteeRecord(actor));
    }),
    offers.add(INVITEE_PACKAGE, {
      check: (actor) => refuseUnless(!hasBought(actor), 'one invitee is bought already'),
      deliver: (actor) =>
        setAttribute(actor, Attr.flags, BitSet(attributeOf(actor.player, Attr.flags), PlayerFlag.inviteeBought, true) >>> 0),
    }),
  ],
});

/** Claims what his friends have earned him, and shares as often as it counts today. */
function thankFriends(actor: Actor): void {
  const { player, server, now } = actor;
  const { claims, paid } = invitations.of(player);
  for (const row of server.tables.rows<s_invite_task_item>('s_invite_task'))
    claims[row.sk_id] = Math.min(row.sk_can_recv_num, timesReached(actor, row));
  for (const type of Object.keys(SHARE_TASKS).map(Number))
    paid[type] = inviteesOf(actor).flatMap((friend, i) => (hasEarned(type, friend) ? i + 1 : []));
  const run = runOf(actor, DAILY_SHARES);
  if (run) run.state.progress = run.activity.params?.[2] ?? 0;
  player.userData[UserData.lastShare] = now;
}

const hasBought = ({ player }: Actor) => BitTest(attributeOf(player, Attr.flags), PlayerFlag.inviteeBought);

const taskRecord = ({ player }: Actor, sk_id: number) => ({ sk_id, reachNum: invitations.of(player).claims[sk_id] ?? 0 });

function inviteeRecord(invitee: Actor) {
  const { id, vipLevel, level, headFrame } = appearanceOf(invitee);
  return { idInvitee: id, vip: vipLevel, lev: level, mapId: attributeOf(invitee.player, Attr.highestMap), headFrame };
}

/** Counts a share, up to the day's limit. Shares shortly after the last one do not count. */
function countShare(actor: Actor): void {
  const run = runOf(actor, DAILY_SHARES);
  if (!run) return;
  const { state, activity } = run;
  if (state.progress >= (activity.params?.[2] ?? 0) || actor.now < state.extras[0] + actor.server.tables.setting('WX_SHARE_CD')) return;
  state.extras[0] = actor.now;
  for (const actId of [DAILY_SHARES, SHARE_REWARDS]) advanceAct(actor, actId);
  advanceGoal(actor, InviteGoal.shares);
}

function bind(actor: Actor, { inviteCode }: { inviteCode: string }): void {
  const { player, server } = actor;
  const inviter = ownerOfCode(server.world.servers, inviteCode);
  refuseUnless(inviter && inviter.player.uid !== player.uid, "the code is no other player's");
  refuseUnless(!invitedRoleOf(server.world.servers, player.uid), 'the account is invited already');
  refuseUnless(!inviteesOf(actor).some((friend) => friend.player.uid === inviter.player.uid), 'the code is that of his own invitee');
  refuseUnless(attributeOf(player, Attr.teamLevel) <= server.tables.setting('BE_INVITEE_LEVEL_LIMIT_H5'), 'he is no newcomer');
  invitations.of(player).inviter = inviter.player.id;
  setAttribute(actor, Attr.inviterFound, 1);
  tellBinding(actor);
  reachGoal(actor, InviteGoal.invited, 1);
  addInvitee(inviter, actor);
  actor.send(vd.OnBindInviteeInfoRet);
}

/** Tells an invited player's client that he is invited, so that it need not request this from the invite service. */
function tellBinding(actor: Actor): void {
  if (!invitations.of(actor.player).inviter) return;
  setAttribute(actor, Attr.inviteMainRole, actor.player.id);
  setAttribute(actor, Attr.inviteBound, 1);
}

function addInvitee(inviter: Actor, invitee: Actor): void {
  const count = invitations.of(inviter.player).invitees.push(invitee.player.id);
  inviter.send(h5.SetInviteUserInfo, inviteeRecord(invitee));
  setAttribute(inviter, Attr.invitedPlayers, count);
  for (const counter of [AchieveType.inviteeCount, AchieveType.invites]) reachGoal(inviter, counter, count);
}

function claimInviteTask(actor: Actor, { sk_id }: { sk_id: number }): void {
  const row = actor.server.tables.row<s_invite_task_item>('s_invite_task', { sk_id });
  refuseUnless(row, `no invite task ${sk_id}`);
  const { reachNum } = taskRecord(actor, sk_id);
  refuseUnless(reachNum < row.sk_can_recv_num && timesReached(actor, row) > reachNum, `invite task ${sk_id} has nothing to pay`);
  invitations.of(actor.player).claims[sk_id] = reachNum + 1;
  actor.send(h5.SetInviteTaskInfo, taskRecord(actor, sk_id));
  give(actor, packageOf(actor.server, row.sk_package_id), POPUP);
}

function timesReached(actor: Actor, { sk_type, sk_cond_val1, sk_cond_val2 }: s_invite_task_item): number {
  const friends = inviteesOf(actor);
  if (sk_type === InviteTaskType.count) return Math.floor((friends.length + Number(hasBought(actor))) / sk_cond_val1);
  const measure = sk_type === InviteTaskType.level ? Attr.teamLevel : Attr.highestMap;
  return Math.floor(friends.filter(({ player }) => attributeOf(player, measure) >= sk_cond_val1).length / sk_cond_val2);
}

function claimShareTask(actor: Actor, { taskType, pos }: { taskType: number; pos: number }): void {
  const [task, friend] = [SHARE_TASKS[taskType], inviteesOf(actor)[pos - 1]];
  refuseUnless(task && friend && hasEarned(taskType, friend), `place ${pos} of share task ${taskType} has not earned its reward`);
  const paid = (invitations.of(actor.player).paid[taskType] ??= []);
  refuseUnless(!paid.includes(pos), `place ${pos} of share task ${taskType} has paid`);
  paid.push(pos);
  give(actor, [{ itemType: task.itemType, amount: task.amount }], POPUP);
  advanceGoal(actor, task.box);
}
