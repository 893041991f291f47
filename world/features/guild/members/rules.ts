import { Attr } from '#wire/Attr';
import { GuildCode } from '#wire/GuildCode';
import { GuildJob, LIMITED_JOBS } from '#wire/GuildJob';
import * as wire from '#wire/MsgGuild';
import type { Actor } from '#world/game/Actor';
import { answer, answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { addToAttribute, setAttribute } from '#world/game/goods';
import { mailLeftovers } from '#world/game/leftovers';
import type { Session } from '#world/game/Session';
import { leftBoxes } from '../hall/rules';
import { answerCoded } from '../home/answerCoded';
import { checkMayLead } from '../home/changes';
import { addMember, type Guild, hasRoom, jobOf, levelRowOf, membersOf, ownGuild, removeMember, standings } from '../home/guilds';
import { tellApplicants, tellMembers, tellOwnGuild, tellPeople } from '../home/telling';

type Decision = { readonly idTarget: number };
type Appointment = { readonly idMember: number; readonly job: number };

/** The members of a guild: applications, jobs and leaving. */
export const rules = (): Feature => ({
  answers: [
    answer(wire.CreateMSGGUILD_GET_MEMBERLIST_REQ, (session) => tellMembers(session, ownGuild(session))),
    answer(wire.CreateMSGGUILD_GET_JOINLIST_REQ, (session) => tellApplicants(session, ownGuild(session))),
    answer(wire.CreateMSGGUILD_ALLOWJOIN_REQ, approve, (session, { idTarget }, code) =>
      session.send(wire.OnALLOWJOINRet, { code, idTarget }),
    ),
    answer(wire.CreateMSGGUILD_CANCELJOIN_REQ, turnDown, (session, { idTarget }, code) =>
      session.send(wire.OnCANCELJOINRet, { code, idTarget }),
    ),
    answerCoded(wire.CreateMSGGUILD_DELMEMBER_REQ, wire.OnDELMEMBERRet, (session, { idMember }) =>
      idMember === session.player.id ? leave(session) : fire(session, idMember),
    ),
    answerCoded(wire.CreateMSGGUILD_DELMYGUILD_REQ, wire.OnDELMYGUILDRet, (session) => {
      ownGuild(session, 'sk_chg_leader');
      leave(session);
    }),
    answerCoded(wire.CreateMSGGUILD_SETUSERJOB_REQ, wire.OnSETUSERJOBRet, (session, request) =>
      request.job === GuildJob.leader ? handOver(session, request.idMember) : appoint(session, request),
    ),
    answerOk(wire.CreateSetMultJob, wire.OnSetMultJobRet, (session, { jobs }) => appointMany(session, jobs)),
  ],
});

function applicantOf({ server }: Actor, guild: Guild, id: number): Actor {
  const applicant = guild.applicants.includes(id) && server.actorOf(id);
  refuseUnless(applicant, `${id} has not applied`, GuildCode.noApplication);
  return applicant;
}

/** A member with a lower job than the player's. */
function subordinateOf(actor: Actor, guild: Guild, id: number): Actor {
  const member = guild.members.includes(id) && actor.server.actorOf(id);
  refuseUnless(member, `${id} is no member`, GuildCode.notMember);
  refuseUnless(jobOf(member) < jobOf(actor), `${id} is not below him`, GuildCode.noRight);
  return member;
}

function approve(session: Session, { idTarget }: Decision): void {
  const guild = ownGuild(session, 'sk_add_member');
  const applicant = applicantOf(session, guild, idTarget);
  refuseUnless(hasRoom(session.server, guild), 'the guild is full', GuildCode.full);
  addMember(guild, applicant);
  tellPeople(session.server, guild);
  session.send(wire.OnALLOWJOINRet, { idTarget });
}

function turnDown(session: Session, { idTarget }: Decision): void {
  const guild = ownGuild(session, 'sk_add_member');
  applicantOf(session, guild, idTarget);
  guild.applicants = guild.applicants.filter((id) => id !== idTarget);
  tellPeople(session.server, guild);
  session.send(wire.OnCANCELJOINRet, { idTarget });
}

/** A leader can leave only as the last member. A player who leaves has to wait before he can join a guild again. */
function leave(actor: Actor): void {
  const guild = ownGuild(actor);
  refuseUnless(jobOf(actor) !== GuildJob.leader || guild.members.length === 1, 'others remain', GuildCode.membersRemain);
  addToAttribute(actor, Attr.guildLeaves);
  setAttribute(actor, Attr.lastGuildLeave, actor.now);
  showOut(guild, actor);
}

function fire(actor: Actor, idMember: number): void {
  const guild = ownGuild(actor, 'sk_del_member');
  showOut(guild, subordinateOf(actor, guild, idMember));
}

function showOut(guild: Guild, member: Actor): void {
  // He can open them only as long as he is a member.
  mailLeftovers(member, leftBoxes);
  removeMember(guild, member);
  tellOwnGuild(member);
  member.send(wire.OnExitGuild);
  tellPeople(member.server, guild);
}

function handOver(actor: Actor, idMember: number): void {
  const guild = ownGuild(actor, 'sk_chg_leader');
  const heir = subordinateOf(actor, guild, idMember);
  checkMayLead(heir);
  standings.of(heir.player).job = GuildJob.leader;
  standings.of(actor.player).job = GuildJob.member;
  tellPeople(actor.server, guild);
}

/** The number of members who can have a job; 0 if the number is no job. */
function placesOf(server: GameServer, guild: Guild, job: number): number {
  if (job === GuildJob.member) return Number.POSITIVE_INFINITY;
  const column = LIMITED_JOBS.find(([limited]) => limited === job)?.[1];
  return (column && levelRowOf(server, guild.level)?.[column]) ?? 0;
}

function appoint(actor: Actor, { idMember, job }: Appointment): void {
  const guild = ownGuild(actor, 'sk_set_job2');
  const member = subordinateOf(actor, guild, idMember);
  refuseUnless(job < jobOf(actor), `job ${job} is not below his`, GuildCode.noRight);
  const holders = membersOf(actor.server, guild).filter((other) => jobOf(other) === job);
  refuseUnless(holders.length < placesOf(actor.server, guild, job), `job ${job} has no place`, GuildCode.noPlace);
  standings.of(member.player).job = job;
  tellPeople(actor.server, guild);
}

/** Members who are not in the list keep their jobs, even if there are too many then. */
function appointMany(actor: Actor, appointments: readonly Appointment[]): void {
  const guild = ownGuild(actor, 'sk_job_quick_set');
  const members = appointments.map(({ idMember, job }) => {
    const named = appointments.filter((other) => other.job === job);
    refuseUnless(named.length <= placesOf(actor.server, guild, job), `too many for job ${job}`);
    return subordinateOf(actor, guild, idMember);
  });
  for (const [i, { player }] of members.entries()) standings.of(player).job = appointments[i].job;
  tellPeople(actor.server, guild);
}
