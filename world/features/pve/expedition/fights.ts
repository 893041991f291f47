/** The opponents on a road, the fights against them, and the skills for each map. */

import type { s_ms_expedition_item } from '#game/data/tables/s_ms_expedition';
import { EASY, HARD, MAX_MS_EXPEDITION_MAP_NUM } from '#game/ui/pve/expedition/difficulties';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import type * as wire from '#wire/MsgCommon';
import { Ranking } from '#wire/Ranking';
import type { LineUp } from '#world/battle/rules';
import { addRecord } from '#world/features/pvp/arena/records';
import type { Actor } from '#world/game/Actor';
import { diceOf, pickSome } from '#world/game/dice';
import { type RequestOf, refuseUnless } from '#world/game/Feature';
import { fight } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf } from '#world/game/goods';
import { lineUpOf } from '#world/game/lineUps';
import { residentsOf } from '#world/game/residents';
import { robotIds } from '#world/game/robots';
import type { Session } from '#world/game/Session';
import { SKILLS } from './content';
import { journeys, openRoad, type Road, sideOf, tellRoad } from './journey';

/** The power of the first and of the last opponent, as parts of the player's power. */
const STRENGTH: Readonly<Record<number, readonly [number, number]>> = { [EASY]: [0.1, 0.6], [HARD]: [0.4, 1] };
const GOLD_A_MAP = 1000;

/** Finds the opponents. On the first map it is a robot, on each other map the robot or resident whose power fits best. */
export function match(session: Session, { rank }: RequestOf<typeof wire.CreateMSExpeditionInfo>): void {
  const { server, player, now } = session;
  const road = openRoad(session, rank);
  if (!road.matchedAt) {
    const [first, last] = STRENGTH[rank].map((part) => part * attributeOf(player, Attr.battlePower));
    const ids = [...robotIds, ...residentsOf(server).map((resident) => resident.player.id)];
    const powers = new Map(ids.map((id) => [id, sideOf(server, id)?.power ?? 0]));
    for (let n = 0; n < MAX_MS_EXPEDITION_MAP_NUM; n++) {
      const miss = (id: number) => Math.abs((powers.get(id) ?? 0) - first - ((last - first) * n) / (MAX_MS_EXPEDITION_MAP_NUM - 1));
      const free = (n ? ids : robotIds).filter((id) => !road.opponents.includes(id));
      road.opponents.push(free.reduce((best, id) => (miss(id) < miss(best) ? id : best)));
    }
    road.opponents.sort((a, b) => (powers.get(a) ?? 0) - (powers.get(b) ?? 0));
    road.matchedAt = now;
  }
  tellRoad(session, rank);
}

export function fightOnRoad(session: Session, { mapId, rank }: RequestOf<typeof wire.CreateMSExpeditionBattle>): void {
  const { server, player } = session;
  const [journey, road] = [journeys.of(player), openRoad(session, rank)];
  const idTarget = road.opponents[mapId - 1];
  const right = mapId === road.curMap && idTarget && sideOf(server, idTarget);
  refuseUnless(right, `nobody waits for him on map ${mapId}`);
  refuseUnless(!road.offer.length, 'a skill has to be chosen first');
  const prize = [{ itemType: Item.gold, amount: GOLD_A_MAP * mapId * rank }];
  const { won, health, idReport } = fight(session, { idTarget, topType: Ranking.expedition }, [{ left: ownSide(session, road), right }], {
    health: { left: journey.health, right: road.health },
    keep: true,
    mapType: MapType.expedition,
    prize,
  });
  journey.health = { ...journey.health, ...health.left };
  road.health = won ? {} : health.right;
  if (won) advance(session, road, rank);
  const sides = { atker: player.id, defender: idTarget, atkwin: Number(won), other_name: right.name, other_lookface: right.lookFace };
  addRecord(session, Ranking.expedition, server.actorOf(idTarget) ?? idTarget, {
    ...sides,
    reportId: idReport,
    i32Exp: rank,
    i32Money: mapId,
  });
  tellRoad(session, rank);
}

export function chooseSkill(session: Session, { rank, index }: RequestOf<typeof wire.CreateMSExpeditionSelSkill>): void {
  const road = openRoad(session, rank);
  refuseUnless(road.offer[index], `no skill ${index} is on offer`);
  road.skills[road.curMap - 1] = road.offer[index];
  road.offer = [];
  tellRoad(session, rank);
}

export const mapRowsOf = ({ tables }: GameServer, rank: number): s_ms_expedition_item[] =>
  tables.rows<s_ms_expedition_item>('s_ms_expedition').filter(({ sk_rank }) => sk_rank === rank);

/** Goes to the next map. It offers one skill from each of its groups. */
function advance(actor: Actor, road: Road, rank: number): void {
  road.curMap++;
  const next = mapRowsOf(actor.server, rank).find(({ sk_map_id }) => sk_map_id === road.curMap);
  const dice = diceOf(actor, 'expedition skills');
  const groups = [next?.sk_group1, next?.sk_group2, next?.sk_group3].map((named) => SKILLS.filter(({ group }) => group === named));
  road.offer = groups.flatMap((skills) => pickSome(dice, skills, 1)).map(({ id }) => id);
}

/** The copies of the player's heroes in the positions of his formation, with the skills that he has gained. */
function ownSide(actor: Actor, { skills }: Road): LineUp {
  const { server, player } = actor;
  const [journey, form] = [journeys.of(player), player.formations[FormType.expedition]];
  refuseUnless(form, 'he has lined up nobody');
  journey.eudemons ??= [...form.posEudemon];
  const gained = skills.flatMap((skill) => SKILLS.filter(({ id }) => id === skill));
  const party = journey.party.map((hero) => {
    const ownCamp = server.tables.row('s_card', { sk_id: hero.idCardType })?.sk_camp;
    const percent = gained.reduce((sum, { camp, attack }) => sum + (!camp || camp === ownCamp ? attack : 0), 100);
    return [hero.idCard, { ...hero, nAtk: Math.ceil(((hero.nAtk ?? 1) * percent) / 100) }];
  });
  return lineUpOf(actor, { ...form, posEudemon: journey.eudemons }, Object.fromEntries(party));
}
