import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { FamilyAttempts } from '#game/ui/family/attempts/attempts';
import { buffOf } from '#game/ui/family/mapBattle/passes';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgVD';
import { strengthened } from '#world/battle/health';
import { fightWornBoss, fullHpOf, toughGuard } from '#world/features/guild/boss/lastingHp';
import { answerBuying, mapModes } from '#world/features/pve/progress/modes';
import { mapsOfMode } from '#world/features/pve/progress/progress';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { give, packageOf } from '#world/game/goods';
import { mapGuards } from '#world/game/guards';
import { lineUpOf } from '#world/game/lineUps';
import { sendMail } from '#world/game/mail';
import { answerAward, answerBattle, mapOf } from '#world/game/mapModes';
import { realmPart } from '#world/game/parts';
import { residentsOf } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { serverDay } from '../league/league';
import { playingMembers } from '../league/telling';
import { checkTry, modeWithTries, spendTry } from '../league/together';

const CAMPAIGN = MapType.leagueBattle;
const TOUGH = 15;
/** Before any player comes, the residents pass a map every 20 days, up to the third. */
const [DAYS_A_MAP, RESIDENTS_MAPS] = [20, 3];

export const campaign = realmPart(
  'family/campaign',
  () => ({
    /** The number of monsters that were killed. After the last map the campaign begins again. */
    felled: 0,
    /** The damage that the current monster has taken. */
    wounds: 0,
    /** The ids of the first victors, by map. */
    firstVictors: {} as Record<number, number>,
  }),
  (state, server) => {
    state.felled = Math.min(RESIDENTS_MAPS, Math.floor(serverDay(server) / DAYS_A_MAP));
    for (const [n, map] of mapsOfMode(server, CAMPAIGN).slice(0, state.felled).entries())
      state.firstVictors[map.sk_id] = residentsOf(server).at(-1 - n)?.player.id ?? 0;
  },
);

/** The family's campaign: one monster at a time, which keeps its wounds. Each round through all maps makes heroes hit harder. */
export function rules(): Feature {
  const mode = modeWithTries(FamilyAttempts.mapBattle);
  return {
    answers: [
      answer(wire.CreateQueryLeagueMap, tellMap),
      answer(wire.CreateQueryLeagueMapPass, tellPasses),
      answerBuying(mode),
      answerBattle(CAMPAIGN, attack),
      answerAward(CAMPAIGN, (session, { mapId, won }) => {
        const map = mapOf(session.server, mapId);
        const goods = [map?.sk_fighting_gift, won && map?.sk_boss_gift].flatMap((gift) => packageOf(session.server, gift || 0));
        give(session, goods);
        return goods;
      }),
    ],
    adds: [mapModes.add(mode), mapGuards.add(CAMPAIGN, (server, map) => toughGuard(server, map, TOUGH))],
  };
}

export function currentMap(server: GameServer): s_sgmap_item {
  const maps = mapsOfMode(server, CAMPAIGN);
  return maps[campaign.of(server).felled % maps.length];
}

function passesOf(server: GameServer, map: s_sgmap_item): number {
  const maps = mapsOfMode(server, CAMPAIGN);
  return Math.ceil((campaign.of(server).felled - maps.indexOf(map)) / maps.length);
}

export function tellMap(actor: Actor): void {
  const map = currentMap(actor.server);
  const nMaxHP = fullHpOf(actor.server, map);
  actor.send(wire.LeagueMapInfo, {
    nMapId: map.sk_id,
    nCardType: map.sk_lookface,
    nMaxHP,
    nCurHP: nMaxHP - campaign.of(actor.server).wounds,
  });
}

function tellPasses(actor: Actor, { firstMap, lastMap }: RequestOf<typeof wire.CreateQueryLeagueMapPass>): void {
  const { server } = actor;
  const asked = mapsOfMode(server, CAMPAIGN).filter(({ sk_id }) => firstMap <= sk_id && sk_id <= lastMap);
  const passes = asked.flatMap((map) => {
    const victor = server.actorOf(campaign.of(server).firstVictors[map.sk_id] ?? 0);
    if (!victor) return [];
    const { id, name, lookFace, level, vipLevel, growthVip, battlePower } = appearanceOf(victor);
    const look = { idUser: id, szName: name, nLookface: lookFace, u16Lev: level, u8Vip: vipLevel, growthVip, nBattlePower: battlePower };
    return { mapId: map.sk_id, nPassNum: passesOf(server, map), ...look };
  });
  actor.send(wire.LeagueMapPassInfo, passes);
}

function attack(session: Session, map: s_sgmap_item): void {
  const { server } = session;
  const state = campaign.of(server);
  checkTry(session, CAMPAIGN);
  refuseUnless(map === currentMap(server), `${map.sk_id} is not the family's map`);
  const heroes = strengthened(lineUpOf(session, FormType.main), { attack: 1 + buffOf(passesOf(server, map)) / 100 });
  const { won, dealt } = fightWornBoss(session, map, fullHpOf(server, map) - state.wounds, heroes);
  if (won) fell(session, map);
  else state.wounds = Math.min(state.wounds + dealt, fullHpOf(server, map) - 1);
  for (const member of playingMembers(server)) {
    tellMap(member);
    if (won) tellPasses(member, { firstMap: map.sk_id, lastMap: map.sk_id + 1 });
  }
  spendTry(session, CAMPAIGN);
}

function fell(victor: Actor, map: s_sgmap_item): void {
  const state = campaign.of(victor.server);
  Object.assign(state, { felled: state.felled + 1, wounds: 0 });
  if (state.firstVictors[map.sk_id]) return;
  state.firstVictors[map.sk_id] = victor.player.id;
  const goods = packageOf(victor.server, map.sk_activity_gift);
  sendMail(victor, { title: `First at ${map.sk_name}`, text: 'Nobody had felled this monster before you.', goods });
}
