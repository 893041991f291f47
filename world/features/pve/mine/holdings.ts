/** The holders of the veins, and their income. */

import { mineConstants } from '#game/data/constants/mine';
import { KUANG_PRIVATE_SKID, type s_ore_vein_item } from '#game/data/tables/s_ore_vein';
import { chainBonusOf, type GuildAt, isHeldWhole, pointsAMinute, WHOLE } from '#game/ui/pve/mine/veins';
import { DAY_S, HOUR_S, MINUTE_S } from '#platform/time/durations';
import type { Health } from '#world/battle/rules';
import { type Guild, guildOf } from '#world/features/guild/home/guilds';
import { addToTally, newTally, type Tally } from '#world/features/guild/home/tally';
import type { Actor } from '#world/game/Actor';
import { dayOf, startOfDay, startOfWeek } from '#world/game/calendar';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { playerPart, realmPart } from '#world/game/parts';
import { veinIdOf } from './content';

export interface Holding {
  readonly idVein: number;
  readonly idPlayer: number;
  readonly endsAt: number;
  /** The time up to which the income has been counted. */
  paidUntil: number;
  /** The HP of the holder's line-up after attacks. */
  health: Health;
}

export const RICH_HOURS = { from: 20, to: 22, multiplier: 2, areas: 3 };
const SATURDAY = 6;
const CLOSING_HOUR = 22;

export const mine = realmPart('pve/mine', () => ({
  holdings: [] as Holding[],
  guilds: {} as Record<number, { points: Tally; ore: Tally }>,
  /** The time at which the residents come for their next shift. */
  nextShift: 0,
}));

/** `veinPoints` are the points from the current vein. `stone` is the ore that the player has not collected. */
export const miners = playerPart('pve/mine', () => ({ points: newTally(), veinPoints: 0, stone: 0, boughtToday: 0, restsUntil: 0 }));

/** The time in each week at which the mine closes. */
export const closingOf = (time: number): number => startOfWeek(time) + (SATURDAY - 1) * DAY_S + CLOSING_HOUR * HOUR_S;

/** Each evening on which the mine is open, one of the first areas has a higher income. */
export function richAreaAt(time: number): { group: number; nExtAdd: number; nEndTime: number } | undefined {
  const { from, to, multiplier, areas } = RICH_HOURS;
  const [start, nEndTime] = [from, to].map((hour) => startOfDay(time) + hour * HOUR_S);
  const isRich = time >= start && time < nEndTime && time < closingOf(time);
  return isRich ? { group: 1 + (dayOf(time) % areas), nExtAdd: multiplier, nEndTime } : undefined;
}

export function veinOf({ tables }: GameServer, sk_id: number): s_ore_vein_item {
  const vein = tables.row<s_ore_vein_item>('s_ore_vein', { sk_id });
  refuseUnless(vein, `there is no vein ${sk_id}`);
  return vein;
}

export const holdingOf = ({ server, player }: Actor): Holding | undefined =>
  mine.of(server).holdings.find(({ idPlayer }) => idPlayer === player.id);

/** All players have their own private mine, so nobody else can hold it. */
export const holdingAt = (server: GameServer, idVein: number): Holding | undefined =>
  idVein === KUANG_PRIVATE_SKID ? undefined : mine.of(server).holdings.find((holding) => holding.idVein === idVein);

export const holderOf = (server: GameServer, holding: Holding | undefined): Actor | undefined =>
  holding && server.actorOf(holding.idPlayer);

export function guildsIn(server: GameServer, area: number): GuildAt {
  return (pos) => {
    const holder = holderOf(server, holdingAt(server, veinIdOf(area, pos)));
    return holder && guildOf(holder)?.id;
  };
}

export const takingsOf = (server: GameServer, guild: Guild) =>
  (mine.of(server).guilds[guild.id] ??= { points: newTally(), ore: newTally() });

/** Adds points for a player and his guild, and the guild's share of the ore that he has dug. */
export function credit(actor: Actor, points: number, ore = 0): void {
  const { server, player, now } = actor;
  addToTally(miners.of(player).points, now, points);
  const guild = guildOf(actor);
  if (!guild) return;
  addToTally(takingsOf(server, guild).points, now, points);
  addToTally(takingsOf(server, guild).ore, now, (ore * server.tables.setting('OREVEIN_STONE_AWARD_ADD_GUILD_PERCENT')) / WHOLE);
}

export function vacate(server: GameServer, holding: Holding): void {
  const state = mine.of(server);
  state.holdings = state.holdings.filter((other) => other !== holding);
}

/** Takes a vein. The player leaves the one that he held before. */
export function occupy(actor: Actor, idVein: number, since = actor.now): void {
  const { server, player } = actor;
  for (const old of [holdingOf(actor), holdingAt(server, idVein)]) if (old) vacate(server, old);
  const endsAt = Math.min(since + mineConstants.ORE_LAST_TIME * HOUR_S, closingOf(actor.now));
  mine.of(server).holdings.push({ idVein, idPlayer: player.id, endsAt, paidUntil: since, health: {} });
  miners.of(player).veinPoints = 0;
}

/** Pays the income for the full minutes since the last call, and returns the holdings that have ended. */
export function dig(server: GameServer): Holding[] {
  const { holdings } = mine.of(server);
  for (const holding of holdings) pay(server, holding);
  const ended = holdings.filter(({ endsAt }) => endsAt <= server.now);
  for (const holding of ended) vacate(server, holding);
  return ended;
}

function pay(server: GameServer, holding: Holding): void {
  const holder = holderOf(server, holding);
  const minutes = Math.floor((Math.min(server.now, holding.endsAt) - holding.paidUntil) / MINUTE_S);
  if (!holder || minutes < 1) return;
  const { sk_group, sk_index, sk_award_point, sk_award_ore } = veinOf(server, holding.idVein);
  const guildAt = guildsIn(server, sk_group);
  const bonus = chainBonusOf(sk_index, guildAt);
  const ore = minutes * (sk_award_ore + (isHeldWhole(guildAt) ? server.tables.setting('FULL_CAPTURE_OREVEIN_STONE_ADD') : 0));
  let points = 0;
  for (let minute = 0; minute < minutes; minute++, holding.paidUntil += MINUTE_S) {
    const rich = richAreaAt(holding.paidUntil);
    points += pointsAMinute(sk_award_point, rich?.group === sk_group ? rich.nExtAdd : 1, bonus);
  }
  const own = miners.of(holder.player);
  own.veinPoints += points;
  own.stone += ore;
  credit(holder, points, ore);
}
