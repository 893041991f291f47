import type { s_getway_detail_item } from '#game/data/tables/s_getway_detail';
import { LeagueRight } from '#game/data/tables/s_league_authority';
import { E_GOODS_UNLOCK_TYPE } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { QueryLeagueActPoint } from '#wire/MsgT7VQ2';
import * as wire from '#wire/MsgVD';
import { heroLevelCaps } from '#world/features/hero/main/raising';
import { isReadable } from '#world/features/hub/role/rules';
import { lockValues } from '#world/features/shop/goods/Shop';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { nextTimeOfDay, weekdayOf } from '#world/game/calendar';
import { answer, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf, take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { isOnline, isResident } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import * as family from './league';
import { earn, enrol, isMember, league, memberArrived, membership, ownMembership } from './league';
import { jobOf, medalOf, rungOf } from './standing';
import { addPoints, playingMembers, standingOf, tellLeague, tellMember } from './telling';

/** The level cap for heroes of a player without a family. */
const LOWEST_CAP = 100;
const LONG_TIME_POINTS_A_DAY = 5;

/** The points that a resident earns for the family each day. */
const diligence = playerPart('family/diligence', () => ({ pointsADay: 0 }));

/** Each server has one family, which all residents have joined. Its level and its stage depend on the server's age. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) => beOldMember(actor, LONG_TIME_POINTS_A_DAY),
  resident(actor, strength) {
    beOldMember(actor, (diligence.of(actor.player).pointsADay = 10 + Math.round(30 * strength)));
  },
  afterLogin: (session) => greet(session.server, [session].filter(isMember)),
  newDay(actor) {
    if (!isMember(actor)) return;
    Object.assign(membership.of(actor.player), { prayer: 0, hallBoxes: 0, taken: [] }).points.today = 0;
    if (weekdayOf(actor.now) === 1) membership.of(actor.player).points.week = 0;
    if (isResident(actor.player)) earn(actor, diligence.of(actor.player).pointsADay);
  },
  // One second after midnight, when the new day has begun for everybody.
  schedule: [{ next: (after) => nextTimeOfDay(after - 1, 0) + 1, run: (server) => greet(server, playingMembers(server)) }],
  adds: [
    heroLevelCaps.add((actor) => (isMember(actor) && family.levelRowOf(actor.server)?.sk_card_lev) || LOWEST_CAP),
    lockValues.add(E_GOODS_UNLOCK_TYPE.GOODS_UNLOCK_TYPE_LEAGUE_LEV, (actor) => (isMember(actor) ? family.leagueLevel(actor.server) : 0)),
    lockValues.add(E_GOODS_UNLOCK_TYPE.GOODS_UNLOCK_TYPE_MEDAL_LEV, medalOf),
  ],
  answers: [
    answer(wire.CreateLeagueJoinReq, join),
    answer(wire.CreateQueryLeagueInfo, tellHimOfLeague),
    answer(QueryLeagueActPoint, tellHimOfLeague),
    answer(wire.CreateQueryLeagueMember, listMembers),
    answerOk(wire.CreateLeagueChangeAnnounceReq, wire.OnLeagueChangeAnnounceRet, announce),
    answerOk(wire.CreateLeagueChangeNameReq, wire.OnLeagueChangeNameRet, rename),
  ],
  commands: { familypoints: addPoints },
});

/** Lets a player join as if he had earned this number of points on every day of the server. */
function beOldMember(actor: Actor, pointsADay: number): void {
  const { server, player, now } = actor;
  const { points, stagePoints } = membership.of(player);
  const days = family.serverDay(server);
  enrol(actor);
  Object.assign(points, { today: pointsADay, week: pointsADay * Math.min(days, weekdayOf(now)), total: pointsADay * days });
  for (let day = 1; day <= days; day++) {
    const stage = family.stageOn(server, day);
    stagePoints[stage] = (stagePoints[stage] ?? 0) + pointsADay;
  }
}

const tellHimOfLeague = (actor: Actor) => tellLeague(actor.server, [actor].filter(isMember));

/** Sends members what the client does not request. What they share is worked out only once. */
function greet(server: GameServer, members: Actor[]): void {
  for (const member of members) tellMember(member);
  tellLeague(server, members);
  for (const member of members) memberArrived.raise(member);
}

function join(session: Session): void {
  const opensAt = session.server.tables.row<s_getway_detail_item>('s_getway_detail', { sk_id: Func.league })?.sk_open_lev ?? 0;
  refuseUnless(attributeOf(session.player, Attr.teamLevel) >= opensAt, 'his level is too low for a family');
  enrol(session);
  greet(session.server, [session]);
}

/** Lists the members by rung, and those without one by points. */
function listMembers(session: Session, { first, last }: RequestOf<typeof wire.CreateQueryLeagueMember>): void {
  ownMembership(session);
  const place = (member: Actor) => rungOf(member) || Number.MAX_SAFE_INTEGER;
  const total = ({ player }: Actor) => membership.of(player).points.total;
  const ordered = family.membersOf(session.server).sort((a, b) => place(a) - place(b) || total(b) - total(a));
  const page = ordered.slice(first, last + 1).map((member, i) => {
    const look = appearanceOf(member);
    return {
      ...{ pos: first + i, idUser: look.id, name: look.name, vip: look.vipLevel, growthVip: look.growthVip, lev: look.level },
      ...{ nLookface: look.lookFace, nFacadeCardType: look.cardType, FacadeCardStar: look.cardStar, u32NameFrame: look.nameFrame },
      ...{ nBattlePower: look.battlePower, nJob: jobOf(member), online: isOnline(member), ...standingOf(member) },
    };
  });
  session.send(wire.parseLeagueMemberInfo, page);
}

function checkRight(actor: Actor, sk_right: LeagueRight): void {
  const row = actor.server.tables.row<Record<string, number>>('s_league_authority', { sk_right, sk_job: jobOf(actor) });
  refuseUnless(isMember(actor) && row?.sk_allow, `his job lacks the right ${sk_right}`);
}

function announce(session: Session, { announce: text }: RequestOf<typeof wire.CreateLeagueChangeAnnounceReq>): void {
  const { server } = session;
  checkRight(session, LeagueRight.announce);
  refuseUnless(text && text.length <= server.tables.setting('LEAGUE_ANNOUCE_CHARS'), 'the announcement is empty or too long');
  league.of(server).announcement = text;
  tellLeague(server);
}

function rename(session: Session, { name }: RequestOf<typeof wire.CreateLeagueChangeNameReq>): void {
  const { server } = session;
  checkRight(session, LeagueRight.rename);
  refuseUnless(isReadable(name) && name !== league.of(server).name, 'that is no new name');
  take(session, [{ itemType: Item.diamonds, amount: server.tables.setting('LEAGUE_CHANGE_NAME_COST') }]);
  league.of(server).name = name;
  tellLeague(server);
}
