import type { s_guild_build_item } from '#game/data/tables/s_guild_build';
import type { s_guild_job_item } from '#game/data/tables/s_guild_job';
import type { s_pray_process_gift_item } from '#game/data/tables/s_pray_process_gift';
import { E_LEAGUE_PRAY_TYPE, SENIOR_BUILD, salaryOf } from '#game/ui/guild/hall/hallRules';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { GuildCode, GuildLogAction } from '#wire/GuildCode';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgGuild';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { addToAttribute, attributeOf, give, packageOf, take } from '#world/game/goods';
import { type Leftover, leftovers } from '#world/game/leftovers';
import { sendMail } from '#world/game/mail';
import { playerPart } from '#world/game/parts';
import { isResident } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { daily } from '#world/game/schedule';
import { answerCoded } from '../home/answerCoded';
import {
  foundedGuilds,
  type Guild,
  guildOf,
  jobOf,
  levelRowOf,
  ownGuild,
  residentMembersOf,
  standings,
  writeGuildLog,
} from '../home/guilds';
import { addToTally, tallyAt } from '../home/tally';
import { guildRecordShares, listenersOf, tellGuild, tellLog, tellOwnGuild } from '../home/telling';

/** The hour at which residents come to the hall. */
const BUILDING_HOUR = 9;

/** What a player has done today in the hall of any guild. */
const visits = playerPart('guild/hall', () => ({ built: 0, boxes: 0 }));

/** The hall: each player can build once a day, the guild's activity fills the boxes, and each week brings a salary. */
export const rules = (): Feature => ({
  order: 11,
  populate: letResidentsBuild,
  upToDate: ({ player }) => void (visits.of(player).built = E_LEAGUE_PRAY_TYPE.eLPT_1),
  newDay(actor) {
    Object.assign(visits.of(actor.player), { built: 0, boxes: 0 });
    if (guildOf(actor) && actor.server.sessionOf(actor.player)) tellOwnGuild(actor);
  },
  newWeek: paySalary,
  schedule: [daily(BUILDING_HOUR, 0, letResidentsBuild)],
  adds: [
    guildRecordShares.add(({ player, now }, { builds, seniorBuilds }) => ({
      todayBuildType: visits.of(player).built,
      u8ActiveGiftProgress: visits.of(player).boxes,
      guildTodayBuildNum: tallyAt(builds, now).today,
      totalBuildNum: builds.total,
      u32GuildDailyHighBuildNum: tallyAt(seniorBuilds, now).today,
      u32GuildHighBuildNum: seniorBuilds.total,
      i64ShopRefreshPoint: builds.total,
    })),
    leftovers.add(leftBoxes),
  ],
  answers: [
    answerCoded(wire.CreateBuildGuildHall, wire.OnBuildGuildHallRet, build),
    answer(wire.CreateGetActiveGiftReq, openBox, tellOwnGuild),
  ],
});

const buildRowOf = ({ tables }: GameServer, kind: number) =>
  tables.row<s_guild_build_item & { sk_id: number }>('s_guild_build', { sk_id: kind });

function build(session: Session, { buildType }: { buildType: number }): void {
  const { server, player } = session;
  const guild = ownGuild(session);
  const row = buildRowOf(server, buildType);
  refuseUnless(row, `there is no build ${buildType}`);
  refuseUnless(!visits.of(player).built, 'he has built today');
  const mayBuildSenior = server.tables.privilege(SENIOR_BUILD, attributeOf(player, Attr.vipLevel));
  refuseUnless(buildType !== E_LEAGUE_PRAY_TYPE.eLPT_3 || mayBuildSenior, 'his VIP level is too low', GuildCode.vipTooLow);
  take(session, [{ itemType: row.sk_cost_type, amount: row.sk_cost_num }], GuildCode.cannotPay);
  completeBuild(guild, session, buildType);
  countDeed(session, 'guildBuild', 1, buildType);
}

function completeBuild(guild: Guild, actor: Actor, kind: number): void {
  const { server, player, now } = actor;
  visits.of(player).built = kind;
  addToTally(guild.builds, now);
  if (kind === E_LEAGUE_PRAY_TYPE.eLPT_3) {
    addToTally(guild.seniorBuilds, now);
    addToAttribute(actor, Attr.highGuildBuilds);
  }
  writeGuildLog(guild, actor, GuildLogAction.build, kind);
  give(actor, packageOf(server, buildRowOf(server, kind)?.sk_package_id ?? 0), GainGroup.itemUse);
  tellGuild(server, guild);
  for (const member of listenersOf(server, guild)) tellLog(member, guild);
}

/** Every fourth resident of a guild builds, and every other one of them pays diamonds. */
function letResidentsBuild(server: GameServer): void {
  for (const guild of foundedGuilds(server)) {
    const builders = residentMembersOf(server, guild).filter(({ player }, i) => i % 4 === 0 && !visits.of(player).built);
    for (const [i, builder] of builders.entries()) completeBuild(guild, builder, 1 + (i % 2));
  }
  // The builds of one guild may cost another its place.
  for (const guild of foundedGuilds(server)) tellGuild(server, guild);
}

/** The full boxes that somebody who has built today has not opened. They are owed to him at the end of the day, or when he leaves the guild. */
export function leftBoxes(actor: Actor): Leftover[] {
  const guild = visits.of(actor.player).built && guildOf(actor);
  if (!guild) return [];
  const value = tallyAt(guild.activity, actor.now).today;
  const boxes = actor.server.tables.rows<s_pray_process_gift_item & { sk_id: number }>('s_pray_process_gift');
  const full = boxes.filter(({ sk_id, sk_process }) => sk_id > visits.of(actor.player).boxes && sk_process <= value);
  return [{ title: 'Guild Hall', claims: full.map(({ sk_id: boxIndex }) => openBox.bind(null, actor, { boxIndex })) }];
}

function openBox(actor: Actor, { boxIndex }: { boxIndex: number }): void {
  const { server, player, now } = actor;
  const { activity } = ownGuild(actor);
  const box = server.tables.row<s_pray_process_gift_item & { sk_id: number }>('s_pray_process_gift', { sk_id: boxIndex });
  refuseUnless(box && boxIndex === visits.of(player).boxes + 1, `box ${boxIndex} is not the next`);
  refuseUnless(tallyAt(activity, now).today >= box.sk_process, `box ${boxIndex} is not full`);
  visits.of(player).boxes = boxIndex;
  give(actor, packageOf(server, box.sk_package_id), GainGroup.itemUse);
  tellOwnGuild(actor);
}

function paySalary(actor: Actor): void {
  const { server, player, now } = actor;
  const guild = guildOf(actor);
  if (!guild || isResident(player)) return;
  const amount = salaryOf({
    guildValue: tallyAt(guild.activity, now).lastWeek,
    ownValue: tallyAt(standings.of(player).activity, now).lastWeek,
    places: levelRowOf(server, guild.level)?.sk_max_member ?? guild.members.length,
    jobFactor: server.tables.row<s_guild_job_item & { sk_id: number }>('s_guild_job', { sk_id: jobOf(actor) })?.sk_salary_add ?? 0,
    setting: (name) => server.tables.setting(name),
  });
  const goods = [{ itemType: Item.diamonds, amount }];
  if (amount) sendMail(actor, { title: 'Guild salary', text: `${guild.name} thanks you for your work of last week.`, goods });
}
