import type { s_league_boss_item } from '#game/data/tables/s_league_boss';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { secondsOfDay } from '#game/data/timeOfDay';
import { FamilyAttempts } from '#game/ui/family/attempts/attempts';
import { bossRewardType } from '#game/ui/family/boss/leagueBossRules';
import { DAY_S } from '#platform/time/durations';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgVD';
import { Ranking } from '#wire/Ranking';
import { fightWornBoss, fullHpOf, residentsBlow, toughGuard } from '#world/features/guild/boss/lastingHp';
import { answerBuying, mapModes } from '#world/features/pve/progress/modes';
import { mapsOfMode } from '#world/features/pve/progress/progress';
import { payPlaces } from '#world/features/pvp/rankings/payPlaces';
import type { Actor } from '#world/game/Actor';
import { startOfWeek } from '#world/game/calendar';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { give, packageOf } from '#world/game/goods';
import { mapGuards } from '#world/game/guards';
import { sendMail } from '#world/game/mail';
import { answerAward, answerBattle, mapOf } from '#world/game/mapModes';
import { realmPart } from '#world/game/parts';
import { type RankedPlayer, rankings, rankPlayers } from '#world/game/rankings';
import { isResident, residentsOf } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import type { Appointment } from '#world/game/schedule';
import { membersOf, sumOverMembers } from '../league/league';
import { playingMembers } from '../league/telling';
import { checkTry, modeWithTries, spendTry } from '../league/together';
import { GRADE } from './content';

interface Hunt {
  /** The Monday on which its week began. */
  readonly since: number;
  /** The HP of each boss that has opened, and the damage by member. */
  readonly bosses: { hp: number; readonly dealt: Record<number, number> }[];
}

const BOSS = MapType.leagueBoss;
const RANKED_BOSSES = [0, 1, 2, 3, 4, 5];
const TOUGH = 60;
const RESIDENTS_SHARE = 0.003;

const hunts = realmPart('family/boss', (): { current?: Hunt } => ({}));

const endOfWeek = (server: GameServer, time: number) =>
  startOfWeek(time) + 6 * DAY_S + secondsOfDay(server.tables.setting('LEAGUE_BOSS_END_TIME'));

const sundayEvening: Appointment = {
  next: (after, server) => endOfWeek(server, after) + (endOfWeek(server, after) > after ? 0 : 7 * DAY_S),
  run: payRankings,
};

/** The family's bosses of the week. The next one opens when the one before is dead and the family has enough points. */
export function rules(): Feature {
  const mode = modeWithTries(FamilyAttempts.boss);
  return {
    answers: [
      answer(wire.CreateLeagueBossReq, tellBoss),
      answerBuying(mode),
      answerBattle(BOSS, attack),
      answerAward(BOSS, (session, { mapId }) => {
        const goods = packageOf(session.server, mapOf(session.server, mapId)?.sk_activity_gift ?? 0);
        give(session, goods);
        return goods;
      }),
    ],
    adds: [
      mapModes.add(mode),
      mapGuards.add(BOSS, (server, map) => toughGuard(server, map, TOUGH)),
      ...RANKED_BOSSES.map((n) => rankings.add(Ranking.leagueBoss + n, ({ server }) => ranksOn(server, n))),
    ],
    schedule: [sundayEvening],
  };
}

/** This week's hunt. If the next boss can open, it does, and the residents deal their damage at that moment. */
export function huntOfWeek(server: GameServer): Hunt {
  const state = hunts.of(server);
  if (state.current?.since !== startOfWeek(server.now)) state.current = { since: startOfWeek(server.now), bosses: [] };
  const { bosses } = state.current;
  const next = mapsOfMode(server, BOSS)[bosses.length];
  if (next && !bosses.at(-1)?.hp && sumOverMembers(server, ({ points }) => points.week) >= pointsFor(server, next)) {
    const blows = residentsOf(server).map((resident) => [resident.player.id, residentsBlow(resident, next, RESIDENTS_SHARE)] as const);
    bosses.push({ hp: blows.reduce((hp, [, blow]) => hp - blow, fullHpOf(server, next)), dealt: Object.fromEntries(blows) });
  }
  return state.current;
}

const pointsFor = ({ tables }: GameServer, { sk_id }: s_sgmap_item) =>
  tables.row<s_league_boss_item & { sk_id: number }>('s_league_boss', { sk_id })?.sk_week_point ?? 0;

/** The boss that was opened last, and his map. */
function reachedBoss(server: GameServer) {
  const { bosses } = huntOfWeek(server);
  return { boss: bosses[bosses.length - 1], map: mapsOfMode(server, BOSS)[bosses.length - 1] };
}

function ranksOn(server: GameServer, n: number): RankedPlayer[] {
  const dealt = huntOfWeek(server).bosses[n]?.dealt ?? {};
  return rankPlayers(server, ({ player }) => dealt[player.id] ?? 0).map((rank) => ({ ...rank, shown: { extData: rank.value } }));
}

export function tellBoss(actor: Actor): void {
  const { boss, map } = reachedBoss(actor.server);
  actor.send(wire.LeagueBossInfo, {
    mapId: map.sk_id,
    curHp: boss.hp,
    maxHp: fullHpOf(actor.server, map),
    IsDeath: !boss.hp,
    bossGrade: GRADE,
  });
}

/** If the boss is dead, he has full HP for this fight. It brings its reward, but does not count for the rankings. */
function attack(session: Session, asked: s_sgmap_item): void {
  const { server, player, now } = session;
  checkTry(session, BOSS);
  const { boss, map } = reachedBoss(server);
  refuseUnless(now < endOfWeek(server, now), "the week's fights are over");
  refuseUnless(asked === map, `${asked.sk_id} is not the family's boss`);
  const { won, dealt } = fightWornBoss(session, map, boss.hp || fullHpOf(server, map));
  if (boss.hp) {
    boss.dealt[player.id] = (boss.dealt[player.id] ?? 0) + dealt;
    boss.hp = won ? 0 : Math.max(1, boss.hp - dealt);
    if (won) payHunters(server, map, boss.dealt);
  }
  spendTry(session, BOSS);
  playingMembers(server).forEach(tellBoss);
}

function payHunters(server: GameServer, map: s_sgmap_item, dealt: Record<number, number>): void {
  const mail = {
    title: `${map.sk_nickname} has fallen`,
    text: 'You have had your part in it.',
    goods: packageOf(server, map.sk_boss_gift),
  };
  for (const member of membersOf(server)) if (member.player.id in dealt && !isResident(member.player)) sendMail(member, mail);
}

function payRankings(server: GameServer): void {
  const { current } = hunts.of(server);
  if (current?.since !== startOfWeek(server.now)) return;
  for (const n of current.bosses.keys())
    payPlaces(ranksOn(server, n), bossRewardType(GRADE, Ranking.leagueBoss + n), `Family boss ${n + 1}: your place`);
}
