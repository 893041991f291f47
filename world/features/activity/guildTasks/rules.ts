import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import type { Actor } from '#world/game/Actor';
import { type Deed, deedDone } from '#world/game/deeds';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { attributeOf } from '#world/game/goods';
import { daily } from '#world/game/schedule';
import { type Guild, guildJoined, guildLeft, guildLevelled, guildOf } from '../../guild/home/guilds';
import { addToTally } from '../../guild/home/tally';
import { guildRecordShares, listenersOf, tellGuild } from '../../guild/home/telling';
import { lineIdOf } from '../frame/records';
import { actHooks, answerOperation, indexOfLine, lineOf, payLine, type Run, tellAct } from '../frame/server';
import { BEAST_FIGHTS, BUILDS, beginWeek, countsOf, doneInWeek, RED_PACKAGES } from './guildWeek';

type Count = (actor: Actor, guild: Guild, run: Run) => number;

const forFounder =
  (count: Count): Count =>
  (actor, guild, run) =>
    guild.idFounder === actor.player.id ? count(actor, guild, run) : 0;

const COMPETITION: Readonly<Record<number, Count>> = {
  629: forFounder((_, { level }) => level),
  632: (_actor, _guild, { state }) => state.progress,
  633: forFounder((_, { members }) => members.length),
  10008: forFounder((_, { seniorBuilds }) => seniorBuilds.total),
  634: (_, { builds }) => builds.total,
  635: ({ player }, { seniorBuilds }) => (attributeOf(player, Attr.highGuildBuilds) ? seniorBuilds.total : 0),
};

const WEEKLY_TASKS = [BEAST_FIGHTS, BUILDS, RED_PACKAGES];

/** The tasks that count what the player does himself. He can claim them only as a member of a guild. */
const FOR_MEMBERS = [10615, 10616, 10617, 10618, 10619, 10620, 10621];

/** The guild tasks of a server's first days and of the spring festival. */
export const rules = (): Feature => ({
  schedule: [daily(0, 0, beginWeek)],
  answers: [answerOperation(WEEKLY_TASKS, claimWeekly)],
  adds: [
    ...Object.entries(COMPETITION).map(([actId, count]) =>
      actHooks.add(Number(actId), { progress: (actor, run) => counted(actor, run, count) }),
    ),
    actHooks.add(WEEKLY_TASKS, { leftovers: weeklyClaims }),
    actHooks.add(FOR_MEMBERS, { mayClaim: (actor) => !!guildOf(actor) }),
    guildRecordShares.add(({ server }, guild) => ({
      u32NienTrial: doneInWeek(server, guild, BEAST_FIGHTS),
      u32BuildValActivity: doneInWeek(server, guild, BUILDS),
      u32RedPackage: doneInWeek(server, guild, RED_PACKAGES),
    })),
    guildJoined.on(tellCompetition),
    guildLeft.on((actor, guild) => {
      tellCompetition(actor, guild);
      tellTasks(actor);
    }),
    guildLevelled.on(tellCompetition),
    deedDone.on(countForGuild),
  ],
});

function counted(actor: Actor, run: Run, count: Count): number {
  const guild = guildOf(actor);
  return guild ? count(actor, guild, run) : 0;
}

function tellTasks(actor: Actor): void {
  for (const actId of Object.keys(COMPETITION)) tellAct(actor, Number(actId));
}

function tellCompetition({ server }: Actor, guild: Guild): void {
  for (const member of listenersOf(server, guild)) tellTasks(member);
}

function countForGuild(actor: Actor, deed: Deed, times: number, detail: number): void {
  const isBeastFight = deed === 'battleFought' && detail === MapType.yearBoss;
  const guild = (isBeastFight || deed === 'guildRedPackageTaken' || deed === 'guildBuild') && guildOf(actor);
  if (!guild) return;
  if (deed === 'guildBuild') tellCompetition(actor, guild);
  else {
    addToTally(countsOf(actor.server, guild)[isBeastFight ? 'beastFights' : 'redPackages'], actor.now, times);
    tellGuild(actor.server, guild);
  }
}

function weeklyClaims(actor: Actor, run: Run): (() => void)[] {
  const { id, lines = [] } = run.activity;
  const done = weeklyProgress(actor, run);
  return lines.flatMap(({ goal = 1 }, index) =>
    done >= goal && !run.state.claimed.includes(index) ? () => claimWeekly(actor, run, { param1: lineIdOf(id, index) }) : [],
  );
}

function claimWeekly(actor: Actor, run: Run, { param1: lineId }: { param1: number }): void {
  const index = indexOfLine(lineId);
  refuseUnless(weeklyProgress(actor, run) >= (lineOf(run, index).goal ?? 1), `his guild has not reached line ${lineId}`);
  payLine(actor, run, index);
}

const weeklyProgress = (actor: Actor, run: Run): number =>
  counted(actor, run, ({ server }, guild) => doneInWeek(server, guild, run.activity.id));
