import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import type { s_void_explore_item } from '#game/data/tables/s_void_explore';
import type { s_void_explore_lev_item } from '#game/data/tables/s_void_explore_lev';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { answer, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { give, joined, packageOf, take } from '#world/game/goods';
import { campOf, ownHero } from '#world/game/heroes';
import { sendMail } from '#world/game/mail';
import { playerPart } from '#world/game/parts';
import type { Session } from '#world/game/Session';
import { mapPassed } from '../progress/modes';
import { hasPassed } from '../progress/progress';
import { voidFloor } from '../voidTower/content';
import { beginDay, beginMission, drawOffer, emptyBoard, endMissions, type Mission } from '../voyage/board';

export const boards = playerPart('pve/voidVoyages', emptyBoard);

/** Voyages through the void, with one hero each. The floors of the void tower unlock them, and limit how good the offers can be. */
export const rules = (): Feature => ({
  upToDate: ({ player, server }) => void (boards.of(player).refreshesToday = server.tables.setting('VOID_FREE_TO_REFRESH')),
  atLogin(session) {
    tellOffer(session);
    tellMissions(session, boards.of(session.player).missions);
  },
  newDay(actor) {
    beginDay(boards.of(actor.player));
    tellOffer(actor);
  },
  answers: [
    answerOk(wire.CreateVoidVoyageRefreshReq, wire.OnVoidVoyageRefreshRet, refresh),
    answer(wire.CreateUserVoidDispatchCardReq, dispatch, (session) => session.send(wire.parseVoidDispatch, { result: 0 })),
    answer(wire.CreateUserVoidCompleteEventReq, complete, (session) => session.send(wire.parseVoidCompleteRet, { result: 0 })),
  ],
  adds: [mapPassed.on(onMapPassed)],
});

const eventsOf = ({ server }: Actor) => server.tables.rows<s_void_explore_item & { sk_id: number }>('s_void_explore');
const eventOf = (actor: Actor, eventID: number) => eventsOf(actor).find(({ sk_id }) => sk_id === eventID);

/** Undefined below the floor for the first level. */
const levelOf = (actor: Actor) =>
  actor.server.tables.rows<s_void_explore_lev_item>('s_void_explore_lev').findLast(({ sk_pass }) => hasPassed(actor, voidFloor(sk_pass)));

function onMapPassed(actor: Actor, map: s_sgmap_item): void {
  const level = levelOf(actor);
  if (!level || map.sk_id !== voidFloor(level.sk_pass)) return;
  sendMail(actor, {
    title: `Void voyage level ${level.sk_id}`,
    text: 'The void opens a little wider.',
    goods: packageOf(actor.server, level.sk_gift),
  });
  tellOffer(actor);
}

function tellOffer(actor: Actor): void {
  const board = boards.of(actor.player);
  const level = levelOf(actor);
  if (!level) return;
  const events = eventsOf(actor).filter(({ sk_quality }) => sk_quality <= level.sk_quality);
  if (!board.offer.length)
    drawOffer(
      actor,
      board,
      events.map(({ sk_id, sk_quality }) => [sk_id, 1 / sk_quality]),
    );
  const { offer: eventID, refreshesToday: mRefreshNum, completed: mCompleteCount, dispatchBits } = board;
  actor.send(wire.parseVoidEventList, { eventID, mRefreshNum, mCompleteCount, dispatchBits });
}

function tellMissions(actor: Actor, missions: readonly Mission[]): void {
  const records = missions.map(({ id, eventID, heroes, endsAt }) => ({
    id,
    eventID,
    quality: eventOf(actor, eventID)?.sk_quality ?? 0,
    arrCard: heroes[0],
    time: endsAt,
  }));
  actor.send(wire.parseVoidList, records);
}

function refresh(session: Session): void {
  const { tables } = session.server;
  const board = boards.of(session.player);
  refuseUnless(levelOf(session), 'void voyages are not open yet');
  if (board.refreshesToday++ >= tables.setting('VOID_FREE_TO_REFRESH'))
    take(session, [{ itemType: Item.diamonds, amount: tables.setting('VOID_REFRESH_SPEED_EMONEY') }]);
  board.offer = [];
  tellOffer(session);
}

function dispatch(session: Session, { pos, eventID, idCard }: RequestOf<typeof wire.CreateUserVoidDispatchCardReq>): void {
  const event = eventOf(session, eventID);
  const hero = ownHero(session, idCard);
  refuseUnless(event && (hero.u32Star ?? 0) >= event.sk_card_star, `hero ${idCard} is not fit for event ${eventID}`);
  refuseUnless(fitsCamp(campOf(session, hero), event.sk_card_camp), `hero ${idCard} is of the wrong camp`);
  take(session, [{ itemType: Item.voidCharts, amount: event.sk_info_num }]);
  tellMissions(session, [
    beginMission(session, boards.of(session.player), pos, { eventID, heroes: [idCard], endsAt: session.now + event.sk_run_time }),
  ]);
  tellOffer(session);
  session.send(wire.parseVoidDispatch, { result: 1 });
}

/** Light and dark count as the same camp. */
const fitsCamp = (camp: number, required: number) =>
  !required || camp === required || [camp, required].every((one) => one === 5 || one === 6);

function complete(session: Session, request: RequestOf<typeof wire.CreateUserVoidCompleteEventReq>): void {
  const { server } = session;
  const ended = endMissions(session, boards.of(session.player), request, (seconds) =>
    take(session, [{ itemType: Item.diamonds, amount: server.tables.setting('VOID_SPEED_COST_EMONEY') * Math.floor(seconds / 60) }]),
  );
  for (const { id } of ended) session.send(wire.parseVoidComplete, { id });
  give(
    session,
    joined(ended.flatMap(({ eventID }) => packageOf(server, eventOf(session, eventID)?.sk_package_id ?? 0))),
    GainGroup.itemUse,
  );
  session.send(wire.parseVoidCompleteRet, { result: 1 });
}
