/** The diamonds that the auctions bring are shared: those of a guild each evening, those of the family at the end of a stage. */

import { secondsOfDay } from '#game/data/timeOfDay';
import { AuctionSource, type GuildPoints, hoursOf, isOfGuild, leagueShareOf, SOURCES } from '#game/ui/family/auction/auctionRules';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { parseGuildData } from '#wire/MsgKVRE';
import { battleOf } from '#world/features/guild/battle/battles';
import { playersOfGuild } from '#world/features/guild/boss/lastingHp';
import { foundedGuilds, type Guild, guildById, guildOf, levelRowOf } from '#world/features/guild/home/guilds';
import { type GuildRecord, tellGuild } from '#world/features/guild/home/telling';
import { pointsToday } from '#world/features/pve/mine/ranks';
import { progressIn } from '#world/features/pve/progress/progress';
import type { Actor } from '#world/game/Actor';
import { dayOf, startOfDay } from '#world/game/calendar';
import type { GameServer } from '#world/game/GameServer';
import { sendMail } from '#world/game/mail';
import { realmPart } from '#world/game/parts';
import { isResident } from '#world/game/residents';
import { fundIn } from '../boxes/boxes';
import { league, membership, membersOf, serverDay, stagesOf } from '../league/league';
import { rungOf } from '../league/standing';
import { tellLeague } from '../league/telling';

/** The fund of a day is shown until midnight, even after it was paid. */
interface Fund {
  amount: number;
  paid: number;
  day: number;
}

/** The funds by guild and source. */
const guildFunds = realmPart('family/guildFunds', (): Record<number, Record<number, Fund>> => ({}));

/** If diamonds come in after the payout, in extra time, they go to the fund of the next day. */
function fundOf(server: GameServer, idGuild: number, source: number): Fund {
  const funds = (guildFunds.of(server)[idGuild] ??= {});
  const { amount = 0, paid = 0, day } = funds[source] ?? {};
  if (day !== dayOf(server.now)) funds[source] = { amount: amount - paid, paid: 0, day: dayOf(server.now) };
  return funds[source];
}

export function addToFund(server: GameServer, source: number, idGuild: number, diamonds: number): void {
  const guild = guildById(server, idGuild);
  if (source === AuctionSource.league) {
    league.of(server).fund += diamonds;
    tellLeague(server);
  } else if (guild && isOfGuild(source)) {
    fundOf(server, idGuild, source).amount += diamonds;
    tellGuild(server, guild);
  }
}

/** The diamonds of today. After the payout, those for the next day are left out. */
function fundOfToday(server: GameServer, idGuild: number, source: number): number {
  const { amount, paid } = fundOf(server, idGuild, source);
  const paidAt = startOfDay(server.now) + secondsOfDay(hoursOf(source)?.fundHHMM ?? 0);
  return server.now < paidAt ? amount : paid;
}

export const fundsOfGuild = ({ server }: Actor, { id }: Guild): GuildRecord =>
  Object.fromEntries(SOURCES.flatMap(({ source, fund }) => (fund ? [[fund.amount, fundOfToday(server, id, source)]] : [])));

const pointsOf = (actor: Actor): GuildPoints => ({
  GuildBattleScore: battleOf(actor)?.points[actor.player.id] ?? 0,
  AtkGuildBoss: progressIn(actor, MapType.guildBoss).fightsToday,
  OreVeinPoint: pointsToday(actor),
});

export function tellPoints(actor: Actor): void {
  if (guildOf(actor)) actor.send(parseGuildData, pointsOf(actor));
}

function mailShare(member: Actor, title: string, amount: number): void {
  if (amount > 0) sendMail(member, { title, text: 'This is your share of the fund.', goods: [{ itemType: Item.diamonds, amount }] });
}

export function payGuildFunds(server: GameServer, source: number): void {
  const [hours, counted] = [hoursOf(source), SOURCES.find((spec) => spec.source === source)?.fund?.points];
  if (!hours || !counted) return;
  for (const guild of foundedGuilds(server)) {
    const fund = fundOf(server, guild.id, source);
    const share = Math.floor(fund.amount / (levelRowOf(server, guild.level)?.sk_max_member || 1));
    fund.paid = fund.amount;
    for (const member of share ? playersOfGuild(server, guild) : [])
      if (pointsOf(member)[counted] >= server.tables.setting(hours.needConfig)) mailShare(member, `${hours.subtitle}: your share`, share);
  }
}

/** Called at midnight. The box that the family has reached in the stage adds to the fund. */
export function payLeagueFund(server: GameServer): void {
  const stage = stagesOf(server).find(({ sk_end_time }) => sk_end_time === serverDay(server) - 1)?.sk_id;
  if (!stage) return;
  const { tables } = server;
  const sharers = membersOf(server).filter(
    ({ player }) => (membership.of(player).stagePoints[stage] ?? 0) >= tables.setting('LEAGUE_AUCTION_FUND_POINT'),
  );
  const fund = fundIn(server, stage);
  league.of(server).fund = 0;
  for (const member of sharers.filter(({ player }) => !isResident(player)))
    mailShare(
      member,
      'Family fund: your share',
      leagueShareOf(fund, sharers.length, tables.setting('LEAGUE_AUCTION_FUND_NUM'), rungOf(member)),
    );
}
