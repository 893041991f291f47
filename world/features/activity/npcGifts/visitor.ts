/** The gift bearer. Each hour he comes to another place in the city. All players of a server share his gifts. */
import { HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { parseNpcGiftInfo } from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { addToAttribute, attributeOf, give, packageOf } from '#world/game/goods';
import { realmPart } from '#world/game/parts';
import { isRunning, POPUP } from '../frame/server';
import { LEVEL, VISITOR } from './activities';
import { PLACES, VISITOR_GIFT } from './content';

const visits = realmPart('activity/giftBearer', () => ({ round: 0, given: 0 }));

function visitAt(server: GameServer) {
  const [visit, round] = [visits.of(server), Math.floor(server.now / HOUR_S)];
  return visit.round === round ? visit : Object.assign(visit, { round, given: 0 });
}

const isVisited = (actor: Actor): boolean => attributeOf(actor.player, Attr.teamLevel) >= LEVEL && isRunning(actor, VISITOR);

export function tellVisitor(actor: Actor): void {
  const { round, given } = visitAt(actor.server);
  const u32NpcId = isVisited(actor) ? 1 + (round % PLACES) : 0;
  actor.send(parseNpcGiftInfo, { u32NpcId, u32RecvNum: given, u32Round: round, nLastGenerateTime: round * HOUR_S });
}

export function takeGift(actor: Actor): void {
  const { server, player } = actor;
  const visit = visitAt(server);
  refuseUnless(isVisited(actor), 'no gift bearer is there');
  refuseUnless(visit.given < server.tables.setting('NPC_ONE_GIFT_NUM'), 'the gift bearer has nothing left');
  refuseUnless(attributeOf(player, Attr.npcGiftsTaken) < server.tables.setting('NPC_PERSON_DAY_NUM'), 'no more gifts today');
  addToAttribute(actor, Attr.npcGiftsTaken);
  give(actor, packageOf(server, VISITOR_GIFT), POPUP);
  visit.given++;
  for (const session of server.playing) tellVisitor(session);
}
