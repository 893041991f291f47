import type { s_guild_battle_item } from '#game/data/tables/s_guild_battle';
import { fortHoursAt } from '#game/ui/guild/battle/phases';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgGuild';
import type { CreatePKReq } from '#wire/Msgh5new';
import { Ranking } from '#wire/Ranking';
import type { Occasion, Pairing } from '#world/battle/battleReport';
import { totalHp } from '#world/battle/health';
import { hasPassed } from '#world/features/pve/progress/progress';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { dateOf } from '#world/game/calendar';
import { type RequestOf, refuseUnless } from '#world/game/Feature';
import { type FightOptions, fight, fightOffstage, type Outcome } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { battlePowerOf } from '#world/game/goods';
import { type RankedPlayer, rankPlayers } from '#world/game/rankings';
import type { Session } from '#world/game/Session';
import { playersOfGuild } from '../boss/lastingHp';
import { type Guild, guildOf, residentMembersOf } from '../home/guilds';
import { spendAttack } from './attacks';
import {
  audienceOf,
  type Battle,
  battleOf,
  battleOfGuild,
  earn,
  type Fort,
  guildsIn,
  inspiredLineUp,
  runningBattleOf,
  score,
} from './battles';
import { FORT_RANKINGS } from './content';

const SECONDS_A_POINT = 10;
const MOST_FIGHTS = 50;
const FORT_IDS = FORT_RANKINGS.map((_, n) => n + 1);

const fortOf = (battle: Battle, id: number): Fort => (battle.forts[id] ??= { idHolder: 0, since: 0, health: {}, held: {} });
const holderOf = (server: GameServer, { idHolder }: Fort) => (idHolder ? server.actorOf(idHolder) : undefined);
const runningPoints = ({ now }: GameServer, { since }: Fort) => Math.floor((now - since) / SECONDS_A_POINT);
const defenceOf = (battle: Battle, holder: Actor) => inspiredLineUp(battle, holder, FormType.defence);

// ---- telling

function fighterOf(actor: Actor | undefined) {
  if (!actor) return {};
  const look = appearanceOf(actor);
  return {
    idUser: look.id,
    idGuild: look.idGuild,
    u16UserLev: look.level,
    u8VipLev: look.vipLevel,
    u32Lookface: look.lookFace,
    szLookfaceUrl: look.avatarUrl,
    szName: look.name,
    i64BattlePower: look.battlePower,
    u8GrowthVip: look.growthVip,
    nLookFaceFrame: look.headFrame,
    nNameFrame: look.nameFrame,
  };
}

function recordOf(server: GameServer, battle: Battle | undefined, nFortId: number) {
  const fort = battle && fortOf(battle, nFortId);
  const holder = fort && holderOf(server, fort);
  if (!holder) return { nFortId };
  const { hp, maxHp } = totalHp(defenceOf(battle, holder), fort.health);
  return { nFortId, nBeginTime: fort.since, i64CurHp: hp, i64TotalHp: maxHp, ...fighterOf(holder) };
}

export function tellForts(actor: Actor): void {
  actor.send(
    wire.parseGuildBattleForts,
    FORT_IDS.map((id) => recordOf(actor.server, battleOf(actor), id)),
  );
}

function tellOfFort(server: GameServer, battle: Battle, id: number): void {
  for (const member of audienceOf(server, battle)) member.send(wire.parseUpdateGuildBattleFort, recordOf(server, battle, id));
}

export function tellFights(actor: Actor): void {
  const lines = (battleOf(actor)?.fights ?? []).map(({ fort, ids, won, idReport, at, hpChange }) => ({
    nFort: fort,
    u8Win: Number(won),
    nBattleRepot: idReport,
    nTime: at,
    hpChange,
    players: ids.map((id) => fighterOf(actor.server.actorOf(id))),
  }));
  actor.send(wire.parseGuildBattleLog, lines);
}

/** The holders of a fort, ordered by their points. Those of the current holder include his time until now. */
export function rankHolders(server: GameServer, battle: Battle | undefined, id: number): RankedPlayer[] {
  const fort = battle && fortOf(battle, id);
  if (!fort) return [];
  return rankPlayers(server, ({ player }) => (fort.held[player.id] ?? 0) + (player.id === fort.idHolder ? runningPoints(server, fort) : 0));
}

// ---- holding

/** Removes the holder of a fort. He gets the points for his time now. */
export function vacate(server: GameServer, battle: Battle, id: number): void {
  const fort = fortOf(battle, id);
  const holder = holderOf(server, fort);
  if (!holder) return;
  const points = runningPoints(server, fort);
  fort.held[holder.player.id] = (fort.held[holder.player.id] ?? 0) + points;
  Object.assign(fort, { idHolder: 0, since: 0, health: {} });
  score(battle, holder, points, fort.takenFor?.[holder.player.id]);
}

/** Gives a fort to a player. He leaves the one that he held before. */
function occupy(battle: Battle, actor: Actor, id: number): void {
  const { server, player, now } = actor;
  const changed = FORT_IDS.filter((other) => other === id || fortOf(battle, other).idHolder === player.id);
  for (const other of changed) vacate(server, battle, other);
  const fort = Object.assign(fortOf(battle, id), { idHolder: player.id, since: now });
  fort.takenFor = { ...fort.takenFor, [player.id]: guildOf(actor)?.id ?? 0 };
  for (const other of changed) tellOfFort(server, battle, other);
}

/** Empties the fort of a player who has left his guild. */
export function leaveFort({ server, player }: Actor, guild: Guild): void {
  const battle = battleOfGuild(server, guild.id);
  const id = battle && FORT_IDS.find((one) => fortOf(battle, one).idHolder === player.id);
  if (!id) return;
  vacate(server, battle, id);
  tellOfFort(server, battle, id);
}

export function closeForts(server: GameServer, battle: Battle): void {
  for (const id of FORT_IDS) {
    vacate(server, battle, id);
    tellOfFort(server, battle, id);
  }
}

// ---- attacks

/** `pos` is the fort's id plus 1. Without a target the player takes an empty fort, which is free and has no report. */
export function attackFort(session: Session, { idTarget, pos }: RequestOf<typeof CreatePKReq>): void {
  const { server, player, now } = session;
  const battle = runningBattleOf(session);
  const { hour, minute } = dateOf(now);
  const row = server.tables.row<s_guild_battle_item>('s_guild_battle', { sk_id: pos - 1 });
  refuseUnless(row && fortHoursAt(100 * hour + minute) && hasPassed(session, row.sk_need_map), `fort ${pos - 1} is not open to him`);
  const fort = fortOf(battle, row.sk_id);
  refuseUnless(idTarget === fort.idHolder && idTarget !== player.id, `${idTarget} does not hold the fort`);
  const holder = holderOf(server, fort);
  if (!holder) {
    occupy(battle, session, row.sk_id);
    return;
  }
  spendAttack(session);
  storm(battle, session, holder, row.sk_id, fight.bind(null, session));
  earn(battle, session, [{ itemType: Item.siegePoints, amount: server.tables.setting('GUILD_BATTLE_FIGHT_EXT_SCORE') }]);
}

function storm(
  battle: Battle,
  attacker: Actor,
  holder: Actor,
  id: number,
  play: (occasion: Occasion, pairings: Pairing[], options: FightOptions) => Outcome,
): void {
  const fort = fortOf(battle, id);
  const right = defenceOf(battle, holder);
  const occasion = { idTarget: holder.player.id, topType: Ranking.guildFort };
  const { won, dealt, health, idReport } = play(occasion, [{ left: inspiredLineUp(battle, attacker), right }], {
    health: { right: fort.health },
    keep: true,
  });
  const hpChange = -Math.round((10_000 * dealt) / totalHp(right).maxHp);
  battle.fights.push({ fort: id, ids: [attacker.player.id, holder.player.id], won, idReport, at: attacker.now, hpChange });
  battle.fights.splice(0, battle.fights.length - MOST_FIGHTS);
  if (won) occupy(battle, attacker, id);
  else {
    fort.health = health.right;
    tellOfFort(attacker.server, battle, id);
  }
}

// ---- residents

/** The residents of a guild, the weakest first. */
const residentsOfSide = (server: GameServer, guild: Guild) =>
  residentMembersOf(server, guild).sort((a, b) => battlePowerOf(a) - battlePowerOf(b));

/**
 * Puts residents into the forts, except the first one. The weakest of the other guild holds the second fort, and the strongest of each
 * guild one of the last two.
 */
export function manForts(server: GameServer, battle: Battle): void {
  const byPlayers = guildsIn(server, battle).sort((a, b) => playersOfGuild(server, b).length - playersOfGuild(server, a).length);
  const [ours = [], theirs = []] = byPlayers.map((guild) => residentsOfSide(server, guild));
  for (const [n, resident] of [theirs.at(0), ours.at(-1), theirs.at(-1)].entries()) if (resident) occupy(battle, resident, n + 2);
}

/** In each guild, the strongest resident without a fort attacks the first fort that the other guild holds. */
export function letResidentsStorm(server: GameServer, battle: Battle): void {
  for (const guild of guildsIn(server, battle)) {
    const holders = FORT_IDS.map((id) => holderOf(server, fortOf(battle, id)));
    const attacker = residentsOfSide(server, guild).findLast(({ player }) => !holders.some((holder) => holder?.player === player));
    const at = holders.findIndex((holder) => holder && guildOf(holder) !== guild);
    const holder = holders[at];
    if (attacker && holder) storm(battle, attacker, holder, FORT_IDS[at], fightOffstage.bind(null, server));
  }
}
