import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import type { Actor } from '#world/game/Actor';
import { type Deed, deedDone } from '#world/game/deeds';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { attributeOf } from '#world/game/goods';
import { realmPart } from '#world/game/parts';
import { type Guild, guildJoined, guildLevelled, guildOf } from '../../guild/home/guilds';
import { addToTally, newTally, type Tally, tallyAt } from '../../guild/home/tally';
import { guildRecordShares, listenersOf, tellGuild } from '../../guild/home/telling';
import { lineIdOf } from '../frame/records';
import { actHooks, answerOperation, indexOfLine, lineOf, payLine, type Run, tellAct } from '../frame/server';

type Count = (actor: Actor, guild: Guild) => number;

/** What the members of each guild have done for the spring festival, by the guild's id. */
const springCounts = realmPart('activity/guildTasks', (): Record<number, { beastFights: Tally; redPackages: Tally }> => ({}));

const countsOf = ({ server }: Actor, { id }: Guild) =>
  (springCounts.of(server)[id] ??= { beastFights: newTally(), redPackages: newTally() });

const forFounder =
  (count: Count): Count =>
  (actor, guild) =>
    guild.idFounder === actor.player.id ? count(actor, guild) : 0;

const COMPETITION: Readonly<Record<number, Count>> = {
  629: forFounder((_, { level }) => level),
  633: forFounder((_, { members }) => members.length),
  10008: forFounder(({ now }, { seniorBuilds }) => tallyAt(seniorBuilds, now).today),
  634: (_, { builds }) => builds.total,
  635: ({ player }, { seniorBuilds }) => (attributeOf(player, Attr.highGuildBuilds) ? seniorBuilds.total : 0),
};

const SPRING_WEEK: Readonly<Record<number, Count>> = {
  2700: (actor, guild) => tallyAt(countsOf(actor, guild).beastFights, actor.now).week,
  2701: ({ now }, { builds }) => tallyAt(builds, now).week,
  2702: (actor, guild) => tallyAt(countsOf(actor, guild).redPackages, actor.now).week,
};

/** The tasks that count what the player does himself. He can claim them only as a member of a guild. */
const FOR_MEMBERS = [632, 10615, 10616, 10617, 10618, 10619, 10620, 10621];

/** The guild tasks of a server's first days and of the spring festival. */
export const rules = (): Feature => ({
  answers: [answerOperation(Object.keys(SPRING_WEEK).map(Number), claimWeekly)],
  adds: [
    ...Object.entries(COMPETITION).map(([actId, count]) => actHooks.add(Number(actId), { progress: (actor) => counted(actor, count) })),
    ...Object.keys(SPRING_WEEK).map((actId) => actHooks.add(Number(actId), { leftovers: weeklyClaims })),
    actHooks.add(FOR_MEMBERS, { mayClaim: (actor) => !!guildOf(actor) }),
    guildRecordShares.add((actor, guild) => ({
      u32NienTrial: SPRING_WEEK[2700](actor, guild),
      u32BuildValActivity: SPRING_WEEK[2701](actor, guild),
      u32RedPackage: SPRING_WEEK[2702](actor, guild),
    })),
    guildJoined.on(tellCompetition),
    guildLevelled.on(tellCompetition),
    deedDone.on(countForGuild),
  ],
});

function counted(actor: Actor, count: Count): number {
  const guild = guildOf(actor);
  return guild ? count(actor, guild) : 0;
}

function tellCompetition({ server }: Actor, guild: Guild): void {
  for (const member of listenersOf(server, guild)) for (const actId of Object.keys(COMPETITION)) tellAct(member, Number(actId));
}

function countForGuild(actor: Actor, deed: Deed, times: number, detail: number): void {
  const isBeastFight = deed === 'battleFought' && detail === MapType.yearBoss;
  const guild = (isBeastFight || deed === 'guildRedPackageTaken' || deed === 'guildBuild') && guildOf(actor);
  if (!guild) return;
  if (deed === 'guildBuild') tellCompetition(actor, guild);
  else {
    addToTally(countsOf(actor, guild)[isBeastFight ? 'beastFights' : 'redPackages'], actor.now, times);
    tellGuild(actor.server, guild);
  }
}

function weeklyClaims(actor: Actor, run: Run): (() => void)[] {
  const { id, lines = [] } = run.activity;
  const count = counted(actor, SPRING_WEEK[id]);
  return lines.flatMap(({ goal = 1 }, index) =>
    count >= goal && !run.state.claimed.includes(index) ? () => claimWeekly(actor, run, { param1: lineIdOf(id, index) }) : [],
  );
}

function claimWeekly(actor: Actor, run: Run, { param1: lineId }: { param1: number }): void {
  const index = indexOfLine(lineId);
  refuseUnless(counted(actor, SPRING_WEEK[run.activity.id]) >= (lineOf(run, index).goal ?? 1), `his guild has not reached line ${lineId}`);
  payLine(actor, run, index);
}
