/*
 * Keeps the rules about members apart from the windows: how lists are sorted, which affairs a job
 * allows, and who gets a job when jobs are handed out by merit. The functions work on the records
 * passed in and leave those lists unchanged. Whether a record is the player's own comes from IsMe,
 * and single rights come from hasRight.
 */
import type { s_guild_up_item } from '#game/data/tables/s_guild_up';
import { IsMe } from '#game/ui/common/main/players';
import { GuildJob, LIMITED_JOBS } from '#wire/GuildJob';
import type { GuildJoinInfo, GuildMemberInfo } from '../home/guildRecords';
import { hasRight } from '../home/membership';

export enum MemberOrder {
  job,
  power,
  lastSeen,
}

/** What the buttons of a member's card do. */
export enum Affair {
  leave = 1,
  dismiss,
  fire,
  makeLeader,
  setJob,
}

/** The value by which jobs are handed out automatically. */
export enum Merit {
  power,
  points,
}

type Compare = (a: GuildMemberInfo, b: GuildMemberInfo) => number;

/**
 * Online members come first, then the latest login. The stamps run from year to minute, so a
 * larger number is a later time.
 */
const byLastSeen: Compare = (a, b) => b.bIsOnline - a.bIsOnline || b.loginTimeStamp - a.loginTimeStamp;
const ORDERS: Record<MemberOrder, Compare> = {
  // The player himself leads the list whatever his job; the rest follow from the highest job down,
  // and equal jobs fall back to the last login.
  [MemberOrder.job]: (a, b) => Number(IsMe(b.idMember)) - Number(IsMe(a.idMember)) || b.job - a.job || byLastSeen(a, b),
  [MemberOrder.power]: (a, b) => b.battlePower - a.battlePower,
  [MemberOrder.lastSeen]: byLastSeen,
};

export const sortedMembers = (members: readonly GuildMemberInfo[], order: MemberOrder): GuildMemberInfo[] =>
  [...members].sort(ORDERS[order]);

export const byPromise = (a: GuildJoinInfo, b: GuildJoinInfo): number =>
  b.battlePower - a.battlePower || b.isOnline - a.isOnline || b.lev - a.lev;

/** What somebody with the job `own` can do about a member. */
export function affairsWith(member: GuildMemberInfo, own: number): Affair[] {
  // A negative job allows nothing, not even leaving.
  if (own < 0) return [];
  // A leader can only dismiss the guild, and anybody else can only leave it.
  if (IsMe(member.idMember)) return [own === GuildJob.leader ? Affair.dismiss : Affair.leave];
  // Strictly above: two members with the same job can neither fire each other nor set each other's
  // job. Handing over the leadership does not ask for this, only for a target who is not the
  // leader.
  const isAbove = own > member.job;
  return [
    isAbove && hasRight('sk_del_member', own) && Affair.fire,
    member.job !== GuildJob.leader && hasRight('sk_chg_leader', own) && Affair.makeLeader,
    isAbove && hasRight('sk_set_job2', own) && Affair.setJob,
  ].filter((affair) => affair !== false);
}

/** Gives the highest jobs to the best candidates, until all places that the guild's level allows are taken. */
export function appointments(candidates: readonly GuildMemberInfo[], level: s_guild_up_item, merit: Merit) {
  // One entry for each free place, in the order of LIMITED_JOBS. Columns of 1 and 2 give [first,
  // second, second], so the best candidate gets the first job and the next two the second. A
  // column of 0 adds none.
  const places = LIMITED_JOBS.flatMap(([job, column]) => Array.from({ length: level[column] }, () => job));
  const meritOf = (member: GuildMemberInfo) => (merit === Merit.power ? member.battlePower : member.totalPoint);
  // Equal merit goes to whoever joined earlier, then to the lower id, so the result does not
  // depend on the incoming order. Cutting to the number of places keeps places[i] defined; with
  // too few candidates the last places stay empty.
  return [...candidates]
    .sort((a, b) => meritOf(b) - meritOf(a) || a.joinTimeStamp - b.joinTimeStamp || a.idMember - b.idMember)
    .slice(0, places.length)
    .map((member, i) => ({ idMember: member.idMember, job: places[i], isHeld: member.job === places[i] }));
}
