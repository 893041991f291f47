import type { s_cs_arena_award_item } from '#game/data/tables/s_cs_arena_award';
import type { s_cs_arena_rank_item } from '#game/data/tables/s_cs_arena_rank';
import { FormType } from '#wire/FormType';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgCommon';
import { Ranking } from '#wire/Ranking';
import { mapModes } from '#world/features/pve/progress/modes';
import { isOpenNow, progressIn, tellModes } from '#world/features/pve/progress/progress';
import type { Actor } from '#world/game/Actor';
import { packedDate } from '#world/game/calendar';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { fightPlayer, refuseFight } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { advanceGoal } from '#world/game/goals';
import { battlePowerOf, give, packageOf, take } from '#world/game/goods';
import { type Leftover, leftovers } from '#world/game/leftovers';
import { lineUpOf } from '#world/game/lineUps';
import { answerAward, type Grant } from '#world/game/mapModes';
import { playerPart } from '#world/game/parts';
import { rankings, rankPlayers } from '#world/game/rankings';
import { isResident } from '#world/game/residents';
import { robotOf } from '#world/game/robots';
import type { Session } from '#world/game/Session';
import { onceForAll } from '#world/game/schedule';
import { drawOpponents } from '../arena/opponents';
import { addRecord } from '../arena/records';
import { payPlaces } from '../rankings/payPlaces';
import { NAME, VICTORY_GIFT } from './content';
import { nextPayday, seasonAt } from './seasons';

/** The servers whose residents take part. */
const GROUP = [1, 2, 4, 5];
const STRONGEST_RESIDENT_SCORE = 420;
/** The goal that counts the fights. The right to skip them depends on it. */
const FIGHTS = 323;

const newSeason = (serial = 0) => ({
  serial,
  score: 0,
  opponents: [] as number[],
  refreshedAt: 0,
  hasPrivilege: false,
  normalClaimed: 0,
  privilegeClaimed: 0,
});
const standing = playerPart('pvp/cross arena', newSeason);

/** Returns the player's record itself. A player's record starts anew each season; residents keep their scores. */
export function standingOf({ player, now }: Actor) {
  const own = standing.of(player);
  const { serial } = seasonAt(now);
  return own.serial === serial || isResident(player) ? own : Object.assign(own, newSeason(serial));
}

/** The arena between servers: victories bring points, points bring tiers with gifts, and the end of the season pays by place. */
export const rules = (): Feature => ({
  longTimePlayer(actor) {
    standingOf(actor).score = 90;
    give(actor, [{ itemType: Item.duelTicket, amount: 5 }]);
  },
  resident(actor, strength) {
    standingOf(actor).score = Math.round(strength * STRONGEST_RESIDENT_SCORE) + actor.server.id;
  },
  atLogin: tellSeason,
  newDay: tellSeason,
  schedule: [onceForAll({ next: nextPayday, run: paySeason })],
  adds: [
    mapModes.add({ type: MapType.csArena }),
    rankings.add(Ranking.csArena, ({ server }) => ranksAround(server)),
    leftovers.add(leftGifts),
  ],
  answers: [
    answer(wire.CreateCSRefreshTarget, refresh, (session) => tellStanding(session)),
    answer(wire.CreateCSBattle, attack, refuseFight),
    answerAward(MapType.csArena, grantVictory),
    answer(wire.CreateCSPrivilege, sellPrivilege, (session) => session.send(wire.OnCSPrivilegeRet, { ok: 0 })),
    answer(wire.CreateCSRankGift, handOverGifts, (session) => session.send(wire.OnCSRankGiftRet, { ok: 0 })),
  ],
});

const hasScored = (server: GameServer) => server.players.some((player) => !isResident(player) && standingOf(server.actor(player)).score);

/** The servers of `GROUP`, and any other on which a player has scored. */
const serversAround = ({ world }: GameServer) => world.servers.filter((server) => GROUP.includes(server.id) || hasScored(server));
const ranksAround = (server: GameServer) => rankPlayers(serversAround(server), (actor) => standingOf(actor).score);

const tiersOf = ({ tables }: GameServer) => tables.rows<s_cs_arena_rank_item & { sk_id: number }>('s_cs_arena_rank');

function tierOf(actor: Actor): number {
  return tiersOf(actor.server).findLast(({ sk_score_begin }) => sk_score_begin <= standingOf(actor).score)?.sk_id ?? 0;
}

function tellSeason(actor: Actor): void {
  const { number, beginsAt, paysAt } = seasonAt(actor.now);
  actor.send(wire.parseSeasonInfo, { nSeason: number, nBeginDay: packedDate(beginsAt), nEndDay: packedDate(paysAt) });
  tellStanding(actor);
}

function tellStanding(actor: Actor, bDuringMatch = false): void {
  const own = standingOf(actor);
  const [idMatchUser1, idMatchUser2, idMatchUser3] = own.opponents;
  actor.send(wire.parseUsreInfo, {
    nRank: tierOf(actor),
    nScore: own.score,
    idMatchUser1,
    idMatchUser2,
    idMatchUser3,
    nRefreshTime: own.refreshedAt,
    nPrivilegeState: own.hasPrivilege,
    nNormalGiftPhase: own.normalClaimed,
    nPrivilegeGiftPhase: own.privilegeClaimed,
    bDuringMatch,
  });
}

// ---- fights

function checkOpen({ server, now }: Actor): void {
  refuseUnless(isOpenNow(server, MapType.csArena) && now < seasonAt(now).closesAt, 'the cross-server arena is closed');
}

function refresh(session: Session): void {
  const own = standingOf(session);
  checkOpen(session);
  refuseUnless(session.now >= own.refreshedAt + session.server.tables.setting('CS_ARENA_REFRESH_INTERVAL'), 'refreshed too soon');
  own.refreshedAt = session.now;
  match(session);
}

/** Draws new opponents. The client looks them up when `bDuringMatch` goes back to false. */
function match(actor: Actor): void {
  tellStanding(actor, true);
  const others = serversAround(actor.server).flatMap((server) => (server === actor.server ? [] : server.everybody));
  standingOf(actor).opponents = drawOpponents(actor, others);
  tellStanding(actor);
}

function attack(session: Session, { idTarget }: RequestOf<typeof wire.CreateCSBattle>): void {
  const { server, player } = session;
  checkOpen(session);
  refuseUnless(standingOf(session).opponents.includes(idTarget), `${idTarget} was not offered`);
  const attempts = progressIn(session, MapType.csArena);
  if (attempts.tries > 0) attempts.tries--;
  else take(session, [{ itemType: Item.duelTicket, amount: 1 }]);
  tellModes(session, MapType.csArena);
  advanceGoal(session, FIGHTS);

  const other = server.world.actorOf(idTarget);
  const defence = other ? lineUpOf(other, FormType.defence) : robotOf(server.tables, idTarget);
  const points = server.tables.setting((defence?.power ?? 0) > battlePowerOf(session) ? 'CS_ARENA_SCORE_HIGH' : 'CS_ARENA_SCORE_LOW');
  const { won, idReport } = fightPlayer(session, idTarget, Ranking.csArena, {
    against: FormType.defence,
    keep: true,
    mapType: MapType.csArena,
  });
  const record = { atker: player.id, defender: idTarget, atkwin: won, i32Money: won ? points : 0, reportId: idReport };
  addRecord(session, Ranking.csArena, other ?? idTarget, record);
  if (!won) return;
  standingOf(session).score += points;
  match(session);
}

const grantVictory: Grant = (session, { won }, seenOut) => {
  const goods = won && seenOut ? packageOf(session.server, VICTORY_GIFT) : [];
  give(session, goods);
  return goods;
};

// ---- gifts

function sellPrivilege(session: Session): void {
  const own = standingOf(session);
  refuseUnless(!own.hasPrivilege, 'the privilege is his already');
  take(session, [{ itemType: Item.diamonds, amount: session.server.tables.setting('CS_ARENA_PRIVILEGE_PRICE') }]);
  own.hasPrivilege = true;
  tellStanding(session);
  session.send(wire.OnCSPrivilegeRet, { ok: 1 });
}

/** Gives those of the tier's two gifts that the player has not had yet. */
function handOverGifts(actor: Actor, { rank }: RequestOf<typeof wire.CreateCSRankGift>): void {
  const { server, now } = actor;
  const own = standingOf(actor);
  const wanted = { sk_season: seasonAt(now).number, sk_rank: rank };
  const gifts = server.tables.row<s_cs_arena_award_item & { sk_season: number }>('s_cs_arena_award', wanted);
  const claimed = own.hasPrivilege ? Math.min(own.normalClaimed, own.privilegeClaimed) : own.normalClaimed;
  refuseUnless(gifts && rank === claimed + 1 && rank <= tierOf(actor), `the gifts of tier ${rank} are not the next`);
  const normal = own.normalClaimed < rank ? packageOf(server, gifts.sk_normal_gift) : [];
  const extra = own.hasPrivilege ? packageOf(server, gifts.sk_privilege_gift) : [];
  own.normalClaimed = Math.max(own.normalClaimed, rank);
  if (own.hasPrivilege) own.privilegeClaimed = rank;
  give(actor, [...normal, ...extra], GainGroup.itemCompose);
  tellStanding(actor);
  actor.send(wire.OnCSRankGiftRet, { ok: 1 });
}

/** When the season ends, who has never come to the arena in it gets no gift, although he has reached the first tier. */
function leftGifts(actor: Actor): Leftover[] {
  const { score, hasPrivilege, opponents, serial } = standingOf(actor);
  const isOver = seasonAt(actor.now + 1).serial !== serial;
  if (!isOver || !(score || hasPrivilege || opponents.length)) return [];
  const reached = tiersOf(actor.server).filter(({ sk_score_begin }) => sk_score_begin <= score);
  return [{ title: NAME, claims: reached.map(({ sk_id: rank }) => handOverGifts.bind(null, actor, { rank })) }];
}

function paySeason(server: GameServer): void {
  if (server.world.servers.some(hasScored))
    payPlaces(ranksAround(server), Ranking.csArena, 'Cross-server arena: season', seasonAt(server.now).number);
}
