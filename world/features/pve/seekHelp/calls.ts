/** Calls for help: the player and the map, and the player who has won it for him. */

import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { MOST_STARS } from '#game/ui/pve/biography/biography';
import { HELP_EVENT_STATUS, HELPS_A_DAY } from '#game/ui/social/seekHelp/HelpInfo';
import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { MapType } from '#wire/MapType';
import { parseHelpInfo, parseHelpList, parseUserHelpInfo } from '#wire/MsgVD';
import type { BattleOrder } from '#world/battle/battleReport';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { refuseUnless } from '#world/game/Feature';
import { fightMap } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf, type Good, give, packageOf } from '#world/game/goods';
import { mapOf } from '#world/game/mapModes';
import { playerPart, realmPart } from '#world/game/parts';
import { keepReport } from '#world/game/replays';
import type { Session } from '#world/game/Session';
import { earnStars, starsOf } from '../biography/stars';
import { passMap } from '../progress/modes';
import { hasPassed, progressOn, tellModes } from '../progress/progress';

export interface Call {
  readonly id: number;
  readonly idSeeker: number;
  readonly mapType: number;
  readonly mapId: number;
  readonly askedAt: number;
  answer?: { readonly idHelper: number; readonly at: number; readonly idReport: number; readonly stars: number };
}

/** The `mapType` in the award of a battle for another player. No map has this type. */
export const HELP_AWARD = -2;

const calls = realmPart('pve/seekHelp', (): Record<number, Call> => ({}));
export const helpsGiven = playerPart('pve/helpsGiven', () => ({ u32HelpCount: 0, u32WeekCount: 0, u32TotalCount: 0 }));

export const callsOn = (server: GameServer): Call[] => Object.values(calls.of(server));

export const isOpen = (server: GameServer, call: Call): boolean =>
  !call.answer && server.now < call.askedAt + server.tables.setting('HELP_ENENT_TIMEOUT');

export function openCall(server: GameServer, id: number): Call | undefined {
  const call = calls.of(server)[id];
  return call && isOpen(server, call) ? call : undefined;
}

export const vipValue = ({ server, player }: Actor, privilege: number): number =>
  server.tables.privilege(privilege, attributeOf(player, Attr.vipLevel));

export function postCall({ server, player, now }: Actor, map: s_sgmap_item): Call {
  const call = { id: server.newId(), idSeeker: player.id, mapType: map.sk_activity_type, mapId: map.sk_id, askedAt: now };
  calls.of(server)[call.id] = call;
  server.tellAll(parseHelpInfo, recordOf(server, call));
  return call;
}

/**
 * Withdraws the player's calls for a map that he has won himself, also those whose time has run out. A biography is open for help until it
 * has all its stars.
 */
export function withdrawCalls(seeker: Actor, mapId: number): void {
  const { server, player } = seeker;
  if (mapOf(server, mapId)?.sk_activity_type === MapType.heroicBiography && progressOn(seeker, mapId).stars < MOST_STARS) return;
  for (const call of callsOn(server)) {
    if (call.idSeeker !== player.id || call.mapId !== mapId || call.answer) continue;
    delete calls.of(server)[call.id];
    server.tellAll(parseHelpInfo, { ...recordOf(server, call), u32Status: HELP_EVENT_STATUS.eHES_DEL });
  }
}

export function forgetOldCalls(server: GameServer): void {
  for (const { id, askedAt } of callsOn(server)) if (askedAt < server.now - DAY_S) delete calls.of(server)[id];
}

export function recordOf(server: GameServer, call: Call) {
  const { eHES_CREATE, eHES_TIMEOUT, eHES_OVER } = HELP_EVENT_STATUS;
  const { idHelper = 0, at = 0, idReport = 0, stars = 0 } = call.answer ?? {};
  const unanswered = isOpen(server, call) ? eHES_CREATE : eHES_TIMEOUT;
  return {
    nEventId: call.id,
    nUserId: call.idSeeker,
    nHelper: idHelper,
    u32Status: call.answer ? eHES_OVER : unanswered,
    u32CreateTime: call.askedAt,
    u32MapType: call.mapType,
    u32MapId: call.mapId,
    u32Ext: stars,
    u32CompleteTime: at,
    nBattleReport: idReport,
    players: [call.idSeeker, idHelper].map((id) => cardOf(id ? server.actorOf(id) : undefined)),
  };
}

function cardOf(actor: Actor | undefined) {
  if (!actor) return {};
  const { name, vipLevel, level, lookFace, growthVip, headFrame, nameFrame, avatarUrl } = appearanceOf(actor);
  return {
    szName: name,
    u8Vip: vipLevel,
    u16Lev: level,
    nLookface: lookFace,
    growth: growthVip,
    nHeadFrame: headFrame,
    nNameFrame: nameFrame,
    avatarUrl,
  };
}

// ---- helping

/** The last victory for which the client has not requested an award yet. */
const victories = playerPart('pve/helpVictories', (): { last?: { idCall: number; order: BattleOrder } } => ({}));

const hasHelpsLeft = (actor: Actor) => helpsGiven.of(actor.player).u32HelpCount < vipValue(actor, HELPS_A_DAY);

export function fightForOther(session: Session, map: s_sgmap_item, idCall: number): void {
  const call = openCall(session.server, idCall);
  refuseUnless(call?.mapId === map.sk_id && call.idSeeker !== session.player.id, `${idCall} is no open call of another player`);
  refuseUnless(hasPassed(session, map.sk_id) && hasHelpsLeft(session), 'the map is not passed, or no help is left');
  const { won, order } = fightMap(session, map, { mapType: HELP_AWARD });
  victories.of(session.player).last = won ? { idCall, order } : undefined;
}

/**
 * If two players fight for the same call, the one who requests his award first has helped. The hour of the call and the helper's count were
 * checked when the fight began. If the call was withdrawn meanwhile, he has helped all the same.
 */
export function awardHelp(session: Session): Good[] {
  const { server, player } = session;
  const { last } = victories.of(player);
  const call = last && calls.of(server)[last.idCall];
  victories.of(player).last = undefined;
  if (!last || call?.answer) return [];
  const goods = packageOf(server, server.tables.setting('BATTLE_HELP_GIFT'));
  give(session, goods);
  if (call) answerCall(session, call, last.order);
  else countHelp(session);
  return goods;
}

export function answerCall(helper: Actor, call: Call, victory: BattleOrder): void {
  const { server, player, now } = helper;
  const [seeker, map] = [server.actorOf(call.idSeeker), mapOf(server, call.mapId)];
  if (!seeker || !map) return;
  const stars = call.mapType === MapType.heroicBiography ? starsOf(victory) : 0;
  call.answer = { idHelper: player.id, at: now, idReport: keepReport(server, victory), stars };
  countHelp(helper);

  if (stars) earnStars(seeker, map.sk_id, stars);
  if (!hasPassed(seeker, map.sk_id)) give(seeker, passMap(seeker, map), GainGroup.itemUse);
  // The tower of the player who has called moves on only if the help arrives before the progress.
  server.tellAll(parseHelpList, [recordOf(server, call)]);
  tellModes(seeker, call.mapType);
}

function countHelp(helper: Actor): void {
  const counts = helpsGiven.of(helper.player);
  counts.u32HelpCount++;
  counts.u32WeekCount++;
  counts.u32TotalCount++;
  helper.send(parseUserHelpInfo, counts);
}
