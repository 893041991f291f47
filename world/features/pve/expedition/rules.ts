import { difficultyOf, EASY, EXPEDITION_RANKING, LAST_BOX, RANKS } from '#game/ui/pve/expedition/difficulties';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { CreateSacrifice, CreateUSEITEM_REQ, OnSacrificeRet } from '#wire/MsgCard2';
import * as wire from '#wire/MsgCommon';
import { CreateHireCard, CreateLoanCard, CreateQueryLoanCard, OnLoanCardRet, parseLoanCardList } from '#wire/MsgVD';
import { emptyFormation, formationHeroes } from '#world/features/formation/editor/rules';
import type { Actor } from '#world/game/Actor';
import { diceOf, pickSome } from '#world/game/dice';
import { answer, answerCase, answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { refuseFight } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf, give, packageOf, take } from '#world/game/goods';
import { type Leftover, leftovers } from '#world/game/leftovers';
import { rankings, rankPlayers } from '#world/game/rankings';
import { isResident } from '#world/game/residents';
import { presentSkill } from './content';
import { chooseSkill, fightOnRoad, mapRowsOf, match } from './fights';
import { journeys, loanRecord, newJourney, openRoad, opensAt, tellJourney, tellRoad, tellTeam } from './journey';
import { hire, lend, loansFor, revive, setOut } from './party';

/** A resident passes one more map a day for each two levels above the level of the expedition. */
const LEVELS_A_MAP = 2;

/** The expedition: two roads of fifteen maps for one party, whose wounds last. It starts again each day. */
export const rules = (): Feature => ({
  atLogin(session) {
    for (const road of Object.values(journeys.of(session.player).roads))
      Object.assign(road, { skills: road.skills.map(presentSkill), offer: road.offer.map(presentSkill) });
    tellJourney(session);
  },
  newDay(actor) {
    if (isResident(actor.player)) return;
    Object.assign(journeys.of(actor.player), newJourney());
    emptyFormation(actor, FormType.expedition);
    tellJourney(actor);
  },
  answers: [
    answer(wire.CreateMSExpeditionInfo, match),
    answer(CreateQueryLoanCard, (session) => {
      const loans = loansFor(session).map((loan) => loanRecord(session.server, loan));
      session.send(parseLoanCardList, loans);
    }),
    answerOk(CreateLoanCard, OnLoanCardRet, lend),
    answer(CreateHireCard, hire, tellTeam),
    answerOk(wire.CreateMSExpeditionSelCard, wire.OnMSExpeditionSelCardRet, setOut),
    answerOk(wire.CreateMSExpeditionSelSkill, wire.OnMSExpeditionSelSkillRet, chooseSkill),
    answer(wire.CreateMSExpeditionBattle, fightOnRoad, refuseFight),
    answerCase(CreateUSEITEM_REQ, 'itemType', Item.phoenixFeather, revive),
    answerOk(wire.CreateMSExpeditionBox, wire.OnMSExpeditionBoxRet, (session, { rank, mapId }) => openBox(session, rank, mapId, true)),
    ...RANKS.map((rank) =>
      answerCase(CreateSacrifice, 'buyType', difficultyOf(rank).priceType, (session, { buyType, param }) => {
        openBox(session, rank, param, false);
        session.send(OnSacrificeRet, { eType: buyType, rate: 1, suc: 1 });
      }),
    ),
  ],
  adds: [
    formationHeroes.add(FormType.expedition, ({ player }) =>
      Object.fromEntries(journeys.of(player).party.map((hero) => [hero.idCard, hero])),
    ),
    leftovers.add(leftBoxes),
    rankings.add(EXPEDITION_RANKING, ({ server }) => rankPlayers(server, mapsPassedBy)),
  ],
});

/** The number of maps that the player has passed today, on both roads together. */
function mapsPassedBy({ server, player }: Actor): number {
  if (isResident(player)) return Math.floor((attributeOf(player, Attr.teamLevel) - opensAt(server, EASY)) / LEVELS_A_MAP);
  return Object.values(journeys.of(player).roads).reduce((sum, { curMap }) => sum + curMap - 1, 0);
}

/** The last box can be opened once, and brings everything that it shows. Each other box brings one prize. */
function openBox(actor: Actor, rank: number, mapId: number, isLast: boolean): void {
  const { server, player } = actor;
  const road = openRoad(actor, rank);
  const boxes = boxesOf(server, rank);
  const index = boxes.findIndex(({ sk_map_id }) => sk_map_id === mapId);
  refuseUnless(index >= 0 && isLast === (index === LAST_BOX) && road.curMap > mapId, `he has reached no such box on map ${mapId}`);
  const { priceType, privilege } = difficultyOf(rank);
  const limit = isLast ? 1 : server.tables.privilege(privilege, attributeOf(player, Attr.growthVipLevel));
  const price = server.tables.price(priceType, road.bought[index]);
  refuseUnless(road.bought[index] < limit && price !== undefined, 'the box is bought out');
  take(actor, [{ itemType: Item.diamonds, amount: price }]);
  road.bought[index]++;
  tellRoad(actor, rank);
  const goods = packageOf(server, boxes[index].sk_last_package || boxes[index].sk_special_package);
  give(actor, isLast ? goods : pickSome(diceOf(actor, 'expedition boxes'), goods, 1), GainGroup.expeditionBox);
}

/** The boxes that the player could have opened today without paying. */
function leftBoxes(actor: Actor): Leftover[] {
  const { server, player } = actor;
  const claims = RANKS.filter((rank) => server.tables.price(difficultyOf(rank).priceType, 0) === 0).flatMap((rank) => {
    const { bought, curMap } = journeys.of(player).roads[rank];
    if (curMap === 1) return [];
    const closed = boxesOf(server, rank).flatMap(({ sk_map_id }, index) =>
      bought[index] || curMap <= sk_map_id ? [] : [{ sk_map_id, index }],
    );
    return closed.map(({ sk_map_id, index }) => openBox.bind(null, actor, rank, sk_map_id, index === LAST_BOX));
  });
  return [{ title: 'Expedition', claims }];
}

const boxesOf = (server: GameServer, rank: number) =>
  mapRowsOf(server, rank).filter((row) => row.sk_special_package || row.sk_last_package);
