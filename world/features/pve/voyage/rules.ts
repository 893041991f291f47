import type { s_voyage_lev_item } from '#game/data/tables/s_voyage_lev';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { satisfiesCamp } from '#game/ui/pve/voyage/crew';
import { RefreshKind, speedUpCost } from '#game/ui/pve/voyage/voyageRules';
import { HOUR_S } from '#platform/time/durations';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import * as wire from '#wire/Msgh5new';
import { UserData } from '#wire/UserData';
import { advanceAct, runOf } from '#world/features/activity/frame/server';
import { VOYAGERS } from '#world/features/activity/rankings/activities';
import { cardBought, ownsCard } from '#world/features/shop/vip/cards';
import type { Actor } from '#world/game/Actor';
import { answer, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeChanged, attributeOf, canPay, give, joined, packageOf, take } from '#world/game/goods';
import { campOf, ownHero } from '#world/game/heroes';
import { sendMail } from '#world/game/mail';
import { playerPart } from '#world/game/parts';
import { isResident } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { teamOf } from '../../formation/editor/team';
import { nextPrice } from '../progress/prices';
import { beginDay, beginMission, drawOffer, emptyBoard, endMissions, type Mission } from './board';
import type { VoyageEventRow } from './content';

/** Each card doubles the chance of events with at least this quality. */
const LUCK_FROM = {
  [LocalAct.voyageAdvanceCard]: 3,
  [LocalAct.voyageSuperCard]: 4,
  [LocalAct.voyageEpicCard]: 5,
  [LocalAct.voyageLegendCard]: 7,
  [LocalAct.voyageUltimateCard]: 9,
};

export const boards = playerPart('pve/voyages', emptyBoard);

/** Voyages. Up to three heroes leave for some hours and bring a reward. The team level limits how good the offers can be. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) =>
    give(actor, [
      { itemType: Item.information, amount: 600 },
      { itemType: Item.harbourTicket, amount: 2 },
      { itemType: Item.bottledWind, amount: 1 },
    ]),
  upToDate(actor) {
    const { userData } = actor.player;
    Object.assign(userData, { [UserData.voyageLevelSeen]: levelOf(actor)?.sk_id ?? 0, [UserData.voyageLevel10Seen]: 1 });
    drawEvents(actor);
    sendOthers(actor, actor.now + 2 * HOUR_S);
  },
  atLogin(session) {
    tellOffer(session);
    tellMissions(session, boards.of(session.player).missions);
  },
  newDay(actor) {
    beginDay(boards.of(actor.player));
    tellOffer(actor);
  },
  answers: [
    answerOk(wire.CreateVoyageRefresh, wire.OnVoyageRefreshRet, refresh),
    answer(wire.CreateVoyageDispatch, dispatch, (session) => session.send(wire.parseVoyageDispatch, { result: 0 })),
    answer(wire.CreateVoyageComplete, complete, (session) => session.send(wire.parseVoyageCompleteRet, { result: 0 })),
  ],
  adds: [
    cardBought.on(tellOffer),
    attributeChanged.on((actor, id, level, before) => id === Attr.teamLevel && onTeamLevel(actor, level, before)),
  ],
});

const eventsOf = ({ server }: Actor) => server.tables.rows<VoyageEventRow>('s_voyage_need');
const eventOf = (actor: Actor, eventID: number) => eventsOf(actor).find(({ sk_voyage_eventid }) => sk_voyage_eventid === eventID);
const levelsOf = ({ server }: Actor) => server.tables.rows<s_voyage_lev_item & { sk_id: number }>('s_voyage_lev');
const levelOf = (actor: Actor) => levelsOf(actor).findLast(({ sk_team_lev }) => sk_team_lev <= attributeOf(actor.player, Attr.teamLevel));

function onTeamLevel(actor: Actor, level: number, before: number): void {
  const reached = levelsOf(actor).filter(({ sk_team_lev }) => before < sk_team_lev && sk_team_lev <= level);
  if (!reached.length || !actor.server.sessionOf(actor.player)) return;
  for (const { sk_id, sk_gift } of reached)
    sendMail(actor, {
      title: `Voyage level ${sk_id}`,
      text: 'Farther shores are open to you now.',
      goods: packageOf(actor.server, sk_gift),
    });
  tellOffer(actor);
}

function drawEvents(actor: Actor): void {
  const best = levelOf(actor)?.sk_limit_quality ?? 0;
  const luck = (quality: number) =>
    Object.entries(LUCK_FROM).filter(([card, from]) => quality >= from && ownsCard(actor, Number(card))).length;
  const events = eventsOf(actor).filter(({ sk_quality }) => sk_quality <= best);
  drawOffer(
    actor,
    boards.of(actor.player),
    events.map(({ sk_voyage_eventid, sk_quality }) => [sk_voyage_eventid, 2 ** luck(sk_quality) / sk_quality]),
  );
}

/** Sends heroes who are not in the team on the first voyage, which ends at this time. */
function sendOthers(actor: Actor, endsAt: number): void {
  const board = boards.of(actor.player);
  const [eventID] = board.offer;
  const event = eventOf(actor, eventID);
  const team = teamOf(actor);
  const others = Object.values(actor.player.heroes).filter((hero) => !team.includes(hero));
  const crew = [event?.sk_camp1, event?.sk_camp2, event?.sk_camp3].flatMap((camp) => {
    const fit = others.findIndex((hero) => camp && satisfiesCamp(campOf(actor, hero), camp));
    return fit < 0 ? [] : others.splice(fit, 1);
  });
  beginMission(actor, board, 0, { eventID, heroes: crew.map(({ idCard }) => idCard), endsAt });
}

function tellOffer(actor: Actor): void {
  const board = boards.of(actor.player);
  const level = levelOf(actor);
  if (!level || isResident(actor.player)) return;
  if (!board.offer.length) drawEvents(actor);
  const owns = (card: number) => Number(ownsCard(actor, card));
  actor.send(wire.parseVoyageEventList, {
    eventID: board.offer,
    mVoyageLev: level.sk_id,
    dispatchBits: board.dispatchBits,
    mAdvanceEndTime: owns(LocalAct.voyageAdvanceCard),
    mSuperEndTime: owns(LocalAct.voyageSuperCard),
    mRefreshNum: board.refreshesToday,
    mBuyNum: board.boughtToday,
    mEpicRefreshPrivilege: owns(LocalAct.voyageEpicCard),
    mLegendRefreshPrivilege: owns(LocalAct.voyageLegendCard),
    mUltimateRefreshPrivilege: owns(LocalAct.voyageUltimateCard),
    mCompleteCount: board.completed,
  });
}

function tellMissions(actor: Actor, missions: readonly Mission[]): void {
  const records = missions.map(({ id, eventID, heroes, endsAt }) => ({
    id,
    eventID,
    arrCard: [...heroes],
    time: endsAt - (eventOf(actor, eventID)?.sk_run_time ?? 0),
  }));
  actor.send(wire.parseVoyageList, records);
}

function refresh(session: Session, { kind }: { kind: number }): void {
  const { server } = session;
  const board = boards.of(session.player);
  if (kind === RefreshKind.diamonds) take(session, [{ itemType: Item.diamonds, amount: nextPrice(server, kind, board.boughtToday++) }]);
  else if (board.refreshesToday >= server.tables.setting('VOYAGE_PRIVILEGE_FREE_NUM'))
    take(session, [{ itemType: Item.harbourTicket, amount: 1 }]);
  board.refreshesToday++;
  drawEvents(session);
  tellOffer(session);
}

function dispatch(session: Session, { pos, eventID, idCard }: RequestOf<typeof wire.CreateVoyageDispatch>): void {
  const event = eventOf(session, eventID);
  refuseUnless(event, `no event ${eventID}`);
  const camps = [event.sk_camp1, event.sk_camp2, event.sk_camp3].filter(Boolean);
  const crew = camps.map((_, n) => ownHero(session, idCard[n]));
  refuseUnless(
    crew.every((hero, n) => satisfiesCamp(campOf(session, hero), camps[n])),
    'a hero is of the wrong camp',
  );
  refuseUnless(crew.filter(({ u32Star = 0 }) => u32Star >= event.sk_star).length >= event.sk_num, 'the heroes have too few stars');
  take(session, [{ itemType: Item.information, amount: event.sk_info_value }]);
  const heroes = idCard.slice(0, camps.length);
  tellMissions(session, [
    beginMission(session, boards.of(session.player), pos, { eventID, heroes, endsAt: session.now + event.sk_run_time }),
  ]);
  tellOffer(session);
  session.send(wire.parseVoyageDispatch, { result: 1 });
}

/** The part of the price for ending a voyage early that the player has to pay. During the voyage week it is lower. */
function priceShareOf(actor: Actor): number {
  const week = runOf(actor, Act.voyageWeek);
  return week ? (week.activity.params?.[2] ?? 0) / 10_000 : 1;
}

function complete(session: Session, request: RequestOf<typeof wire.CreateVoyageComplete>): void {
  const { server } = session;
  const ended = endMissions(session, boards.of(session.player), request, (seconds) => {
    const item = [{ itemType: Item.bottledWind, amount: 1 }];
    const amount = speedUpCost(seconds, server.tables.setting('SPEED_COMPLETE_TASK_NUM'), priceShareOf(session));
    take(session, canPay(session, item) ? item : [{ itemType: Item.diamonds, amount }]);
  });
  for (const { id } of ended) session.send(wire.parseVoyageComplete, { id });
  const events = ended.flatMap(({ eventID }) => eventOf(session, eventID) ?? []);
  for (const { sk_quality } of events) advanceAct(session, VOYAGERS, ZX_GLOBAL.VoyageShowData[sk_quality].point);
  give(session, joined(events.flatMap(({ sk_package_id }) => packageOf(server, sk_package_id))), GainGroup.itemUse);
  session.send(wire.parseVoyageCompleteRet, { result: 1 });
}
